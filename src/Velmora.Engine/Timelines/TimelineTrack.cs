namespace Velmora.Engine;

/// <summary>A stretch of a timeline's track.</summary>
public record TimelineClip(float Start, float Length, object? Data = null)
{
    public float EaseIn { get; init; }

    public float EaseOut { get; init; }

    public float End => Start + Length;

    /// <summary>Above 0 under the playhead, 1 in its middle.</summary>
    public float WeightAt(float time) => time < Start || time >= End ? 0
        : Math.Clamp(Math.Min(EaseIn > 0 ? (time - Start) / EaseIn : 1, EaseOut > 0 ? (End - time) / EaseOut : 1), 0.001f, 1);
}

/// <summary>One row of a timeline, for one play at a time. Clients derive their own kinds.</summary>
public abstract class TimelineTrack(string name, params TimelineClip[] clips)
{
    public string Name => name;

    public IReadOnlyList<TimelineClip> Clips => clips;

    public virtual void Begin(TimelinePlayer player)
    {
    }

    /// <summary>Called once a frame, to bring all clips in their order together. The frame goes from one time to the other.</summary>
    public abstract void Mix(TimelinePlayer player, float from, float to);

    /// <summary>Puts back what it has changed, however the timeline ended.</summary>
    public virtual void Stopped(TimelinePlayer player)
    {
    }

    /// <summary>The clips whose start was passed.</summary>
    protected IEnumerable<TimelineClip> Entered(float from, float to) => clips.Where(clip => clip.Start >= from && clip.Start < to);
}

/// <summary>Calls a method at the start of each clip.</summary>
public sealed class SignalTrack(string name, params (float Time, System.Action Call)[] signals)
    : TimelineTrack(name, [.. signals.Select(signal => new TimelineClip(signal.Time, 0, signal.Call))])
{
    public override void Mix(TimelinePlayer player, float from, float to)
    {
        foreach (var clip in Entered(from, to))
        {
            Guard.Run($"{Name} at {clip.Start}", (System.Action)clip.Data!);
        }
    }
}

/// <summary>Names points of time, to which whoever plays the timeline may jump.</summary>
public sealed class MarkerTrack(string name, params (string Label, float Time)[] markers) : TimelineTrack(name)
{
    public float? TimeOf(string label) =>
        markers.Where(marker => marker.Label == label).Select(marker => (float?)marker.Time).FirstOrDefault();

    public override void Mix(TimelinePlayer player, float from, float to)
    {
    }
}
