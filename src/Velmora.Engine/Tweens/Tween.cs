namespace Velmora.Engine;

using System.Numerics;

public enum LoopType
{
    Restart,
    YoYo,

    /// <summary>Each round goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// Moves a value in game time. The start is read at the first tick after the delay, the end is exact, completion comes once.
/// It runs on hidden targets too and ends silently with a destroyed one.
/// </summary>
public class Tween : Awaited, IMotion
{
    private readonly Action<float>? _apply;
    private readonly System.Action? _begin;
    private Func<float, float> _ease = t => Engine.Ease.OutQuad.At(t);
    private float _delay;
    private int _loops = 1;
    private LoopType _loopType;
    private double _time; // after some days, the frames of an endless one would be too short for a smaller number
    private bool _started;
    private bool _isDead;
    private bool _isQuiet;

    private protected Tween(float seconds, System.Action? begin, Action<float>? apply)
    {
        Duration = seconds;
        (_begin, _apply) = (begin, apply);
    }

    /// <summary>The length of one round, in seconds.</summary>
    public float Duration { get; private protected set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Neither complete nor killed; it may be paused.</summary>
    public bool IsActive => !_isDead && !IsComplete;

    public bool IsComplete { get; private set; }

    public object? Target { get; private set; }

    int IMotion.Rank => 0;

    internal override bool IsOver => !IsActive;

    internal event System.Action? Completed;

    /// <summary>The length with delay and all rounds. An endless tween counts as one round.</summary>
    internal float FullSeconds => _delay + (Duration * Math.Max(1, _loops));

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) =>
        To(get, set, end, seconds, (a, b, t) => a + ((b - a) * t));

    public static Tween To(Func<long> get, Action<long> set, long end, float seconds) =>
        To(get, set, end, seconds, (a, b, t) => a + (long)((b - a) * (double)t));

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) => To(get, set, end, seconds, Vector3.Lerp);

    /// <summary>Kills every tween of a target: a component, an object, whatever was bound.</summary>
    public static void KillAll(object target, bool complete = false)
    {
        foreach (var tween in EngineHost.Current.Motions.All.OfType<Tween>().Where(tween => Equals(tween.Target, target)).ToArray())
        {
            if (complete)
            {
                tween.Complete();
            }
            else
            {
                tween.Kill();
            }
        }
    }

    public Tween Delay(float seconds)
    {
        _delay = Math.Max(0, seconds);
        return this;
    }

    public Tween Ease(Ease ease)
    {
        _ease = t => ease.At(t);
        return this;
    }

    /// <summary>−1 goes on for ever.</summary>
    public Tween Loops(int count, LoopType type = LoopType.Restart)
    {
        _loops = count;
        _loopType = type;
        return this;
    }

    public Tween On(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnComplete(System.Action action)
    {
        Completed += action;
        return this;
    }

    public Tween Play()
    {
        if (!IsPlaying && IsActive)
        {
            IsPlaying = true;
            EngineHost.Current.Motions.Add(this);
        }

        return this;
    }

    public void Pause()
    {
        if (IsPlaying)
        {
            IsPlaying = false;
            EngineHost.Current.Motions.Remove(this);
        }
    }

    /// <summary>Back to the start, delay and all; what is playing plays on from there.</summary>
    public void Rewind()
    {
        if (_started && !IsTargetGone())
        {
            Show(0, 0);
        }

        _time = 0;
        _started = false;
        IsComplete = false;
    }

    /// <summary>Jumps to the end, and says so.</summary>
    public void Complete()
    {
        if (IsActive && !IsTargetGone())
        {
            Begin();
            Finish();
        }
    }

    /// <summary>Ends the tween where it is, without completing it.</summary>
    public void Kill()
    {
        if (IsActive)
        {
            End();
        }
    }

    void IMotion.Advance(float seconds)
    {
        if (IsTargetGone())
        {
            End();
            return;
        }

        var isFirst = !_started && _time + seconds >= _delay;
        _time = isFirst ? _delay : _time + seconds;
        try
        {
            if (isFirst)
            {
                Begin(); // this tick moves nothing
            }
            else if (_started)
            {
                MoveTo(_time);
            }
        }
        catch
        {
            End(); // the same failure would come in each frame
            throw;
        }
    }

    private protected bool SwingsBack => _loopType == LoopType.YoYo;

    /// <summary>Ends an endless tween after one round, since it would hold up the rest of its sequence.</summary>
    internal void EndAfterOneRound() => _loops = Math.Max(1, _loops);

    /// <summary>
    /// Shows it as it is some seconds after its start. A sequence leads its tweens with this, and quietly where it goes back.
    /// </summary>
    internal void MoveTo(double time, bool isQuiet = false)
    {
        _isQuiet = isQuiet;
        if (IsTargetGone() || time < _delay || !IsActive)
        {
            return;
        }

        Begin();
        if (_loops >= 0 && time >= FullSeconds)
        {
            Finish();
            return;
        }

        var passed = Duration <= 0 ? 0 : (time - _delay) / Duration;
        var round = (int)passed;
        Round(round, Duration <= 0 ? 1 : (float)(passed - round));
    }

    /// <param name="round">How many rounds were full before.</param>
    /// <param name="place">Within the round; eased, and so sometimes beyond 0 and 1.</param>
    private protected virtual void Show(int round, float place) => _apply!(place + (_loopType == LoopType.Incremental ? round : 0));

    private static Tween To<T>(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> lerp)
        where T : struct
    {
        T from = default;
        return new Tween(seconds, () => from = get(), t => set(t == 1 ? end : lerp(from, end, t))).Play();
    }

    private void Begin()
    {
        if (!_started)
        {
            _started = true;
            _begin?.Invoke();
        }
    }

    private void Round(int round, float share)
    {
        Show(round, _ease(_loopType == LoopType.YoYo && round % 2 == 1 ? 1 - share : share));
    }

    private void Finish()
    {
        Round(Math.Max(1, _loops) - 1, 1);
        if (IsActive)
        {
            IsComplete = true;
            Pause();
            if (Completed is { } listeners && !_isQuiet)
            {
                Guard.Run("A tween that completed", listeners); // a failing listener does not stop the tween
            }
        }
    }

    private void End()
    {
        _isDead = true;
        Pause();
    }

    private bool IsTargetGone() => Target switch
    {
        Component component => !component.Exists,
        SceneObject o => !o.Exists,
        Transform transform => !transform.SceneObject.Exists,
        _ => false,
    };
}
