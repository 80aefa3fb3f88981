namespace Velmora.Engine;

/// <summary>Kinds of sounds, each with a volume that players can set.</summary>
public enum AudioGroup
{
    Effects,
    Music,
}

/// <summary>A sound by name. Only the audio service knows how it sounds.</summary>
public sealed record AudioClip(string Name, float Length, AudioGroup Group = AudioGroup.Effects);

/// <summary>One sound that is being played.</summary>
public interface IVoice
{
    bool IsPlaying { get; }

    float Gain { get; set; }

    void Stop();
}

public interface IAudio
{
    float MasterVolume { get; set; }

    /// <summary>The volume of all sounds of a group, on top of their own.</summary>
    float GetVolume(AudioGroup group);

    void SetVolume(AudioGroup group, float volume);

    /// <summary>Tells that a sound will be played soon.</summary>
    void Prepare(AudioClip clip);

    IVoice Play(AudioClip clip, float gain, bool loop);
}

public static class AudioExtensions
{
    public static void PlayOnce(this IAudio audio, string name, float gain = 1)
    {
        if (Assets.Load<AudioClip>(name) is { } clip)
        {
            audio.Play(clip, gain, false);
        }
    }
}

/// <summary>Keeps the times of every sound without making any.</summary>
public sealed class SilentAudio : IAudio
{
    private readonly Dictionary<AudioGroup, float> _volumes = [];

    public float MasterVolume { get; set; } = 1;

    public List<string> Played { get; } = [];

    public float GetVolume(AudioGroup group) => _volumes.GetValueOrDefault(group, 1);

    public void SetVolume(AudioGroup group, float volume) => _volumes[group] = volume;

    public void Prepare(AudioClip clip)
    {
    }

    public IVoice Play(AudioClip clip, float gain, bool loop)
    {
        Played.Add(clip.Name);
        return new Voice(loop ? TimeSpan.MaxValue : Clock.Real + TimeSpan.FromSeconds(clip.Length)) { Gain = gain };
    }

    private sealed class Voice(TimeSpan end) : IVoice
    {
        private bool _stopped;

        public bool IsPlaying => !_stopped && Clock.Real < end;

        public float Gain { get; set; }

        public void Stop() => _stopped = true;
    }
}

/// <summary>A place in the scene that plays one sound at a time.</summary>
public class AudioSource : Component
{
    private IVoice? _voice;

    public AudioClip? Clip
    {
        get;
        set
        {
            field = value;
            if (value is not null)
            {
                EngineHost.Current.Services.Audio.Prepare(value);
            }
        }
    }

    public bool Loop { get; set; }

    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Apply();
        }
    } = 1;

    /// <summary>A factor on top of the volume, for fades.</summary>
    public float Gain
    {
        get;
        set
        {
            field = Math.Max(0, value);
            Apply();
        }
    } = 1;

    public bool IsPlaying => _voice is { IsPlaying: true };

    public void Play()
    {
        Stop();
        if (!IsActive)
        {
            Debug.Warning($"{SceneObject.Path} is not active: its sound was not played."); // nothing would ever stop the sound
        }
        else if (Clip is { } clip)
        {
            _voice = EngineHost.Current.Services.Audio.Play(clip, Volume * Gain, Loop);
        }
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    protected override void OnDeactivated() => Stop();

    private void Apply()
    {
        if (_voice is { } voice)
        {
            voice.Gain = Volume * Gain;
        }
    }
}
