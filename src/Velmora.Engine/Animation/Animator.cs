/*
 * Plays named states on a scene object: each state has tracks of keyframes that move the object or
 * its parts, and events that fall due at set times. While active, an Animator is registered with
 * the engine's motions; each step first follows a set trigger, then moves the time on, shows the
 * tracks and calls due events. Playing holds the position within the current state and the parts
 * already found. Its pass count tells the animator when an event has begun a state in the middle
 * of a step.
 */
namespace Velmora.Engine;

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
                var from = keys[i - 1];
                var to = keys[i];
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

    /// <summary>
    /// A looping state does not go on to Next; only a trigger or a call to Play leads out of it.
    /// </summary>
    public bool Loops { get; init; }

    /// <summary>The state that follows when this one ends.</summary>
    public string? Next { get; init; }

    /// <summary>
    /// Multiplied with the animator's own speed: 2 here and 0.5 there play in normal time.
    /// </summary>
    public float Speed { get; init; } = 1;

    /// <summary>Begins this state from any other one.</summary>
    public string? Trigger { get; init; }
}

/// <summary>States by name; the first is where it begins.</summary>
public sealed record AnimatorDefinition(params AnimatorState[] States);

/// <summary>What an animator plays; the position is a share of its length.</summary>
public sealed record StateInfo(string Name, float Length, float Position);

/// <summary>Plays states that move an object and its parts, and call back at set times.</summary>
public class Animator : Component, IMotion
{
    private readonly HashSet<string> _triggers = [];
    private readonly Playing _playing = new();
    private bool _isAwake;
    /// <summary>
    /// Set when Play comes before activation on an object already active in the tree, so that
    /// OnActivated does not replace the chosen state with the first one.
    /// </summary>
    private bool _wasPlayedEarly;

    public required AnimatorDefinition Definition { get; init; }

    public float Speed { get; set; } = 1;

    /// <summary>Whether the animator goes on where it was when its object is shown again.</summary>
    public bool KeepState { get; set; }

    int IMotion.Rank => 2;

    /// <summary>Begins a state at a share of its length, and wakes the animator. An unknown state changes nothing.</summary>
    public void Play(string state, float at = 0)
    {
        if (Find(state) is { } found)
        {
            Enabled = true;
            _wasPlayedEarly |= !_isAwake && SceneObject.ActiveInTree;
            _playing.Begin(found, at);
            // Shown at once, so the parts take their places without waiting for the next step.
            // Events wait for that step.
            _playing.Show(SceneObject);
        }
    }

    /// <summary>
    /// Without a state the name is empty and the position 1. A state without length also counts as
    /// complete, which avoids dividing by zero.
    /// </summary>
    public StateInfo Current() => _playing.State is { } state
        ? new(state.Name, state.Length, state.Length > 0 ? _playing.Time / state.Length : 1)
        : new(string.Empty, 0, 1);

    public bool HasState(string state) => Find(state) is not null;

    /// <summary>Sets a trigger, which stays set until a state uses it.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    void IMotion.Advance(float seconds)
    {
        if (!Enabled)
        {
            return;
        }

        // Comes before the time moves on, so a triggered state gets this step's seconds at its own
        // speed.
        FollowTrigger();
        Advance(seconds * Speed * (_playing.State?.Speed ?? 1));
    }

    protected override void OnActivated()
    {
        EngineHost.Current.Motions.Add(this);
        _isAwake = true;
        // Without KeepState, each activation starts again at the first state, unless Play came
        // early. With it, the first state begins only if nothing has played yet.
        if (!_wasPlayedEarly && (!KeepState || _playing.State is null) && Definition.States is [var first, ..])
        {
            Play(first.Name);
        }

        _wasPlayedEarly = false;
    }

    protected override void OnDeactivated()
    {
        EngineHost.Current.Motions.Remove(this);
        _isAwake = false;
    }

    private AnimatorState? Find(string name) => Definition.States.FirstOrDefault(known => known.Name == name);

