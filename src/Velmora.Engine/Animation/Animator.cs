namespace Velmora.Engine;

using System.Numerics;

/// <summary>One thing that a state moves. The path leads from the animator's object to the part; empty is the object itself.</summary>
public sealed record Track(string Path, TrackProperty Property, params Keyframe[] Keys);

public readonly record struct Keyframe(float Time, float Value, Ease Ease = Ease.InOutQuad)
{
    /// <summary>The value at a time. Before the first key and after the last one, their values hold.</summary>
    internal static float At(Keyframe[] keys, float time)
    {
        for (var i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time)
            {
                var (from, to) = (keys[i - 1], keys[i]);
                return from.Value + ((to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time)));
            }
        }

        return keys.Length == 0 ? 0 : keys[^1].Value;
    }
}

public enum TrackProperty
{
    Active, Alpha, AnchoredX, AnchoredY, LocalX, LocalY, ScaleX, ScaleY, Scale, Rotation, Fill, Width, Height,
}

/// <summary>Called once in each pass, also when a frame jumps over it.</summary>
public sealed record ClipEvent(float Time, Action<SceneObject> Call);

public sealed record AnimatorState(string Name, float Length)
{
    public IReadOnlyList<Track> Tracks { get; init; } = [];

    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    public bool Loops { get; init; }

    /// <summary>The state that follows when this one ends.</summary>
    public string? Next { get; init; }

    /// <summary>The states that follow when a trigger is set while this one plays.</summary>
    public IReadOnlyList<(string Trigger, string Next)> Exits { get; init; } = [];

    public float Speed { get; init; } = 1;

    /// <summary>Begins this state from any other one, as <see cref="Condition"/> does when it holds.</summary>
    public string? Trigger { get; init; }

    public Func<Animator, bool>? Condition { get; init; }
}

/// <summary>States by name; the first is where it begins.</summary>
public sealed record AnimatorDefinition(params AnimatorState[] States)
{
    public IReadOnlyList<AnimatorLayer> Layers { get; init; } = [new("Base Layer", States)];
}

public sealed record AnimatorLayer(string Name, params AnimatorState[] States);

/// <summary>Hears of each state that begins, inside of the call that begins it.</summary>
public interface IStateEntered
{
    void OnStateEntered(Animator animator, string state, int layer);
}

public sealed record StateInfo(string Name, int Hash, float Length, float Position);

/// <summary>Plays states that move an object and its parts, and call back at set times.</summary>
public class Animator : Component, IMotion
{
    private readonly Dictionary<string, object> _parameters = [];
    private readonly HashSet<string> _triggers = [];
    private Playing[] _layers = [];
    private AnimatorDefinition _definition = new();
    private bool _isAwake;
    private bool _wasPlayedEarly;

