namespace Velmora.Engine;

/// <summary>A stretch of a timeline's track.</summary>
public sealed record TimelineClip(float Start, float Length, object? Data = null)
{
    public float EaseIn { get; init; }

    public float EaseOut { get; init; }

    public float End => Start + Length;

    /// <summary>Above 0 under the playhead, 1 in its middle.</summary>
    public float WeightAt(float time) => time < Start || time >= End ? 0
        : Math.Clamp(Math.Min(EaseIn > 0 ? (time - Start) / EaseIn : 1, EaseOut > 0 ? (End - time) / EaseOut : 1), 0.001f, 1);
}

/// <summary>One row of a timeline. A client derives its own kinds and mixes their clips in each frame.</summary>
public abstract class TimelineTrack(string name, params TimelineClip[] clips)
{
    public string Name => name;

    public IReadOnlyList<TimelineClip> Clips => clips;

    public virtual void Begin(TimelinePlayer player, SceneObject? bound)
    {
    }

    /// <summary>Called once a frame, with all clips in order.</summary>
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

/// <summary>Plays clips of its object's puppet; the clip's data is the name of one.</summary>
public sealed class PuppetTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        foreach (var clip in Entered(from, to))
        {
            bound?.Get<Puppet>()?.Tracks.Set(0, (string)clip.Data!, clip.Length > (bound.Get<Puppet>()?.LengthOf((string)clip.Data!) ?? 0) + 0.01f);
        }
    }
}

/// <summary>Sets the size of its object's camera; the clip's data is a number.</summary>
public sealed class CameraTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    private float _before;

    public override void Begin(TimelinePlayer player, SceneObject? bound) => _before = bound?.Get<Camera2D>()?.OrthographicSize ?? 0;

    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        if (bound?.Get<Camera2D>() is { } camera)
        {
            camera.OrthographicSize = Clips.Aggregate(_before, (size, clip) => size + (((float)clip.Data! - _before) * clip.WeightAt(to)));
        }
    }

    public override void Stopped(TimelinePlayer player, SceneObject? bound)
    {
        if (bound?.Get<Camera2D>() is { } camera)
        {
            camera.OrthographicSize = _before;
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
public sealed class SignalTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        foreach (var clip in Entered(from, to))
        {
            ((System.Action)clip.Data!)();
        }
    }
}

/// <summary>Jumps back to the start of a clip at its end as long as its condition holds.</summary>
public sealed class LoopTrack(string name, Func<bool> whileTrue, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    public override void Mix(TimelinePlayer player, SceneObject? bound, float from, float to)
    {
        foreach (var clip in Clips)
        {
            if (from < clip.End && to >= clip.End && whileTrue())
            {
                player.Time = clip.Start;
            }
        }
    }
}

public sealed record Timeline(float Length, params TimelineTrack[] Tracks);

/// <summary>Runs a timeline's tracks side by side in game time.</summary>
public class TimelinePlayer : Component, IMotion
{
    private readonly Dictionary<string, SceneObject> _bound = [];
    private Timeline? _timeline;

    public float Time { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying => _timeline is not null;

    int IMotion.Rank => 1;

    public void Bind(string track, SceneObject sceneObject) => _bound[track] = sceneObject;

    public void Play(Timeline timeline)
    {
        Stop();
        (_timeline, Time) = (timeline, 0);
        foreach (var track in timeline.Tracks)
        {
            track.Begin(this, _bound.GetValueOrDefault(track.Name));
        }

        EngineHost.Current.Motions.Add(this);
    }

    public void Stop()
    {
        var timeline = _timeline;
        _timeline = null;
        if (timeline is null)
        {
            return;
        }

        EngineHost.Current.Motions.Remove(this);
        foreach (var track in timeline.Tracks)
        {
            Guard.Run(track.Name, () => track.Stopped(this, _bound.GetValueOrDefault(track.Name)));
        }
    }

    void IMotion.Advance(float seconds)
    {
        if (_timeline is not { } timeline || !Enabled)
        {
            return;
        }

        var (from, to) = (Time, Time + (seconds * Speed));
        Time = to;
        foreach (var track in timeline.Tracks)
        {
            Guard.Run(track.Name, () => track.Mix(this, _bound.GetValueOrDefault(track.Name), from, to));
        }

        if (Time >= timeline.Length && _timeline == timeline)
        {
            Stop();
        }
    }

    protected override void OnDeactivated() => Stop();
}
