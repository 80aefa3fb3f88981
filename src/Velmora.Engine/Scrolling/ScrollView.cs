namespace Velmora.Engine;

using System.Numerics;
using R3;

/// <summary>A window on a larger content. Pulled beyond an end, it springs back.</summary>
public class ScrollView : Component, IPointerDrag, IPointerWheel
{
    private readonly ScrollMotion _across = new();
    private readonly ScrollMotion _down = new();

    public required RectTransform Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public float Elasticity { get; set; } = 0.2f;

    /// <summary>How far one notch of the wheel goes, in canvas units.</summary>
    public float Sensitivity { get; set; } = 60;

    public bool CanDrag { get; set; } = true;

    public ScrollBar? VerticalBar { get; set; }

    public ScrollBar? HorizontalBar { get; set; }

    /// <summary>How far it is from the start of the content, in canvas units.</summary>
    public Vector2 Position
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set => Content.AnchoredPosition = new(-value.X, value.Y);
    }

    /// <summary>Top is 1, left is 0.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(Range.X > 0 ? Position.X / Range.X : 0, Range.Y > 0 ? 1 - (Position.Y / Range.Y) : 1);
        set => Position = new(value.X * Range.X, (1 - value.Y) * Range.Y);
    }

    /// <summary>The farthest position.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Size - Rect.Size);

    public void OnDragBegin(PointerEvent e)
    {
        if (CanDrag)
        {
            _across.Grab(Position.X);
            _down.Grab(Position.Y);
        }
    }

    public void OnDrag(PointerEvent e)
    {
        if (_down.IsHeld)
        {
            var position = Position;
            var range = Range;
            var by = e.CanvasDelta;
            Position = new(
                Horizontal ? ScrollMotion.Drag(position.X, -by.X, range.X) : position.X,
                Vertical ? ScrollMotion.Drag(position.Y, by.Y, range.Y) : position.Y);
        }
    }

    public void OnDragEnd(PointerEvent e)
    {
        _across.Drop();
        _down.Drop();
    }

    public void OnWheel(PointerEvent e)
    {
        _across.Stop();
        _down.Stop();
        var turn = Vertical ? new Vector2(Horizontal ? e.Delta.X : 0, -e.Delta.Y) : new(e.Delta.X - e.Delta.Y, 0);
        Position = Vector2.Clamp(Position + (turn * Sensitivity), Vector2.Zero, Range);
    }

    protected override void OnCreated()
    {
        Content.Pivot = new(0, 1);
        Content.AnchorMin = Content.AnchorMin with { Y = 1 };
        Content.AnchorMax = Content.AnchorMax with { Y = 1 };
        VerticalBar?.Changed.Subscribe(value => FollowBar(VerticalBar, NormalizedPosition with { Y = value })).AddTo(this);
        HorizontalBar?.Changed.Subscribe(value => FollowBar(HorizontalBar, NormalizedPosition with { X = value })).AddTo(this);
    }

    protected override void OnDeactivated() => OnDragEnd(null!);

    protected override void OnFrame()
    {
        var position = Position;
        var range = Range;
        var seconds = Clock.RealDelta;
        var moved = new Vector2(
            Horizontal ? _across.Advance(position.X, range.X, seconds, Elasticity, 0.5f) : position.X,
            Vertical ? _down.Advance(position.Y, range.Y, seconds, Elasticity, 0.5f) : position.Y);
        if (moved != position)
        {
            Position = moved;
        }

        Show(VerticalBar, Rect.Size.Y, Content.Size.Y, NormalizedPosition.Y);
        Show(HorizontalBar, Rect.Size.X, Content.Size.X, NormalizedPosition.X);
    }

    /// <summary>A bar is seen only where there is something to scroll.</summary>
    private static void Show(ScrollBar? bar, float seen, float whole, float place)
    {
        if (bar is { IsPressed: false })
        {
            bar.SceneObject.SetActive(whole > seen + 0.5f);
        }

        if (bar is { IsPressed: false } && whole > 0)
        {
            bar.VisibleShare = seen / whole;
            bar.Value = place;
        }
    }

    /// <summary>Follows the scroll bar while the player moves it. Otherwise the bar follows the view.</summary>
    private void FollowBar(ScrollBar bar, Vector2 place)
    {
        if (bar.IsPressed)
        {
            NormalizedPosition = place;
        }
    }
}
