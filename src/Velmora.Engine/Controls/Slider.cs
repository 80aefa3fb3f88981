/*
 * Keeps a number within bounds and shows it as a handle and a fill on a track. Presses and drags
 * become a share of the track, Share turns that into a value, and Set rounds, clamps, stores,
 * shows and, if asked, tells it. SetRange sends the present value down the same path.
 */
namespace Velmora.Engine;

using R3;

/// <summary>A value on a track. To the right and upwards is more.</summary>
public class Slider : Control, IPointerDrag
{
    private readonly Subject<float> _changed;
    private float _minimum;
    private float _maximum = 1;
    private float _value;

    public Slider() => _changed = Tells<float>(new());

    public Observable<float> Changed => _changed;

    public Axis Direction { get; set; }

    public bool WholeSteps { get; set; }

    /// <summary>The part that moves along the track.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>The part that fills the track up to the handle.</summary>
    public RectTransform? FillArea { get; set; }

    public float Minimum
    {
        get => _minimum;
        // Setting both bounds one by one passes through a range in between: in 0 to 1, a minimum
        // of 10 moves the value to 10 at once. SetRange avoids that.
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

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        // In a range of 10 to 20 the value 15 gives 0.5; an empty range gives 0 instead of
        // dividing by zero.
        get => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;
        set => Value = _minimum + (Math.Clamp(value, 0, 1) * (_maximum - _minimum));
    }

    /// <summary>Sets the bounds. A value outside of them moves inside, which counts as a change.</summary>
    public void SetRange(float minimum, float maximum)
    {
        _minimum = minimum;
        _maximum = maximum;
        Value = _value;
        // Needed even if the value stays: 5 moves from half to a quarter of the track when 0 to 10
        // becomes 0 to 20.
        Show();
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

    private void Follow(PointerEvent e)
    {
        if (Interactable && e.ShareOf(Rect) is { } share)
        {
            Share = Direction == Axis.Horizontal ? share.X : share.Y;
        }
    }

    private void Set(float value, bool tell)
    {
        // Clamping comes after rounding, so a fractional bound can still be the result. The inner
        // Max keeps Clamp from throwing when the maximum lies below the minimum.
        value = Math.Clamp(WholeSteps ? MathF.Round(value) : value, _minimum, Math.Max(_minimum, _maximum));
        if (value == _value)
        {
            return;
        }

        // Stored and shown before telling, so listeners find the new state, and writing the same
        // value back ends at the check above.
        _value = value;
        Show();
        if (tell)
        {
            _changed.OnNext(value);
        }
    }

    private void Show()
    {
        var share = Share;
        if (Handle is { } handle)
        {
            (handle.AnchorMin, handle.AnchorMax) = Direction == Axis.Horizontal
                ? (handle.AnchorMin with { X = share }, handle.AnchorMax with { X = share })
                : (handle.AnchorMin with { Y = share }, handle.AnchorMax with { Y = share });
        }

        if (FillArea is { } fill)
        {
            // Only the far anchor moves; the near one stays as it was laid out.
            fill.AnchorMax = Direction == Axis.Horizontal ? fill.AnchorMax with { X = share } : fill.AnchorMax with { Y = share };
        }
    }
}