    private void FollowTrigger()
    {
        // The search stops at the first state whose trigger is set and removes only that trigger;
        // others wait for later steps. Earlier states therefore win, and a state may also restart
        // itself.
        if (Definition.States.FirstOrDefault(state => state.Trigger is { } trigger && _triggers.Remove(trigger)) is { } triggered)
        {
            Play(triggered.Name);
        }
    }

    /// <summary>
    /// Uses up the time, going round as often as a loop needs. At 0.9 of a loop 1 s long, a step of
    /// 0.3 s shows the end at 1, calls the events left, begins again and goes on to 0.2.
    /// </summary>
    private void Advance(float seconds)
    {
        while (_playing.State is { } state && !_playing.HasEnded)
        {
            var to = _playing.Time + seconds;
            var pass = _playing.Pass;
            // Stopping at the end lets the last values show and the last events come due before
            // the state ends or loops.
            _playing.Time = Math.Min(to, state.Length);
            _playing.Show(SceneObject);
            while (IsActive && _playing.TakeEvent() is { } e)
            {
                Guard.Run($"{SceneObject.Path} {state.Name} at {e.Time}", () => e.Call(SceneObject));
                if (_playing.Pass != pass || !IsActive)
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
                // Set before Play, which clears it again for the next state. If Next names an
                // unknown state, this one stays ended. Time left over is not passed on.
                _playing.HasEnded = true;
                if (state.Next is { } next)
                {
                    Play(next);
                }

                return;
            }

            _playing.Begin(state, 0);
            seconds = to - state.Length;
            // A loop without length would never use up its seconds, so it makes one pass in each
            // step.
            if (state.Length <= 0)
            {
                return;
            }
        }
    }

    /// <summary>
    /// Properties of a RectTransform do nothing on a plain transform, and Fill does nothing without
    /// an Image.
    /// </summary>
    private static void Apply(SceneObject target, TrackProperty property, float value)
    {
        var transform = target.Transform;
        switch (property, transform)
        {
            case (TrackProperty.Active, _):
                // A flag made from a number: an eased change from 0 to 1 switches once the value
                // has passed one half.
                target.SetActive(value > 0.5f);
                break;
            case (TrackProperty.Alpha, _):
                // Only the first of these found is changed, and a CanvasGroup comes before the
                // object's own graphic.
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

    /// <summary>The state that plays, and how far it is.</summary>
    private sealed class Playing
    {
        private ClipEvent[] _events = [];
        /// <summary>
        /// One place for each track of the state, in the same order, filled when the track is first
        /// shown.
        /// </summary>
        private SceneObject?[] _targets = [];
        private int _nextEvent;

        public AnimatorState? State { get; private set; }

        /// <summary>Counts every beginning, also of the same state.</summary>
        public int Pass { get; private set; }

        public float Time { get; set; }

        /// <summary>The state has ended and moves nothing any more.</summary>
        public bool HasEnded { get; set; }

        public void Begin(AnimatorState state, float at)
        {
            // Looping or restarting the same state keeps its sorted events and the parts already
            // found.
            if (State != state)
            {
                State = state;
                _events = [.. state.Events.OrderBy(e => e.Time)];
                _targets = new SceneObject?[state.Tracks.Count];
            }

            Time = Math.Clamp(at, 0, 1) * state.Length;
            // Begun at its very end, a state that does not loop only shows its last values: it
            // calls no events and does not go on to Next.
            HasEnded = at >= 1 && !state.Loops;
            // Events up to the starting point count as past, except at the very start, where one
            // at time 0 is still due. With events at 0, 0.5 and 1.5 in a state of 2 s, beginning
            // at half skips two.
            _nextEvent = at <= 0 ? 0 : _events.Count(e => e.Time <= Time);
            Pass++;
        }

        /// <summary>
        /// Steps past the event before it is called, so each is handed out once in a pass. One
        /// timed after the state's length never comes due.
        /// </summary>
        public ClipEvent? TakeEvent() => _nextEvent < _events.Length && _events[_nextEvent].Time <= Time ? _events[_nextEvent++] : null;

        public void Show(SceneObject root)
        {
            for (var i = 0; i < _targets.Length; i++)
            {
                var track = State!.Tracks[i];
                // A part that is missing or no longer exists is looked for again at each showing,
                // so one added later is picked up.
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
