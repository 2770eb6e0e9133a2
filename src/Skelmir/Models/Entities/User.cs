/*
 * Plain data for back-office accounts and their roles. A user refers to a role by RoleId and may
 * also hold the Role object; neither setter updates the other.
 */
namespace Skelmir.Models.Entities;

/// <summary>A user of the backend's back office; players are never one.</summary>
public sealed class User
{
    public int Id { get; set; }
    public string? Email { get; set; }
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    public string? Password { get; set; }
    public byte[]? PasswordHash { get; set; }
    public byte[]? PasswordSalt { get; set; }
    public bool Deleted { get; set; }
    public string? Token { get; set; }
    public int RoleId { get; set; }
    public Role? Role { get; set; }
}

public sealed class Role
{
    public int Id { get; set; }
    public string? Name { get; set; }
}
