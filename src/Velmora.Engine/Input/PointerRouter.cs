namespace Velmora.Engine;

using System.Numerics;

/// <summary>Brings pointer events to the nearest object, at or above the hit, that listens for their kind.</summary>
internal sealed class PointerRouter
{
    /// <summary>In pixels of the screen.</summary>
    private const float DragDistance = 10;

    private static readonly TimeSpan ClickPause = TimeSpan.FromSeconds(0.3);

    private readonly List<SceneObject> _below = [];
    private Grip? _press;
    private (SceneObject? Target, TimeSpan At, int Count) _lastClick;

    public SceneObject? LastPressed { get; private set; }

    public void Press(Vector2 point, int button)
    {
        var hit = HitTest.At(point);
        LastPressed = hit?.Object;
        TextField.ReleaseUnless(hit is { Interactable: true } ? hit.Object.GetInParents<TextField>() : null);
        if (hit is not { Interactable: true })
        {
            _press = null;
            return;
        }

        var e = new PointerEvent(button, point, point, hit.Object);
        _press = new(hit.Object, point, button, Listener<IPointerClick>(hit.Object), Listener<IPointerDrag>(hit.Object), Listener<IPointerDown>(hit.Object));
        Tell<IPointerDown>(_press.Down, listener => listener.OnPointerDown(e));
    }

    public void Move(Vector2 point)
    {
        if (_press is not { } press)
        {
            return;
        }

        if (!press.Dragging && press.Drag.Alive() && Vector2.Distance(point, press.Start) >= DragDistance)
        {
            press.Dragging = true;
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDragBegin(press.Event(press.Start, press.Start)));
        }

        press.Moved |= Vector2.Distance(point, press.Start) >= DragDistance;
        if (press.Dragging)
        {
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDrag(press.Event(point, press.Last)));
        }

        press.Last = point;
    }

    public void Release(Vector2 point, int button)
    {
        if (_press is not { } press || press.Button != button)
        {
            return;
        }

        _press = null;
        var e = press.Event(point, press.Last);
        Tell<IPointerUp>(press.Down ?? press.Click, listener => listener.OnPointerUp(e));
        if (press.Dragging)
        {
            Tell<IPointerDrag>(press.Drag, listener => listener.OnDragEnd(e));
            return;
        }

        var under = HitTest.At(point);
        if (press.Click.Alive() && (!press.Moved || press.Drag is null) && under is { Interactable: true } && Listener<IPointerClick>(under.Object) == press.Click)
        {
            var count = _lastClick.Target == press.Click && Clock.Real - _lastClick.At <= ClickPause ? _lastClick.Count + 1 : 1;
            _lastClick = (press.Click, Clock.Real, count);
            Tell<IPointerClick>(press.Click, listener => listener.OnPointerClick(e with { ClickCount = count }));
        }
    }

    public void Wheel(Vector2 point, Vector2 turn)
    {
        if (HitTest.At(point) is { Interactable: true } hit)
        {
            Tell<IPointerWheel>(Listener<IPointerWheel>(hit.Object), listener => listener.OnWheel(new(0, point, point, hit.Object) { Delta = turn }));
        }
    }

    /// <summary>Entering and leaving reach the whole chain above the hit.</summary>
    public void EndOfInput(Vector2 point)
    {
        List<SceneObject> now = [];
        for (var transform = HitTest.At(point)?.Object.Transform; transform is not null; transform = transform.Parent)
        {
            now.Add(transform.SceneObject);
        }

        var e = new PointerEvent(0, point, point, now.FirstOrDefault());
        foreach (var left in _below.Where(o => !now.Contains(o)).ToArray())
        {
            Tell<IPointerExit>(left, listener => listener.OnPointerExit(e));
        }

        foreach (var entered in now.Where(o => !_below.Contains(o)).ToArray())
        {
            Tell<IPointerEnter>(entered, listener => listener.OnPointerEnter(e));
        }

        _below.Clear();
        _below.AddRange(now);
    }

    private static SceneObject? Listener<T>(SceneObject from)
        where T : class
    {
        for (Transform? transform = from.Transform; transform is not null; transform = transform.Parent)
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

    private sealed class Grip(SceneObject hit, Vector2 start, int button, SceneObject? click, SceneObject? drag, SceneObject? down)
    {
        public Vector2 Start { get; } = start;

        public int Button => button;

        public SceneObject? Click => click;

        public SceneObject? Drag => drag;

        public SceneObject? Down => down;

        public Vector2 Last { get; set; } = start;

        public bool Dragging { get; set; }

        public bool Moved { get; set; }

        public PointerEvent Event(Vector2 point, Vector2 last) => new(button, point, Start, hit) { Delta = point - last };
    }
}
