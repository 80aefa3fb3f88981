/*
 * Turns presses and drags into a Value from 0 to 1 and lays out the handle through its anchors.
 * Value places the handle's lower or left edge within the free track, which is 1 - VisibleShare
 * long. Pointer input goes through the Value setter, which clamps, moves the handle and only then
 * tells Changed.
 */
namespace Velmora.Engine;

using R3;

/// <summary>Shows and moves the part of a longer content that is seen. Top is 1, left is 0.</summary>
public class ScrollBar : Control, IPointerDrag
{
    private readonly Subject<float> _changed;

    public ScrollBar() => _changed = Tells<float>(new());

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
    } = 1;

    /// <summary>How much of the content is seen at once.</summary>
    public float VisibleShare
    {
        get;
        set
        {
            // At 1 no free track is left, so presses and drags check for that before they divide
            // by its length.
            field = Math.Clamp(value, 0.05f, 1);
            Show();
        }
    } = 1;

    /// <summary>A press beside the handle brings its middle there.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        var from = Value * (1 - VisibleShare);
        if (Interactable && VisibleShare < 1 && e.ShareOf(Rect) is { } place
            && (Direction == Axis.Vertical ? place.Y : place.X) is var share && (share < from || share > from + VisibleShare))
        {
            // Solves the edge formula for a handle centred on the press: with VisibleShare 0.2, a
            // press at 0.7 gives (0.7 - 0.1) / 0.8 = 0.75, and the handle spans 0.6 to 0.8.
            Value = (share - (VisibleShare / 2)) / (1 - VisibleShare);
        }
    }

    public void OnDragBegin(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e)
    {
        if (Interactable && VisibleShare < 1)
        {
            // Dividing by the free track keeps the handle moving as far as the pointer does.
            Value += (Direction == Axis.Vertical ? e.CanvasDelta.Y / Rect.Size.Y : e.CanvasDelta.X / Rect.Size.X) / (1 - VisibleShare);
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
            handle.AnchoredPosition = default;
            handle.SizeDelta = default;
        }
    }
}
