namespace Velmora.Engine;

/// <summary>Something that is watched to its end.</summary>
public interface IVideo
{
    bool IsPlaying { get; }

    void Play();

    void Stop();
}

/// <summary>Shows a film in place of an image. Without a film the image stands there for one frame, and whoever waits goes on.</summary>
public sealed class Video : Component, IVideo
{
    private TimeSpan _time;
    private bool _isSeen;

    public required Image Screen { get; init; }

    public Film? Clip { get; set; }

    public bool Loops { get; set; }

    public bool IsPlaying { get; private set; }

    public void Play()
    {
        _time = TimeSpan.Zero;
        _isSeen = false;
        IsPlaying = true;
        Show();
    }

    public void Stop()
    {
        IsPlaying = false;
        Screen.Override = null;
    }

    protected override void OnDeactivated() => Stop();

    protected override void OnFrame()
    {
        if (!IsPlaying)
        {
            return;
        }

        _time += _isSeen ? TimeSpan.FromSeconds(Clock.RealDelta) : TimeSpan.Zero;
        var length = Clip?.Length ?? TimeSpan.Zero;
        if (_time >= length && _isSeen && !(Loops && Clip is not null))
        {
            Stop();
            return;
        }

        _isSeen = true;
        _time = _time >= length && length > TimeSpan.Zero ? _time - length : _time;
        Show();
    }

    private void Show() => Screen.Override = Clip?.At(_time);
}
