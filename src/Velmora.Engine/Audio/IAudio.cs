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
    void SetVolume(AudioGroup group, float volume);

    /// <summary>Tells that a sound will be played soon.</summary>
    void Prepare(AudioClip clip);

    IVoice Play(AudioClip clip, float gain, bool loop);
}

/// <summary>Keeps the times of every sound without making any.</summary>
public sealed class SilentAudio : IAudio
{
    public float MasterVolume { get; set; } = 1;

    public List<string> Played { get; } = [];

    public void SetVolume(AudioGroup group, float volume)
    {
    }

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
