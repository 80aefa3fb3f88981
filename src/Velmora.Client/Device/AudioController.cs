/*
 * Plays music and short sounds by asset name through the engine's audio service. PlayMusic fades
 * out whatever _music holds before it starts the next piece, and PlaySfx notes each voice in
 * _sounds under its name so that it can be stopped later. The static methods lead to the one
 * instance; those for touches pass through PlayTouch, which lets one sound through per frame.
 * Entering the lobby starts its music, and the end of the first entry prepares the sounds of
 * fights.
 */
namespace Velmora.Device;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Elemental;

/// <summary>All that is heard: one piece of music at a time, and any number of short sounds.</summary>
public sealed class AudioController : ComponentSingleton<AudioController>
{
    /// <summary>
    /// Seconds in which the old piece fades out under a new one. With the default fadeIn the old is
    /// silent after 0.5 and the new at full gain after 0.8.
    /// </summary>
    private const float Change = 0.5f;

    /// <summary>
    /// These are beginnings of names, so "sfx_damage_" covers the sound of each element.
    /// </summary>
    private static readonly string[] SoundsOfFights =
        ["sfx_swing", "sfx_critical", "sfx_damage_", "sfx_casting_", "sfx_footstep", SfxCode.Miss, SfxCode.Heal];

    /// <summary>
    /// The fade is kept with its voice so that it can be killed before another one begins to write
    /// the same gain.
    /// </summary>
    private readonly List<(IVoice Voice, Tween Fade)> _music = [];
    private readonly List<(string Name, IVoice Voice)> _sounds = [];
    private long _touchedIn = -1;

    /// <summary>
    /// The name last asked for. It is set before the clip is looked up, and stopping the music does
    /// not clear it.
    /// </summary>
    public string CurrentPlayingMusicName { get; private set; } = string.Empty;

    private static IAudio Audio => EngineHost.Current.Services.Audio;

    public static void PlayClick() => Instance.PlayTouch(SfxCode.Click);

    public static void PlaySelect() => Instance.PlayTouch(SfxCode.Select);

    public static void PlayCancel() => Instance.PlayTouch(SfxCode.Cancel);

    public static void PlayPopup() => Instance.PlaySfx(SfxCode.Popup);

    public static void PlaySwing() => PlayAny(SfxCode.Swing, SfxCode.Swing2, SfxCode.Swing3);

    public static void PlayFootStep() => PlayAny(SfxCode.FootStepLow, SfxCode.FootStepHigh);

    public static void PlayDamagedCritical() => PlayAny(SfxCode.Critical01, SfxCode.Critical02);

    /// <summary>
    /// The element's name becomes part of the asset name in lower case: Normal gives
    /// "sfx_damage_normal".
    /// </summary>
    public static void PlayDamaged(ElementalType elementalType = ElementalType.Normal) =>
        Instance.PlaySfx($"sfx_damage_{elementalType}".ToLowerInvariant());

    public static string GetElementalCastingSFX(ElementalType elementalType) => $"sfx_casting_{elementalType}".ToLowerInvariant();

    /// <summary>Fades over to another piece. For an unknown name, only the old piece fades out.</summary>
    public void PlayMusic(string audioName, float fadeIn = 0.8f)
    {
        // An empty name leaves the current piece playing, whereas an unknown one still ends it.
        if (audioName.Length == 0)
        {
            QmDebug.LogError("audioName is null or empty");
            return;
        }

        StopMusicAll(Change);
        CurrentPlayingMusicName = audioName;
        if (!TryFind(audioName, out var clip))
        {
            return;
        }

        // Starts silent if there is a fade to raise it. Only clips of the music group loop; any
        // other plays once.
        var voice = Audio.Play(clip, fadeIn > 0 ? 0 : 1, loop: clip.Group == AudioGroup.Music);
        _music.Add((voice, Fade(voice, 1, fadeIn)));
    }

    public void StopMusicAll(float fadeOut = 1)
    {
        foreach (var (voice, fade) in _music)
        {
            fade.Kill();
            if (fadeOut > 0)
            {
                Fade(voice, 0, fadeOut).OnComplete(voice.Stop);
            }
            else
            {
                voice.Stop();
            }
        }

        // Voices that still fade leave the list at once; from here on their own tween stops them.
        _music.Clear();
    }

    public void PlaySfx(string audioName, float volume = 1, float delay = 0)
    {
        if (delay > 0)
        {
            // The routine calls back without a delay, so the clip is looked up only when it is
            // due.
            StartRoutine(Later());
        }
        else if (TryFind(audioName, out var clip))
        {
            // Voices that have ended are cleared out here, at the next sound, which keeps the list
            // from growing.
            _sounds.RemoveAll(sound => !sound.Voice.IsPlaying);
            _sounds.Add((audioName, Audio.Play(clip, volume, loop: false)));
        }

        Co Later()
        {
            yield return Wait.Seconds(delay);
            PlaySfx(audioName, volume);
        }
    }

    public void StopSfx(string audioName) => _sounds.Where(sound => sound.Name == audioName).ToList().ForEach(sound => sound.Voice.Stop());

    public void StopSfxAll() => _sounds.ForEach(sound => sound.Voice.Stop());

    public void StopAll(float musicFadeOut = 1)
    {
        StopMusicAll(musicFadeOut);
        StopSfxAll();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Settings.Instance.ApplyVolume();
        Lobby.OnLobbyEnterEvent.Subscribe(_ => PlayMusic(EventManager.GetEventInfo().MainBGM)).AddTo(this);
        Lobby.OnLobbyEnterEnd.Take(1).Subscribe(_ => PrepareFights()).AddTo(this);
    }

    /// <summary>Makes the sounds of blows ahead; all others are made when they are first heard.</summary>
    private static void PrepareFights()
    {
        foreach (var sound in Assets.Label("SfxAudio")
            .Where(name => SoundsOfFights.Any(name.StartsWith))
            .Select(Assets.Load<AudioClip>)
            .OfType<AudioClip>())
        {
            Audio.Prepare(sound);
        }
    }

    private static void PlayAny(params ReadOnlySpan<string> names) => Instance.PlaySfx(names[PresentationRandom.Range(0, names.Length)]);

    /// <summary>
    /// The clip is null when this returns false, despite its type, so callers must look at the
    /// result first.
    /// </summary>
    private static bool TryFind(string name, out AudioClip clip)
    {
        clip = Assets.Load<AudioClip>(name)!;
        if (clip is null)
        {
            QmDebug.LogError($"There is no sound \"{name}\".");
        }

        return clip is not null;
    }

    private static Tween Fade(IVoice voice, float gain, float seconds) =>
        Tween.To(() => voice.Gain, value => voice.Gain = value, gain, seconds).Ease(Ease.Linear);

    /// <summary>
    /// One press makes one sound: the first that is asked for, so a button's own sound wins over the click that all buttons have.
    /// </summary>
    private void PlayTouch(string name)
    {
        // If a button asks for its select sound in frame 100, the common click of frame 100 is
        // dropped, and frame 101 may sound again. Popups do not pass through here, so they can
        // sound along with a touch.
        if (_touchedIn != EngineHost.Current.FrameCount)
        {
            _touchedIn = EngineHost.Current.FrameCount;
            PlaySfx(name);
        }
    }
}
