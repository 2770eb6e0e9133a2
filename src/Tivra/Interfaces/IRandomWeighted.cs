/*
 * Gives an item a whole-number weight for a random pick.
 */
namespace Tivra;

public interface IRandomWeighted
{
    int randomWeight { get; }
}
