namespace Velmora.Engine;

using System.Numerics;

public enum Align
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
}

public abstract class LayoutGroup : Component, ILayoutElement, ILayoutController
{
    public Sides Padding
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public Align Alignment
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public LayoutSize Width => Measure(Axis.Horizontal);

    public LayoutSize Height => Measure(Axis.Vertical);

    protected IEnumerable<RectTransform> Items => Transform.ActiveChildren.OfType<RectTransform>()
        .Where(child => child.SceneObject.Get<LayoutItem>() is not { Ignored: true });

    public abstract void Arrange(Axis axis);

    protected abstract LayoutSize Measure(Axis axis);

    /// <summary>Start counts from the left or from the top.</summary>
    protected void PlaceChild(RectTransform child, Axis axis, float start, float size)
    {
        if (axis == Axis.Horizontal)
        {
            child.AnchorMin = child.AnchorMin with { X = 0 };
            child.AnchorMax = child.AnchorMax with { X = 0 };
            child.SizeDelta = child.SizeDelta with { X = size };
            child.AnchoredPosition = child.AnchoredPosition with { X = start + (size * child.Pivot.X * ScaleOf(child, axis)) };
        }
        else
        {
            child.AnchorMin = child.AnchorMin with { Y = 1 };
            child.AnchorMax = child.AnchorMax with { Y = 1 };
            child.SizeDelta = child.SizeDelta with { Y = size };
            child.AnchoredPosition = child.AnchoredPosition with { Y = -start - (size * (1 - child.Pivot.Y) * ScaleOf(child, axis)) };
        }
    }

    /// <summary>How much of its room a child takes.</summary>
    protected virtual float ScaleOf(RectTransform child, Axis axis) => 1;

    protected float PaddingOf(Axis axis) => axis == Axis.Horizontal ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;

    protected float StartOf(Axis axis, float content)
    {
        var free = SizeOf(Rect, axis) - PaddingOf(axis) - content;
        return (axis == Axis.Horizontal ? Padding.Left : Padding.Top) + (free * ShareOf(axis));
    }

    /// <summary>The part of free room that lies before the content.</summary>
    protected float ShareOf(Axis axis) => axis == Axis.Horizontal ? (int)Alignment % 3 / 2f : (int)Alignment / 3 / 2f;

    protected static float SizeOf(RectTransform rect, Axis axis) => axis == Axis.Horizontal ? rect.Size.X : rect.Size.Y;
}

/// <summary>Children in a row or in a column.</summary>
public abstract class LineGroup(Axis line) : LayoutGroup
{
    public float Spacing
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    /// <summary>Whether the group sets the children's width; otherwise they keep their own.</summary>
    public bool ControlsWidth
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public bool ControlsHeight
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public bool ExpandsWidth
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public bool ExpandsHeight
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    /// <summary>Whether a scaled child takes its scaled room.</summary>
    public bool ScalesChildren
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public bool Reversed
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public override void Arrange(Axis axis)
    {
        RectTransform[] items = [.. Reversed && axis == line ? Items.Reverse() : Items];
        var wishes = Array.ConvertAll(items, item => WishOf(item, axis));
        var room = SizeOf(Rect, axis) - PaddingOf(axis);
        var controls = axis == Axis.Horizontal ? ControlsWidth : ControlsHeight;
        if (axis != line)
        {
            for (var i = 0; i < items.Length; i++)
            {
                var across = !controls ? wishes[i].Preferred
                    : wishes[i].Flexible > 0 ? room
                    : Math.Clamp(room, wishes[i].Minimum, Math.Max(wishes[i].Minimum, wishes[i].Preferred));
                Put(items[i], StartOf(axis, across), across);
            }

            return;
        }

        room -= Spacing * Math.Max(0, items.Length - 1);
        var minimum = wishes.Sum(w => w.Minimum);
        var preferred = wishes.Sum(w => w.Preferred);
        var flexible = wishes.Sum(w => w.Flexible);
        var between = preferred > minimum ? Math.Clamp((room - minimum) / (preferred - minimum), 0, 1) : 0;
        var spare = Math.Max(0, room - preferred);
        var sizes = Array.ConvertAll(wishes, wish => !controls ? wish.Preferred
            : wish.Minimum + ((wish.Preferred - wish.Minimum) * between) + (flexible > 0 ? spare * wish.Flexible / flexible : 0));
        var expands = !controls && flexible > 0;
        var start = expands
            ? StartOf(axis, room + (Spacing * Math.Max(0, items.Length - 1)))
            : StartOf(axis, sizes.Sum() + (Spacing * Math.Max(0, items.Length - 1)));
        for (var i = 0; i < items.Length; i++)
        {
            var slot = expands ? sizes[i] + (spare * wishes[i].Flexible / flexible) : sizes[i];
            Put(items[i], start + ((slot - sizes[i]) * ShareOf(axis)), sizes[i]);
            start += slot + Spacing;
        }

        void Put(RectTransform item, float at, float size)
        {
            var scale = ScaleOf(item, axis);
            PlaceChild(item, axis, at, scale == 0 ? SizeOf(item, axis) : size / scale);
        }
    }

