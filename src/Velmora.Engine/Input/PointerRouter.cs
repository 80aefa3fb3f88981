namespace Velmora.Engine;

using System.Numerics;

/// <summary>Brings pointer events to the nearest object, at or above the hit, that listens for their kind.</summary>
internal sealed class PointerRouter
{
    /// <summary>How many screen pixels the pointer moves before a press becomes a drag.</summary>
    private const float DragDistance = 10;

    private static readonly TimeSpan ClickPause = TimeSpan.FromSeconds(0.3);

    private List<SceneObject> _below = [];
    private List<SceneObject> _spare = [];
    private Grip? _press;
    private Vector2? _lastPress;
    private Vector2? _pointer;
    private readonly PressGate _gate = new(); // where the pointer is
    private (SceneObject? Target, PointerButton Button, TimeSpan At, int Count) _lastClick;

    public SceneObject? LastPressed { get; private set; }

    public void Press(Vector2 point, PointerButton button)
    {
        if (_press is not null)
        {
            return; // one button at a time
        }

        Hover(point);
        var hit = HitTest.At(point);
        LastPressed = hit?.Object;
        TextField.ReleaseUnless(hit is { Interactable: true } ? hit.Object.GetInParents<TextField>() : null);
        _gate.Watch(Answering(hit));
        var click = hit is null ? null : Listener<IPointerClick>(hit.Object);
        var target = click?.Get<Button>();
        if (_lastPress is null && !AsksForTime(target))
        {
            _gate.Open();
        }

        _lastPress = point;
        if (hit is null)
        {
            return;
        }

        _press = hit.Interactable && _gate.Takes(target)
            ? new(hit.Object, point, button, click, ScrollerOf(hit), Listener<IPointerDown>(hit.Object))
            : new(hit.Object, point, button, null, ScrollerOf(hit), null);
        var e = new PointerEvent(button, point, point, hit.Object);
        Tell<IPointerDown>(_press.Down, listener => listener.OnPointerDown(e));
    }

    public void Move(Vector2 point)
    {
        if (_press is not { } press || press.Drag is { ActiveInTree: false })
        {
            return;
        }

        if (!press.Moved && Vector2.Distance(point, press.Start) >= DragDistance)
        {
            press.Moved = true;
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDragBegin(press.Event(press.Start, press.Start)));
        }

        if (press.Moved)
        {
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDrag(press.Event(point, press.Last)));
            press.Last = point;
        }
    }

    public void Release(Vector2 point, PointerButton button)
    {
        if (_press is not { } press || press.Button != button)
        {
            return;
        }

        _press = null;
        var e = press.Event(point, press.Last);
        Tell<IPointerUp>(press.Down ?? press.Click, listener => listener.OnPointerUp(e));
        if (press.Moved && press.Drag.Alive())
        {
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDragEnd(e));
        }
        else if (press.Click.Alive()
            && HitTest.At(point) is { Interactable: true } under
            && Listener<IPointerClick>(under.Object) == press.Click)
        {
            Click(press.Click, e);
        }
    }

    public void Wheel(Vector2 point, Vector2 turn)
    {
        if (HitTest.At(point) is { } hit)
        {
            var e = new PointerEvent(PointerButton.Middle, point, point, hit.Object) { Delta = turn };
            Tell<IPointerWheel>(Above<IPointerWheel>(hit), listener => listener.OnWheel(e));
        }
    }

    /// <summary>Entering and leaving reach the whole chain above the hit.</summary>
    public void Hover(Vector2? point)
    {
        _lastPress = point is { } here && _lastPress is { } last && Vector2.Distance(here, last) < DragDistance ? last : null;
        if (point is null && _below.Count == 0)
        {
            return;
        }

        var before = _below;
        var now = _spare;
        now.Clear();
        var hit = point is { } place ? HitTest.At(place) : null;
        Watch(point, Answering(hit));
        for (var transform = hit?.Object.Transform; transform is not null; transform = transform.Parent)
        {
            now.Add(transform.SceneObject);
        }

        _below = now;
        _spare = before;
        if (now.SequenceEqual(before))
        {
            return;
        }

        var e = new PointerEvent(PointerButton.Left, point ?? default, point ?? default, hit?.Object);
        foreach (var left in before.Except(now).ToArray())
        {
            Tell<IPointerExit>(left, listener => listener.OnPointerExit(e));
        }

        foreach (var entered in now.Except(before).ToArray())
        {
            Tell<IPointerEnter>(entered, listener => listener.OnPointerEnter(e));
        }
    }

    /// <summary>What waits for something else than time has no end to wait for: a hand that has moved is not held up by it.</summary>
    private static bool AsksForTime(Button? button) => button?.Settle > PressGate.Settle && button.Settle < TimeSpan.MaxValue;

    /// <summary>A press is meant for what the pointer has gone to, and may not be for what has come to the pointer.</summary>
    private void Watch(Vector2? point, Component? answering)
    {
        var before = _pointer;
        _pointer = point;
        var hasGone = _lastPress is null && point != before
            && (before is not { } old || Vector2.Distance(old, point ?? old) >= DragDistance || !_gate.Watch(Answering(HitTest.At(old))));
        if (_gate.Watch(answering) && hasGone)
        {
            _gate.Open();
        }
    }

    private void Click(SceneObject target, PointerEvent e)
    {
        var again = _lastClick.Target == target && _lastClick.Button == e.Button && Clock.Real - _lastClick.At <= ClickPause;
        _lastClick = (target, e.Button, Clock.Real, again ? _lastClick.Count + 1 : 1);
        e = e with { ClickCount = _lastClick.Count };
        Tell<IPointerClick>(target, listener => listener.OnPointerClick(e));
    }

    /// <summary>What a click on the hit would reach.</summary>
    private static Component? Answering(Hit? hit) =>
        hit is { Interactable: true } ? hit.Object.GetInParents<IPointerClick>() as Component : null;

    /// <summary>A list can be dragged by any of its parts, also by one that does not answer.</summary>
    private static SceneObject? ScrollerOf(Hit hit) => Above<IPointerDrag>(hit);

    private static SceneObject? Above<T>(Hit hit)
        where T : class =>
            hit.Mute is { } mute ? mute.Transform.Parent is { } outside ? Listener<T>(outside.SceneObject) : null : Listener<T>(hit.Object);

    private static SceneObject? Listener<T>(SceneObject from)
        where T : class
    {
        for (var transform = from.Transform; transform is not null; transform = transform.Parent)
        {
            if (transform.SceneObject.Get<T>() is not null)
            {
                return transform.SceneObject;
            }
        }

        return null;
    }

    private static void Tell<T>(SceneObject? target, Action<T> call)
        where T : class
    {
        if (!target.Alive())
        {
            return;
        }

        foreach (var listener in target.Components.OfType<T>().ToArray())
        {
            Guard.Run($"{target.Path} {typeof(T).Name}", () => call(listener));
        }
    }

    private sealed class Grip(
        SceneObject hit, Vector2 start, PointerButton button, SceneObject? click, SceneObject? drag, SceneObject? down)
    {
        public Vector2 Start { get; } = start;

        public PointerButton Button => button;

        public SceneObject? Click => click;

        public SceneObject? Drag => drag;

        public SceneObject? Down => down;

        public Vector2 Last { get; set; } = start;

        public bool Moved { get; set; }

        public PointerEvent Event(Vector2 point, Vector2 last) => new(button, point, Start, hit) { Delta = point - last };
    }
}
