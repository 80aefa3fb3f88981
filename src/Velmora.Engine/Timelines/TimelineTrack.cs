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

/// <summary>
/// One row of a timeline. Clients derive their own kinds. Each play works on a copy: what <see cref="Begin"/> puts into the track's own
/// fields belongs to that play alone.
/// </summary>
public abstract class TimelineTrack(string name, params TimelineClip[] clips)
{
    public string Name => name;

    public IReadOnlyList<TimelineClip> Clips => clips;

    internal TimelineTrack Copy() => (TimelineTrack)MemberwiseClone();

    public virtual void Begin(TimelinePlayer player, SceneObject? bound)
    {
    }

    /// <summary>Called once a frame, to bring all clips in their order together. The frame goes from one time to the other.</summary>
    public abstract void Mix(TimelinePlayer player, SceneObject? bound, float from, float to);

    /// <summary>Puts back what it has changed, however the timeline ended.</summary>
    public virtual void Stopped(TimelinePlayer player, SceneObject? bound)
    {
    }

    /// <summary>The clips whose start was passed.</summary>
    protected IEnumerable<TimelineClip> Entered(float from, float to) => clips.Where(clip => clip.Start >= from && clip.Start < to);
}

/// <summary>Shows its object only during its clips.</summary>
public sealed class ActivationTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to) =>
        bound?.SetActive(Clips.Any(clip => clip.WeightAt(to) > 0));
}

/// <summary>Plays states of its object's animator; the clip's data is the name of one.</summary>
public sealed class AnimatorTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        foreach (var clip in Entered(from, to))
        {
            bound?.Get<Animator>()?.Play((string)clip.Data!);
        }
    }
}

/// <summary>Plays clips of its object's puppet; the timeline's clip names one, and repeats it where it is longer.</summary>
public sealed class PuppetTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        if (bound?.Get<Puppet>() is { } puppet)
        {
            foreach (var clip in Entered(from, to))
            {
                puppet.Tracks.Set(0, (string)clip.Data!, loop: clip.Length > puppet.LengthOf((string)clip.Data!) + 0.01f);
            }
        }
    }
}

/// <summary>Sets the size of its object's camera; the clip's data is a number.</summary>
public sealed class CameraTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    private float _before;

    public override void Begin(TimelinePlayer player, SceneObject? bound) => _before = bound?.Get<Camera2D>()?.OrthographicSize ?? 0;

    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to) =>
        SetSize(bound, Clips.Aggregate(_before, (size, clip) => size + (((float)clip.Data! - _before) * clip.WeightAt(to))));

    public override void Stopped(TimelinePlayer player, SceneObject? bound) => SetSize(bound, _before);

    private static void SetSize(SceneObject? bound, float size)
    {
        if (bound?.Get<Camera2D>() is { } camera)
        {
            camera.OrthographicSize = size;
        }
    }
}

/// <summary>Plays a sound at the start of each clip; the clip's data is its name.</summary>
public sealed class SoundTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        foreach (var clip in Entered(from, to))
        {
            EngineHost.Current.Services.Audio.PlayOnce((string)clip.Data!);
        }
    }
}

/// <summary>Calls a method at the start of each clip.</summary>
public sealed class SignalTrack(string name, params (float Time, System.Action Call)[] signals)
    : TimelineTrack(name, [.. signals.Select(signal => new TimelineClip(signal.Time, 0, signal.Call))])
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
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

    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
    }
}
