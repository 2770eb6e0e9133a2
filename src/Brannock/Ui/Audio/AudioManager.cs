/*
 * Plays sounds by event name through the shared sound table and steers the music and effects
 * volumes. Initialize loads the player's mutes and subscribes to scene loads. When the game scene
 * arrives, its signal bus is hooked up, so that screens announce themselves and the finished world
 * starts its music; another scene stops everything. Tick moves both volumes towards 0 or 1,
 * depending on the player's stored mutes and on temporary silences held in separate flags. The
 * music part of the class keeps its own stopped and paused flags, which have to agree with what is
 * playing.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <summary>
/// All that is heard, by the names of its events: screens by their class, currencies by their kind, the music of the
/// content, and the player's mutes. An unknown name is silence.
/// </summary>
public sealed partial class AudioManager(Sounds sounds, Loop loop, IPreferences preferences) : IInitializable, ITickable
{
    public const string PLAY_SHOW = "Play_Show_";
    public const string PLAY_HIDE = "Play_Hide_";
    public const string PLAY_START_EXPLOSION = "Play_Start_Explosion_";
    public const string PLAY_FINISH_EXPLOSION = "Play_Finish_Explosion_";
    public const string PLAY_SHOW_GENERIC_SCREEN = "Play_Show_GenericScreen";
    public const string PLAY_HIDE_GENERIC_SCREEN = "Play_Hide_GenericScreen";
    public const string LOCKED_BUTTON = "Play_ui_button_overall_locked";
    public const string MUTED_MUSIC_KEY = "IsMutedMusic", MUTED_SFX_KEY = "IsMutedSFX";

    private const string PLAY_ENVIRONMENT = "Play_environment", STOP_ENVIRONMENT = "Stop_environment";
    private const string IDLE_CURRENCY_STRING = "idle_currency", SOFT_CURRENCY_STRING = "soft_currency";
    private const string HARD_CURRENCY_STRING = "hard_currency";
    private const string GENERATOR_CARD_STRING = "generator_card", CHARACTER_CARD_STRING = "character_card";
    /// <summary>
    /// Speeds are per second and multiply the frame time. With a frame of 0.016 s the music covers
    /// 0.16 of the remaining way, while the effects get 1.6, which is capped at 1, so they arrive
    /// in one tick.
    /// </summary>
    private const float MUSIC_SPEED = 10, SFX_SPEED = 100, CLOSE_ENOUGH = 0.001f;

    /// <summary>An event's variant of a currency sounds like the currency.</summary>
    private static readonly string[] s_explosionKinds =
        [IDLE_CURRENCY_STRING, SOFT_CURRENCY_STRING, HARD_CURRENCY_STRING, GENERATOR_CARD_STRING, CHARACTER_CARD_STRING];

    /// <summary>
    /// Set only while the game scene is the one loaded last, otherwise null. PlayContentMusic
    /// relies on it and is subscribed only after it has been set.
    /// </summary>
    private ILifetimeScope? m_gameScene;
    private bool m_musicMute, m_sfxMute;
    /// <summary>
    /// Temporary silences, never saved. They are kept apart from the mutes above so that lifting
    /// one cannot override what the player chose.
    /// </summary>
    private bool m_isMusicSilenced, m_areEffectsSilenced;

    /// <summary>
    /// The assignment inside the argument updates the field first, then Store saves it. The volume
    /// itself follows in the next Tick.
    /// </summary>
    public bool MusicMute { get => m_musicMute; set => Store(MUTED_MUSIC_KEY, m_musicMute = value); }
    public bool SFXMute { get => m_sfxMute; set => Store(MUTED_SFX_KEY, m_sfxMute = value); }
    /// <summary>
    /// Starts as a copy of the effects mute, but is not saved, and a later change of SFXMute does
    /// not alter it.
    /// </summary>
    public bool IsEnvironmentSoundMuted { get; set; }

    /// <summary>Both volumes glide up from silence, so that nothing muted is heard at the start.</summary>
    public void Initialize()
    {
        (sounds.Music, sounds.Effects) = (0, 0);
        // The fields are set instead of the properties, because the setters would write the values
        // just read back to the preferences.
        m_musicMute = preferences.GetBool(MUTED_MUSIC_KEY);
        m_sfxMute = IsEnvironmentSoundMuted = preferences.GetBool(MUTED_SFX_KEY);
        loop.Scenes.Loaded += OnSceneLoaded;
    }

    public void Tick()
    {
        // One reason is enough for silence: the volume rises again only when both the player's
        // mute and the temporary one are off.
        sounds.Music = Approach(sounds.Music, m_musicMute || m_isMusicSilenced, MUSIC_SPEED);
        sounds.Effects = Approach(sounds.Effects, m_sfxMute || m_areEffectsSilenced, SFX_SPEED);
    }

    public bool CheckIfEventExists(string soundEvent) => sounds.Knows(soundEvent);

    public void PostEvent(string? soundEvent)
    {
        // Null and empty names are dropped here, so callers can pass on an optional event without
        // checking it.
        if (!string.IsNullOrEmpty(soundEvent)) sounds.Post(soundEvent);
    }

    /// <param name="delay">Seconds.</param>
    public void PostEvent(string? soundEvent, float delay) => Tween.Call(delay, () => PostEvent(soundEvent));

    public void StopEvent(string? soundEvent)
    {
        if (!string.IsNullOrEmpty(soundEvent)) sounds.Stop(soundEvent);
    }

    public void PlayLockedSound() => PostEvent(LOCKED_BUTTON);

    public void PostShowScreenSound(IUIScreen screen) => PostScreenSound(PLAY_SHOW, screen, PLAY_SHOW_GENERIC_SCREEN);

    public void PostHideScreenSound(IUIScreen screen) => PostScreenSound(PLAY_HIDE, screen, PLAY_HIDE_GENERIC_SCREEN);

    public void PostExplosionStartSound(string currencyId) => PostExplosionSound(PLAY_START_EXPLOSION, currencyId);

    public void PostExplosionFinishSound(string currencyId) => PostExplosionSound(PLAY_FINISH_EXPLOSION, currencyId);

    public void PlayEnvironmentSound()
    {
        if (!IsEnvironmentSoundMuted) PostEvent(PLAY_ENVIRONMENT);
    }

    public void PauseEnvironmentSound() => PostEvent(STOP_ENVIRONMENT);

    public void MuteEnvironmentSound()
    {
        // The flag is tested before it is set, so a second call posts no second stop event.
        // UnMuteEnvironmentSound mirrors this, and starts the sound only if it had been muted.
        if (!IsEnvironmentSoundMuted) PostEvent(STOP_ENVIRONMENT);
        IsEnvironmentSoundMuted = true;
    }

    public void UnMuteEnvironmentSound()
    {
        if (IsEnvironmentSoundMuted) PostEvent(PLAY_ENVIRONMENT);
        IsEnvironmentSoundMuted = false;
    }

    /// <summary>While a video plays, nothing else is heard.</summary>
    public void MuteApplicationSound() => sounds.Master = 0;

    /// <summary>
    /// Goes back to full volume, not to an earlier value. The music and effects volumes are
    /// separate and keep gliding meanwhile.
    /// </summary>
    public void UnmuteApplicationSound() => sounds.Master = 1;

    /// <summary>Silences the music until <see cref="UnmuteMusic"/>. The player's own setting stays as it is.</summary>
    public void MuteMusic() => m_isMusicSilenced = true;

    public void UnmuteMusic() => m_isMusicSilenced = false;

    /// <summary>Silences the effects until <see cref="UnmuteEffects"/>. The player's own setting stays as it is.</summary>
    public void MuteEffects() => m_areEffectsSilenced = true;

    public void UnmuteEffects() => m_areEffectsSilenced = false;

    private void OnSceneLoaded(Scene scene)
    {
        m_gameScene = null;
        if (scene.Name != SceneNames.GAME)
        {
            // StopAll alone would leave the music flagged as playing, and the next PlayTrack would
            // then try to resume it instead of posting the play event.
            StopOverallMusic();
            sounds.StopAll();
            return;
        }
        m_gameScene = scene.Scope!;
        // The bus comes from the scene's own scope, so the subscriptions have to be made again for
        // each game scene that loads.
        var signalBus = m_gameScene.Resolve<SignalBus>();
        signalBus.Subscribe<OnScreenBeforeShowSignal>(signal => PostShowScreenSound(signal.Screen));
        signalBus.Subscribe<OnScreenBeforeHideSignal>(signal => PostHideScreenSound(signal.Screen));
        signalBus.Subscribe<OnCreateWorldCompletedSignal>(PlayContentMusic);
    }

    private void PlayContentMusic()
    {
        // The content is looked up when the world is complete, not when the scene loads. If it has
        // no resources, null is passed on and the last music is kept.
        var contentId = m_gameScene!.Resolve<IContent>().contentData.id;
        var resources = m_gameScene!.Resolve<IContentResourcesManager>().GetContentResources(contentId);
        PlayOverallMusic(resources?.ContentResourcesData.soundtrackResource);
    }

    private void PostScreenSound(string prefix, IUIScreen screen, string generic)
    {
        // The runtime class decides the name: a GenericScreen being shown gives
        // "Play_Show_GenericScreen". A class whose name is not in the sound table falls back to
        // the generic event.
        var own = prefix + screen.GetType().Name;
        PostEvent(sounds.Knows(own) ? own : generic);
    }

    private void PostExplosionSound(string prefix, string currencyId)
    {
        // The first kind contained in the id wins, so "soft_currency_event" ends in
        // "soft_currency". An id that contains none of the kinds posts nothing.
        if (Array.Find(s_explosionKinds, kind => currencyId.Contains(kind, StringComparison.Ordinal)) is { } found)
            PostEvent(prefix + found);
    }

    private float Approach(float volume, bool isMuted, float speed)
    {
        // Each tick covers a share of the remaining distance: from 0.5 towards 1 at speed 10 and a
        // frame of 0.02 s the share is 0.2, giving 0.6. Such steps shrink steadily, so the last
        // 0.001 is skipped by returning the target. The cap at 1 keeps a long frame from
        // overshooting.
        var target = isMuted ? 0f : 1f;
        return MathF.Abs(target - volume) < CLOSE_ENOUGH ? target : float.Lerp(volume, target, MathF.Min(1, loop.Time.RealDelta * speed));
    }

    private void Store(string key, bool isMuted)
    {
        // Saved at once, so a mute does not depend on a later save by someone else.
        preferences.SetBool(key, isMuted);
        preferences.Save();
    }
}