    public required AnimatorDefinition Definition
    {
        get => _definition;
        set
        {
            _definition = value;
            _layers = [.. value.Layers.Select(layer => new Playing(layer))];
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Whether the animator goes on where it was when its object is shown again.</summary>
    public bool KeepState { get; set; }

    int IMotion.Rank => 2;

    public static int HashOf(string state) => state.Aggregate(17, (hash, c) => unchecked((hash * 31) + c));

    /// <summary>Begins a state at a share of its length, and wakes the animator. An unknown state changes nothing.</summary>
    public void Play(string state, int layer = 0, float at = 0)
    {
        if (layer < 0
            || layer >= _layers.Length
            || _layers[layer].Layer.States.FirstOrDefault(known => known.Name == state) is not { } found)
        {
            return;
        }

        Enabled = true;
        _wasPlayedEarly |= !_isAwake && SceneObject.ActiveInTree;
        var playing = _layers[layer];
        playing.Begin(found, at);
        playing.Show(SceneObject);
        foreach (var listener in SceneObject.Components.OfType<IStateEntered>().ToArray())
        {
            Guard.Run($"{SceneObject.Path} enters {state}", () => listener.OnStateEntered(this, state, layer));
        }
    }

    public StateInfo Current(int layer = 0)
    {
        var playing = _layers[layer];
        return new(
            playing.State?.Name ?? string.Empty, HashOf(playing.State?.Name ?? string.Empty), playing.State?.Length ?? 0,
            playing.State is { Length: > 0 } state ? playing.Time / state.Length : 1);
    }

    public bool HasState(string state, int layer = 0) =>
        layer < _layers.Length && _layers[layer].Layer.States.Any(known => known.Name == state);

    public int LayerIndex(string name) => Array.FindIndex(_layers, playing => playing.Layer.Name == name);

    /// <summary>Begins anew in the first state of each layer.</summary>
    public void Rebind()
    {
        for (var i = 0; i < _layers.Length; i++)
        {
            if (_layers[i].Layer.States is [var first, ..])
            {
                Play(first.Name, i);
            }
        }
    }

    public void Set(string name, bool value) => _parameters[name] = value;

    public void Set(string name, int value) => _parameters[name] = value;

    public void Set(string name, float value) => _parameters[name] = value;

    public bool GetBool(string name) => _parameters.GetValueOrDefault(name) is true;

    public int GetInt(string name) => _parameters.GetValueOrDefault(name) as int? ?? 0;

    public float GetFloat(string name) => _parameters.GetValueOrDefault(name) as float? ?? 0;

    /// <summary>Sets a trigger, which stays set until a state uses it.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    public void ResetTrigger(string name) => _triggers.Remove(name);

    void IMotion.Advance(float seconds)
    {
        if (!Enabled)
        {
            return;
        }

        for (var i = 0; i < _layers.Length; i++)
        {
            FollowTransitions(i);
            Advance(i, seconds * Speed * (_layers[i].State?.Speed ?? 1));
        }
    }

    protected override void OnActivated()
    {
        EngineHost.Current.Motions.Add(this);
        _isAwake = true;
        if (!_wasPlayedEarly && (!KeepState || _layers.Any(playing => playing.State is null)))
        {
            Rebind();
        }

        _wasPlayedEarly = false;
    }

    protected override void OnDeactivated()
    {
        EngineHost.Current.Motions.Remove(this);
        _isAwake = false;
    }

    private void FollowTransitions(int layer)
    {
        var playing = _layers[layer];
        if (_triggers.Count > 0 && playing.State?.Exits.FirstOrDefault(exit => _triggers.Contains(exit.Trigger)) is { Next: { } next } exit)
        {
            _triggers.Remove(exit.Trigger);
            Play(next, layer);
            return;
        }

        foreach (var state in playing.Layer.States)
        {
            if ((state.Trigger is { } trigger && _triggers.Remove(trigger))
                || (state.Condition?.Invoke(this) == true && playing.State != state))
            {
                Play(state.Name, layer);
                return;
            }
        }
    }

    private void Advance(int layer, float seconds)
    {
        var playing = _layers[layer];
        while (playing.State is { } state && !playing.HasEnded)
        {
            var (to, pass) = (playing.Time + seconds, playing.Pass);
            playing.Time = Math.Min(to, state.Length);
            playing.Show(SceneObject);
            while (IsActive && playing.TakeEvent() is { } e)
            {
                Guard.Run($"{SceneObject.Path} {state.Name} at {e.Time}", () => e.Call(SceneObject));
                if (playing.Pass != pass || !IsActive)
                {
                    return; // the event has begun a state itself, or hidden the object
                }
            }

            if (to < state.Length)
            {
                return;
            }

            if (!state.Loops)
            {
                playing.HasEnded = true;
                if (state.Next is { } next)
                {
                    Play(next, layer);
                }

                return;
            }

            playing.Begin(state, 0);
            seconds = to - state.Length;
            if (state.Length <= 0)
            {
                return;
            }
        }
    }

    private static void Apply(SceneObject target, TrackProperty property, float value)
    {
        var transform = target.Transform;
        switch (property, transform)
        {
            case (TrackProperty.Active, _):
                target.SetActive(value > 0.5f);
                break;
            case (TrackProperty.Alpha, _):
                if (target.Get<CanvasGroup>() is { } group)
                {
                    group.Alpha = value;
                }
                else if (target.Get<Graphic>() is { } graphic)
                {
                    graphic.Colour = graphic.Colour with { A = value };
                }
                else if (target.Get<SpriteRenderer>() is { } renderer)
                {
                    renderer.Colour = renderer.Colour with { A = value };
                }

                break;
            case (TrackProperty.AnchoredX, RectTransform rect):
                rect.AnchoredPosition = rect.AnchoredPosition with { X = value };
                break;
            case (TrackProperty.AnchoredY, RectTransform rect):
                rect.AnchoredPosition = rect.AnchoredPosition with { Y = value };
                break;
            case (TrackProperty.Width, RectTransform rect):
                rect.SizeDelta = rect.SizeDelta with { X = value };
                break;
            case (TrackProperty.Height, RectTransform rect):
                rect.SizeDelta = rect.SizeDelta with { Y = value };
                break;
            case (TrackProperty.LocalX, _):
                transform.LocalPosition = transform.LocalPosition with { X = value };
                break;
            case (TrackProperty.LocalY, _):
                transform.LocalPosition = transform.LocalPosition with { Y = value };
                break;
            case (TrackProperty.ScaleX, _):
                transform.LocalScale = transform.LocalScale with { X = value };
                break;
            case (TrackProperty.ScaleY, _):
                transform.LocalScale = transform.LocalScale with { Y = value };
                break;
            case (TrackProperty.Scale, _):
                transform.LocalScale = new(value, value, 1);
                break;
            case (TrackProperty.Rotation, _):
                transform.LocalEulerAngles = transform.LocalEulerAngles with { Z = value };
                break;
            case (TrackProperty.Fill, _) when target.Get<Image>() is { } image:
                image.Fill = value;
                break;
        }
    }

    /// <summary>What one layer is doing.</summary>
    private sealed class Playing(AnimatorLayer layer)
    {
        private ClipEvent[] _events = [];
        private SceneObject?[] _targets = [];
        private int _nextEvent;

        public AnimatorLayer Layer => layer;

        public AnimatorState? State { get; private set; }

        /// <summary>Counts every beginning, also of the same state.</summary>
        public int Pass { get; private set; }

        public float Time { get; set; }

        /// <summary>The state has ended and moves nothing any more.</summary>
        public bool HasEnded { get; set; }

        public void Begin(AnimatorState state, float at)
        {
            if (State != state)
            {
                State = state;
                _events = [.. state.Events.OrderBy(e => e.Time)];
                _targets = new SceneObject?[state.Tracks.Count];
            }

            (Time, HasEnded) = (Math.Clamp(at, 0, 1) * state.Length, at >= 1 && !state.Loops);
            _nextEvent = at <= 0 ? 0 : _events.Count(e => e.Time <= Time);
            Pass++;
        }

        public ClipEvent? TakeEvent() => _nextEvent < _events.Length && _events[_nextEvent].Time <= Time ? _events[_nextEvent++] : null;

        public void Show(SceneObject root)
        {
            for (var i = 0; i < _targets.Length; i++)
            {
                var track = State!.Tracks[i];
                if (_targets[i] is not { Exists: true })
                {
                    _targets[i] = track.Path.Length == 0 ? root : root.Find(track.Path);
                }

                if (_targets[i] is not { } target)
                {
                    Debug.WarnOnce($"{root.Path} has no part {track.Path} to animate.");
                }
                else if (track.Keys.Length > 0)
                {
                    Apply(target, track.Property, Keyframe.At(track.Keys, Time));
                }
            }
        }
    }
}
