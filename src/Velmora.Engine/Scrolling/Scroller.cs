namespace Velmora.Engine;

using R3;

/// <summary>Turns drags, the wheel and calls into a position that counts in cells; it may be a fraction or lie beyond the ends.</summary>
public class Scroller : Component, IPointerDrag, IPointerWheel
{
    private readonly ScrollMotion _motion = new();
    private readonly Subject<float> _moved = new();
    private Glide? _glide;
    private float _position;

    public Scroller() => Own(Disposable.Create(_moved.OnCompleted));

    public Axis Direction { get; set; } = Axis.Vertical;

    /// <summary>How many cells there are; needed to go round without end.</summary>
    public int Count { get; set; }

    /// <summary>The last position where it can rest.</summary>
    public float End { get; set; }

    /// <summary>The way from one cell to the next, in canvas units.</summary>
    public float CellLength { get; set; } = 100;

    public bool Loop { get; set; }

    /// <summary>Whether it comes to rest on whole cells only.</summary>
    public bool Snaps { get; set; }

    public bool CanDrag { get; set; } = true;

    public float Elasticity { get; set; } = 0.2f;

    /// <summary>How far the wheel turns it.</summary>
    public float ScrollSensitivity { get; set; } = 20;

    public float ViewportSize => Direction == Axis.Vertical ? Rect.Size.Y : Rect.Size.X;

    /// <summary>The size of the view for which the list has its cells.</summary>
    internal float KnownSize { get; set; }

    /// <summary>Tells that the view's size is no longer <see cref="KnownSize"/>.</summary>
    internal event System.Action? Resized;

    public Observable<float> PositionChanged => _moved;

    public float Position
    {
        get => _position;
        set
        {
            if (_position != value)
            {
                _position = value;
                _moved.OnNext(value);
            }
        }
    }

    public void JumpTo(float position)
    {
        _glide = null;
        _motion.Stop();
        Position = Loop ? position : Math.Clamp(position, 0, Math.Max(0, End));
    }

    public void ScrollTo(float position, float seconds, Ease ease = Ease.OutCubic, System.Action? done = null)
    {
        _motion.Stop();
        var to = Loop ? Nearest(position) : Math.Clamp(position, 0, Math.Max(0, End));
        _glide = new(_position, to, seconds, ease, done);
    }

    public void OnDragBegin(PointerEvent e)
    {
        if (CanDrag)
        {
            _glide = null;
            _motion.Grab(_position);
        }
    }

    public void OnDrag(PointerEvent e)
    {
        if (_motion.IsHeld)
        {
            var by = (Direction == Axis.Vertical ? e.CanvasDelta.Y : -e.CanvasDelta.X) / CellLength;
            Position = Loop ? _position + by : ScrollMotion.Drag(_position, by, End);
        }
    }

    public void OnDragEnd(PointerEvent e) => _motion.Drop();

    public void OnWheel(PointerEvent e)
    {
        if (CanDrag)
        {
            JumpTo(_position + ((e.Delta.X - e.Delta.Y) * ScrollSensitivity * 3 / CellLength));
        }
    }

    protected override void OnDeactivated() => _motion.Drop();

    protected override void OnFrame()
    {
        if (KnownSize != ViewportSize)
        {
            Resized?.Invoke();
        }
        if (_glide is { } glide)
        {
            glide.Passed += Clock.Delta;
            Position = glide.Position;
            if (glide.Passed >= glide.Seconds && _glide == glide)
            {
                _glide = null;
                glide.Done?.Invoke();
            }

            return;
        }

        Position = _motion.Advance(_position, Loop ? null : End, Clock.RealDelta, Elasticity, 0.002f);
        if (Snaps && !_motion.IsHeld && !_motion.IsRolling && (Loop || (_position >= 0 && _position <= End)))
        {
            Snap();
        }
    }

    private void Snap()
    {
        var whole = MathF.Round(_position);
        if (whole != _position)
        {
            ScrollTo(whole, 0.2f);
        }
    }

    /// <summary>The position of the same cell that is nearest, since a loop has several.</summary>
    private float Nearest(float position) => Count <= 0 ? position : position + (MathF.Round((_position - position) / Count) * Count);

    private sealed class Glide(float from, float to, float seconds, Ease ease, System.Action? done)
    {
        public float Seconds => seconds;

        public System.Action? Done => done;

        public float Passed { get; set; }

        public float Position => Passed >= seconds ? to : from + ((to - from) * ease.At(Passed / seconds));
    }
}
