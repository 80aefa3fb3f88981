/*
 * Moves a content rectangle behind a window by drag, wheel or scroll bar. The content's anchored
 * position is the only record of where the view stands; Position translates it and updates the bar
 * on each write. Drags may pull past the ends and leave a velocity, which OnFrame uses up while it
 * draws the content back into Range.
 */
namespace Velmora.Engine;

using System.Numerics;
using R3;

/// <summary>A window on a larger content. Pulled beyond an end, it springs back.</summary>
public class ScrollView : Component, IPointerDrag, IPointerWheel
{
    private const float WheelStep = 60;
    private const float Damping = 6;

    private Vector2 _velocity;
    private bool _dragging;

    public required RectTransform Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public float Elasticity { get; set; } = 0.2f;

    public bool CanDrag { get; set; } = true;

    public ScrollBar? VerticalBar { get; set; }

    /// <summary>From the start of the content, in canvas units.</summary>
    public Vector2 Position
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            Content.AnchoredPosition = new(-value.X, value.Y);
            ShowBar();
        }
    }

    /// <summary>
    /// How far the content can move: 1000 units in a window of 400 give 600. Content that fits
    /// gives 0.
    /// </summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Size - Rect.Size);

    public void OnDragBegin(PointerEvent e) => (_dragging, _velocity) = (CanDrag, default);

    public void OnDrag(PointerEvent e)
    {
        if (!_dragging)
        {
            return;
        }

        var moved = e.Delta * (640 / Screen.Size.Y) * new Vector2(Horizontal ? -1 : 0, Vertical ? 1 : 0);
        var outside = Position - Vector2.Clamp(Position, Vector2.Zero, Range);
        // Past an end the content follows at 40%, while the velocity below comes from the full
        // movement.
        Position += moved * (outside == Vector2.Zero ? 1 : 0.4f);
        _velocity = Clock.Delta > 0 ? moved / Clock.Delta * 0.5f : default;
    }

    public void OnDragEnd(PointerEvent e) => _dragging = false;

    public void OnWheel(PointerEvent e)
    {
        _velocity = default;
        var turn = Vertical ? new Vector2(0, -e.Delta.Y) : new Vector2(-e.Delta.Y, 0);
        Position = Vector2.Clamp(Position + (turn * WheelStep), Vector2.Zero, Range);
    }

    protected override void OnCreated()
    {
        // Position counts from the top left corner, which holds only with this pivot and the
        // anchors set next.
        Content.Pivot = new(0, 1);
        (Content.AnchorMin, Content.AnchorMax) = (Content.AnchorMin with { Y = 1 }, Content.AnchorMax with { Y = 1 });
        // The bar has 1 at the top: with a range of 600, a value of 0.25 becomes position 450.
        VerticalBar?.Changed.Subscribe(value => Position = Position with { Y = (1 - value) * Range.Y }).AddTo(this);
    }

    protected override void OnFrame()
    {
        // Sizes can change without a write to Position, so the bar is brought up to date each
        // frame.
        ShowBar();
        var outside = Position - Vector2.Clamp(Position, Vector2.Zero, Range);
        if (_dragging || (_velocity.LengthSquared() < 1 && outside.LengthSquared() < 0.01f))
        {
            return;
        }

        Position += _velocity * Clock.Delta;
        _velocity *= Math.Max(0, 1 - (Damping * Clock.Delta));
        // With an elasticity of 0.2 and a frame of 0.02 s, 30% of the overshoot goes; the limit of
        // 1 prevents swinging past the edge.
        Position -= outside * Math.Min(1, Clock.Delta / Elasticity * 3);
    }

    private void ShowBar()
    {
        // A pressed bar leads the content, so it is not written to meanwhile.
        if (VerticalBar is { IsPressed: false } bar && Content.Size.Y > 0)
        {
            bar.VisibleShare = Rect.Size.Y / Content.Size.Y;
            bar.Value = Range.Y <= 0 ? 1 : 1 - (Position.Y / Range.Y);
        }
    }
}
