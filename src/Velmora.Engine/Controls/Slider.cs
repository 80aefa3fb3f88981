namespace Velmora.Engine;

using System.Numerics;
using R3;

public class Slider : Control, IPointerDrag
{
    private readonly Subject<float> _changed = new();
    private float _minimum;
    private float _maximum = 1;
    private float _value;

    public Observable<float> Changed => _changed;

    public Axis Direction { get; set; }

    public bool WholeSteps { get; set; }

    /// <summary>Moved along the track.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>Filled up to the handle.</summary>
    public RectTransform? FillArea { get; set; }

    public float Minimum
    {
        get => _minimum;
        set => SetRange(value, _maximum);
    }

    public float Maximum
    {
        get => _maximum;
        set => SetRange(_minimum, value);
    }

    public float Value
    {
        get => _value;
        set => Set(value, tell: true);
    }

    public float Share
    {
        get => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
        set => Value = _minimum + (Math.Clamp(value, 0, 1) * (_maximum - _minimum));
    }

    public void SetSilently(float value) => Set(value, tell: false);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnDragBegin(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    public void OnDragEnd(PointerEvent e)
    {
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Show();
    }

    private void SetRange(float minimum, float maximum)
    {
        (_minimum, _maximum) = (minimum, maximum);
        Value = _value; // a value that no longer fits is a change
        Show();
    }

    private void Follow(PointerEvent e)
    {
        if (Interactable && Matrix3x2.Invert(Transform.WorldMatrix, out var inverse))
        {
            var (point, rect) = (Vector2.Transform(e.World, inverse), Rect.Rect);
            Share = Direction == Axis.Horizontal ? (point.X - rect.X) / rect.Width : (point.Y - rect.Y) / rect.Height;
        }
    }

    private void Set(float value, bool tell)
    {
        value = Math.Clamp(WholeSteps ? MathF.Round(value) : value, _minimum, Math.Max(_minimum, _maximum));
        if (value == _value)
        {
            return;
        }

        _value = value;
        Show();
        if (tell)
        {
            _changed.OnNext(value);
        }
    }

    private void Show()
    {
        if (Handle is { } handle)
        {
            (handle.AnchorMin, handle.AnchorMax) = Direction == Axis.Horizontal
                ? (handle.AnchorMin with { X = Share }, handle.AnchorMax with { X = Share })
                : (handle.AnchorMin with { Y = Share }, handle.AnchorMax with { Y = Share });
        }

        if (FillArea is { } fill)
        {
            fill.AnchorMax = Direction == Axis.Horizontal ? fill.AnchorMax with { X = Share } : fill.AnchorMax with { Y = Share };
        }
    }
}

/// <summary>Shows and moves the part of a longer content that is seen. Top is 1, left is 0.</summary>
public class ScrollBar : Control, IPointerDrag
{
    private readonly Subject<float> _changed = new();

    public Observable<float> Changed => _changed;

    public Axis Direction { get; set; } = Axis.Vertical;

    public RectTransform? Handle { get; set; }

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field != value)
            {
                field = value;
                Show();
                _changed.OnNext(value);
            }
        }
    }

    /// <summary>How much of the content is seen at once.</summary>
    public float VisibleShare
    {
        get;
        set
        {
            field = Math.Clamp(value, 0.05f, 1);
            Show();
        }
    } = 1;

    public void OnDragBegin(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e)
    {
        var length = Direction == Axis.Vertical ? Rect.Size.Y : Rect.Size.X;
        var moved = Direction == Axis.Vertical ? e.Delta.Y : e.Delta.X;
        if (VisibleShare < 1)
        {
            Value += moved / (length * (1 - VisibleShare));
        }
    }

    public void OnDragEnd(PointerEvent e)
    {
    }

    private void Show()
    {
        if (Handle is { } handle)
        {
            var from = Value * (1 - VisibleShare);
            handle.AnchorMin = Direction == Axis.Vertical ? new(0, from) : new(from, 0);
            handle.AnchorMax = Direction == Axis.Vertical ? new(1, from + VisibleShare) : new(from + VisibleShare, 1);
            (handle.AnchoredPosition, handle.SizeDelta) = (default, default);
        }
    }
}
