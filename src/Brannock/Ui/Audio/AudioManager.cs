namespace Brannock.Ui;

/// <summary>The sounds of the game by the names of their events. An unknown name is silence.</summary>
public sealed class AudioManager(Sounds sounds)
{
    public const string PLAY_START_EXPLOSION = "Play_Start_Explosion_";
    public const string PLAY_FINISH_EXPLOSION = "Play_Finish_Explosion_";
    public const string LOCKED_BUTTON = "Play_ui_button_overall_locked";

    /// <summary>An event's variant of a currency sounds like the currency.</summary>
    private static readonly string[] s_explosionKinds = ["idle_currency", "soft_currency", "hard_currency", "generator_card", "character_card"];

    public void PostEvent(string? soundEvent)
    {
        if (!string.IsNullOrEmpty(soundEvent)) sounds.Post(soundEvent);
    }

    public void PlayLockedSound() => PostEvent(LOCKED_BUTTON);

    public void PostExplosionStartSound(string currencyId) => PostExplosionSound(PLAY_START_EXPLOSION, currencyId);

    public void PostExplosionFinishSound(string currencyId) => PostExplosionSound(PLAY_FINISH_EXPLOSION, currencyId);

    private void PostExplosionSound(string prefix, string currencyId)
    {
        if (Array.Find(s_explosionKinds, kind => currencyId.Contains(kind, StringComparison.Ordinal)) is { } found) PostEvent(prefix + found);
    }
}
