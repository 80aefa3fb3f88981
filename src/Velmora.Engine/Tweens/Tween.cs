namespace Velmora.Engine;

using System.Numerics;

public enum LoopType
{
    Restart,
    YoYo,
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
    private float _passed;
    private bool _started;
    private bool _playing;

    private protected Tween(float seconds, System.Action? begin, Action<float>? apply)
    {
        Duration = seconds;
        (_begin, _apply) = (begin, apply);
    }

    public float Duration { get; private protected set; }

    public bool IsPlaying => _playing;

    public bool IsComplete { get; private set; }

    public object? Target { get; private set; }

    int IMotion.Rank => 0;

    internal override bool IsOver => !_playing;

    internal event System.Action? Started;

    internal event System.Action? Stepped;

    internal event System.Action? Completed;

    internal event System.Action? Killed;

    private float TotalSeconds => _loops < 0 ? float.PositiveInfinity : Duration * _loops;

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) => To(get, set, end, seconds, (a, b, t) => a + ((b - a) * t));

    public static Tween To(Func<long> get, Action<long> set, long end, float seconds) =>
        To(get, set, end, seconds, (a, b, t) => t >= 1 ? b : a + (long)((b - a) * (double)t));

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) => To(get, set, end, seconds, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) => To(get, set, end, seconds, Vector3.Lerp);

    public static Tween To(Func<Colour> get, Action<Colour> set, Colour end, float seconds) => To(get, set, end, seconds, Colour.Lerp);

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
        _delay = seconds;
        return this;
    }

    public Tween Ease(Ease ease)
    {
        _ease = t => ease.At(t);
        return this;
    }

    public Tween Ease(Curve curve)
    {
        _ease = curve.At;
        return this;
    }

    /// <summary>−1 goes on for ever.</summary>
    public Tween Loops(int count, LoopType type = LoopType.Restart)
    {
        (_loops, _loopType) = (count, type);
        return this;
    }

    public Tween On(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnStart(System.Action action)
    {
        Started += action;
        return this;
    }

    public Tween OnStep(System.Action action)
    {
        Stepped += action;
        return this;
    }

    public Tween OnComplete(System.Action action)
    {
        Completed += action;
        return this;
    }

    public Tween OnKill(System.Action action)
    {
        Killed += action;
        return this;
    }

    public Tween Play()
    {
        if (!_playing && !IsComplete)
        {
            _playing = true;
            EngineHost.Current.Motions.Add(this);
        }

        return this;
    }

    public void Pause() => Stop();

    public void Rewind()
    {
        if (_started)
        {
            Apply(0);
        }

        (_passed, _started, IsComplete) = (0, false, false);
    }

    /// <summary>Jumps to the end, and says so.</summary>
    public void Complete()
    {
        if (!IsComplete)
        {
            Begin();
            Finish();
        }
    }

    /// <summary>Stays where it is; it never completes.</summary>
    public void Kill()
    {
        if (_playing)
        {
            Stop();
            Killed?.Invoke();
        }
    }

    void IMotion.Advance(float seconds) => Step(seconds);

    internal void Step(float seconds)
    {
        if (IsTargetGone())
        {
            Stop();
            return;
        }

        if (_delay > 0)
        {
            _delay -= seconds;
            if (_delay > 0)
            {
                return;
            }

            seconds = -_delay;
            _delay = 0;
        }

        if (!_started)
        {
            Begin();
            return; // the first tick moves nothing
        }

        _passed += seconds;
        if (_passed >= TotalSeconds)
        {
            Finish();
        }
        else
        {
            Apply(_passed);
        }
    }

    internal void SetTime(float passed)
    {
        Begin();
        Apply(passed);
    }

    private protected virtual void Apply(float passed)
    {
        var loop = Duration <= 0 ? 0 : (int)(passed / Duration);
        var share = Duration <= 0 ? 1 : (passed / Duration) - loop;
        if (loop == _loops && _loops > 0)
        {
            (loop, share) = (loop - 1, 1); // the very end belongs to the last round
        }

        var eased = _ease(_loopType == LoopType.YoYo && loop % 2 == 1 ? 1 - share : share);
        _apply!(share >= 1 && _loopType != LoopType.YoYo ? 1 + (_loopType == LoopType.Incremental ? loop : 0) : eased + (_loopType == LoopType.Incremental ? loop : 0));
        Stepped?.Invoke();
    }

    private protected virtual void Begin()
    {
        if (!_started)
        {
            _started = true;
            _begin?.Invoke();
            Started?.Invoke();
        }
    }

    private static Tween To<T>(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> lerp)
    {
        var from = get();
        var tween = new Tween(seconds, () => from = get(), t => set(t == 1 ? end : lerp(from, end, t)));
        return (get.Target as Component is { } owner ? tween.On(owner) : tween).Play();
    }

    private bool IsTargetGone() => Target switch
    {
        Component component => !component.Exists,
        SceneObject o => !o.Exists,
        Transform transform => !transform.SceneObject.Exists,
        _ => false,
    };

    private void Finish()
    {
        _passed = TotalSeconds;
        Apply(float.IsPositiveInfinity(_passed) ? Duration : _passed);
        IsComplete = true;
        Stop();
        Completed?.Invoke();
    }

    private void Stop()
    {
        if (_playing)
        {
            _playing = false;
            EngineHost.Current.Motions.Remove(this);
        }
    }
}

/// <summary>Tweens one after another, side by side, or at set times.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float At, Tween? Tween, System.Action? Call, Box State)> _parts = [];
    private float _last;
    private float _now;

    public Sequence()
        : base(0, null, null) => Ease(Engine.Ease.Linear);

    public Sequence Append(Tween tween) => Insert(Duration, tween);

    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.Pause();
        _last = at;
        _parts.Add((at, tween, null, new()));
        Duration = Math.Max(Duration, at + tween.Duration);
        return this;
    }

    public Sequence AppendDelay(float seconds)
    {
        Duration += seconds;
        _last = Duration;
        return this;
    }

    public Sequence AppendCall(System.Action action)
    {
        _last = Duration;
        _parts.Add((Duration, null, action, new()));
        return this;
    }

    public new Sequence Play()
    {
        base.Play();
        return this;
    }

    private protected override void Apply(float passed)
    {
        if (passed < _now)
        {
            foreach (var part in _parts)
            {
                part.Tween?.Rewind();
                part.State.Done = false;
            }
        }

        _now = passed;
        foreach (var (at, tween, call, state) in _parts.OrderBy(part => part.At))
        {
            if (state.Done || passed < at)
            {
                continue;
            }

            if (call is not null || passed >= at + tween!.Duration)
            {
                state.Done = true;
                call?.Invoke();
                tween?.Complete();
            }
            else
            {
                tween.SetTime(passed - at);
            }
        }
    }

    private sealed class Box
    {
        public bool Done { get; set; }
    }
}
