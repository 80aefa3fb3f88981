namespace Velmora.Engine;

public sealed record Timeline(float Length, params TimelineTrack[] Tracks)
{
    /// <summary>The time of a marker on any of its tracks.</summary>
    public float? TimeOf(string marker) =>
        Tracks.OfType<MarkerTrack>().Select(track => track.TimeOf(marker)).FirstOrDefault(time => time is not null);
}

/// <summary>Runs a timeline's tracks side by side in game time.</summary>
public class TimelinePlayer : Component, IMotion
{
    private float _length;
    private TimelineTrack[]? _tracks;

    /// <summary>The playhead, in seconds. Setting it jumps, and leaves out what lies between.</summary>
    public float Time { get; set; }

    /// <summary>0 pauses.</summary>
    public float Speed { get; set; } = 1;

    public bool IsPlaying => _tracks is not null;

    int IMotion.Rank => 1;

    public void Play(Timeline timeline)
    {
        Stop();
        _length = timeline.Length;
        Time = 0;
        _tracks = [.. timeline.Tracks]; // each play knows its own list
        EngineHost.Current.Motions.Add(this);
        Each(_tracks, track => track.Begin(this));
    }

    public void Stop()
    {
        if (_tracks is { } tracks)
        {
            _tracks = null;
            EngineHost.Current.Motions.Remove(this);
            Each(tracks, track => track.Stopped(this));
        }
    }

    void IMotion.Advance(float seconds)
    {
        if (_tracks is not { } tracks || !Enabled)
        {
            return;
        }

        var from = Time;
        var to = Time + (seconds * Speed);
        Time = to;
        Each(tracks, track => track.Mix(this, from, to), until: () => _tracks != tracks);
        if (Time > _length && _tracks == tracks) // what begins at the very end has had its turn
        {
            Stop();
        }
    }

    protected override void OnDeactivated() => Stop();

    private void Each(TimelineTrack[] tracks, Action<TimelineTrack> call, Func<bool>? until = null)
    {
        foreach (var track in tracks)
        {
            if (until?.Invoke() == true)
            {
                return; // a track has stopped the timeline, or begun another
            }

            Guard.Run($"{SceneObject.Path} {track.Name}", () => call(track));
        }
    }
}
