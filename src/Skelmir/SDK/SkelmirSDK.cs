/*
 * Gathers the controllers around one SkelmirHttp. Because they share it, an address, build number
 * or player set once holds for the requests of them all. The controllers are built together with
 * this object, while the settings and the language filter are passed in ready-made.
 */
using Skelmir.SDK.Controllers;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK;

/// <summary>The game's way to its backend: one controller for each area. One instance lives as long as the program.</summary>
public sealed class SkelmirSDK(SkelmirHttp http, SkelmirSDKSettings settings, LanguageFilterController languageFilter)
{
    /// <summary>
    /// BaseUrl starts as null and must be set here before the first request, since each address is
    /// built from it.
    /// </summary>
    public SkelmirHttp Http => http;
    public SkelmirSDKSettings SkelmirSDKSettings => settings;

    public AttributesController AttributesController { get; } = new(http);
    public PlayerPersistenceController PlayerPersistence { get; } = new(http);
    /// <summary>
    /// Shares the logged-in player with SyncController: what one stores, the other reads.
    /// </summary>
    public PlayerController Player { get; } = new(http);
    public PlayerAttributeController PlayerAttribute { get; } = new(http);
    public SnapshotController SnapshotController { get; } = new(http);
    public EventController EventController { get; } = new(http);
    public EventPlayerController EventPlayerController { get; } = new(http);
    public ApiMatchController ApiMatchController { get; } = new(http);
    public MessagesController MessagesController { get; } = new(http);
    public SyncController SyncController { get; } = new(http);
    public TimeController TimeController { get; } = new(http);
    public LeaderboardsController LeaderboardsController { get; } = new(http);
    public DevicesController DevicesController { get; } = new(http);
    public SocialMediasController SocialMediasController { get; } = new(http);
    /// <summary>
    /// Asked by PlayerHelper before a nickname is sent through Player.
    /// </summary>
    public LanguageFilterController LanguageFilterController => languageFilter;
    public GuildsController GuildsController { get; } = new(http);
    public HealthCheckController HealthCheckController { get; } = new(http);
}