    protected override float ScaleOf(RectTransform child, Axis axis) =>
        !ScalesChildren ? 1 : axis == Axis.Horizontal ? child.LocalScale.X : child.LocalScale.Y;

    protected override LayoutSize Measure(Axis axis)
    {
        LayoutSize sum = default;
        var count = 0;
        foreach (var wish in Items.Select(item => WishOf(item, axis)))
        {
            sum = axis == line
                ? new(sum.Minimum + wish.Minimum, sum.Preferred + wish.Preferred, sum.Flexible + wish.Flexible)
                : LayoutSize.Max(sum, wish);
            count++;
        }

        var extra = PaddingOf(axis) + (axis == line ? Spacing * Math.Max(0, count - 1) : 0);
        return sum with { Minimum = sum.Minimum + extra, Preferred = sum.Preferred + extra };
    }

    private LayoutSize WishOf(RectTransform item, Axis axis)
    {
        var scale = ScaleOf(item, axis);
        var own = SizeOf(item, axis);
        var wish = (axis == Axis.Horizontal ? ControlsWidth : ControlsHeight) ? Layout.SizeOf(item, axis) : new(own, own, 0);
        wish = (axis == Axis.Horizontal ? ExpandsWidth : ExpandsHeight) ? wish with { Flexible = Math.Max(1, wish.Flexible) } : wish;
        return wish with { Minimum = wish.Minimum * scale, Preferred = wish.Preferred * scale };
    }
}

public class HorizontalGroup() : LineGroup(Axis.Horizontal);

public class VerticalGroup() : LineGroup(Axis.Vertical);

/// <summary>Children in cells of one size.</summary>
public class GridGroup : LayoutGroup
{
    public Vector2 CellSize
    {
        get;
        set => Layout.Change(this, ref field, value);
    } = new(100, 100);

    public Vector2 Spacing
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    /// <summary>How many columns the grid has; 0 for as many as there is room for.</summary>
    public int Columns
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public int Rows
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public int ColumnCount
    {
        get
        {
            var count = Items.Count();
            return Columns > 0 ? Columns
                : Rows > 0 ? (count + Rows - 1) / Rows
                : Math.Max(1, (int)((Rect.Size.X - PaddingOf(Axis.Horizontal) + Spacing.X + 0.001f) / (CellSize.X + Spacing.X)));
        }
    }

    public override void Arrange(Axis axis)
    {
        RectTransform[] items = [.. Items];
        var columns = Math.Max(1, ColumnCount);
        var lines = axis == Axis.Horizontal ? Math.Min(columns, items.Length) : (items.Length + columns - 1) / columns;
        var (size, spacing) = axis == Axis.Horizontal ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        var start = StartOf(axis, (lines * (size + spacing)) - spacing);
        for (var i = 0; i < items.Length; i++)
        {
            PlaceChild(items[i], axis, start + ((axis == Axis.Horizontal ? i % columns : i / columns) * (size + spacing)), size);
        }
    }

    protected override LayoutSize Measure(Axis axis)
    {
        var count = Items.Count();
        var columns = Math.Max(1, ColumnCount);
        var lines = axis == Axis.Horizontal ? Columns > 0 || Rows > 0 ? columns : 1 : (count + columns - 1) / columns;
        var (size, spacing) = axis == Axis.Horizontal ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        var length = PaddingOf(axis) + Math.Max(0, (lines * (size + spacing)) - spacing);
        return new(length, length, 0);
    }
}

/// <summary>Takes the size that its content wants.</summary>
public class FitContent : Component, ILayoutFitter
{
    public bool FitsWidth
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public bool FitsHeight
    {
        get;
        set => Layout.Change(this, ref field, value);
    }

    public float Widest { get; init; } = float.PositiveInfinity;

    public void Fit(Axis axis)
    {
        var rect = Rect;
        if (axis == Axis.Horizontal && FitsWidth)
        {
            rect.Size = rect.Size with { X = Math.Min(Widest, Layout.SizeOf(rect, axis).Preferred) };
        }
        else if (axis == Axis.Vertical && FitsHeight)
        {
            rect.Size = rect.Size with { Y = Layout.SizeOf(rect, axis).Preferred };
        }
    }
}
