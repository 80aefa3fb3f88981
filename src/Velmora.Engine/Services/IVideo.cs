namespace Velmora.Engine;

/// <summary>A short film.</summary>
public interface IVideo
{
    /// <summary>True for at least one frame after each start.</summary>
    bool IsPlaying { get; }

    Sprite? Picture { get; }

    void Play(string name);

    void Stop();
}

/// <summary>Shows the film's one picture for a moment: the game has no films, but whoever waits for the end of one gets it.</summary>
public sealed class StillVideo : IVideo
{
    private long _startedIn = -1;

    public bool IsPlaying => _startedIn >= 0 && EngineHost.Current.FrameCount <= _startedIn + 1;

    public Sprite? Picture { get; private set; }

    public List<string> Played { get; } = [];

    public void Play(string name)
    {
        Played.Add(name);
        Picture = Assets.Load<Sprite>(name);
        _startedIn = EngineHost.Current.FrameCount;
    }

    public void Stop() => _startedIn = -1;
}
