namespace Velmora.Engine;

using System.Numerics;

/// <summary>What a part wants along one axis. Flexible parts share what is left in proportion.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible)
{
    public static LayoutSize Max(LayoutSize a, LayoutSize b) =>
        new(Math.Max(a.Minimum, b.Minimum), Math.Max(a.Preferred, b.Preferred), Math.Max(a.Flexible, b.Flexible));
}

/// <summary>A component that wants a certain size. It calls <see cref="Layout.Changed"/> when that size may have changed.</summary>
public interface ILayoutElement
{
    LayoutSize Width { get; }

    /// <summary>Asked after the width is settled.</summary>
    LayoutSize Height { get; }
}

/// <summary>Gives its children their places.</summary>
public interface ILayoutController
{
    void Arrange(Axis axis);
}

/// <summary>Sets the size of its own object.</summary>
public interface ILayoutFitter
{
    void Fit(Axis axis);
}

public enum Axis
{
    Horizontal,
    Vertical,
}

/// <summary>Overrides what the parts of its object want; a negative value leaves it to them.</summary>
public class LayoutItem : Component, ILayoutElement
{
    public LayoutSize Width
    {
        get;
        set => Layout.Change(this, ref field, value);
    } = new(-1, -1, -1);

    public LayoutSize Height
    {
        get;
        set => Layout.Change(this, ref field, value);
    } = new(-1, -1, -1);

    /// <summary>Whether groups leave this object out.</summary>
    public bool Ignored
    {
        get;
        set => Layout.Change(this, ref field, value);
    }
}

public static class Layout
{
    /// <summary>Settles a tree at once instead of at the end of the frame.</summary>
    public static void Now(Transform tree)
    {
        if (tree is RectTransform rect)
        {
            LayoutState.Settle(rect);
            return;
        }

        foreach (var child in tree.ActiveChildren)
        {
            Now(child);
        }
    }

    /// <summary>Tells that the component's object may want another size, or its children other places.</summary>
    public static void Changed(Component component)
    {
        if (component.Exists && component.Transform is RectTransform rect)
        {
            LayoutState.Mark(rect);
        }
    }

    /// <summary>Tells that a part was switched on or off, where something follows its size. A blinking caret marks nothing.</summary>
    internal static void Switched(Component component)
    {
        if (component is (ILayoutElement or ILayoutController or ILayoutFitter) and { Exists: true, SceneObject: var o }
            && (o.Get<ILayoutController>() is not null
                || o.Get<ILayoutFitter>() is not null
                || o.Transform.Parent?.SceneObject.Get<ILayoutController>() is not null))
        {
            Changed(component);
        }
    }

    internal static void Change<T>(Component component, ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Changed(component);
        }
    }

    internal static LayoutSize SizeOf(RectTransform rect, Axis axis)
    {
        var memory = rect.Layout;
        var width = axis == Axis.Horizontal ? 0 : rect.Size.X;
        ref var wish = ref axis == Axis.Horizontal ? ref memory.Width : ref memory.Height;
        if (wish is not { } known || known.ForWidth != width)
        {
            wish = known = (width, Ask(rect, axis));
        }

        return known.Size;
    }

    private static LayoutSize Ask(RectTransform rect, Axis axis)
    {
        LayoutSize size = default;
        LayoutItem? item = null;
        foreach (var component in rect.SceneObject.Parts)
        {
            if (component is LayoutItem own)
            {
                item = own;
            }
            else if (component is ILayoutElement element && component.Enabled)
            {
                size = LayoutSize.Max(size, axis == Axis.Horizontal ? element.Width : element.Height);
            }
        }

        if (item is not null)
        {
            var wish = axis == Axis.Horizontal ? item.Width : item.Height;
            size = new(
                wish.Minimum >= 0 ? wish.Minimum : size.Minimum,
                wish.Preferred >= 0 ? wish.Preferred : size.Preferred,
                wish.Flexible >= 0 ? wish.Flexible : size.Flexible);
        }

        return size with { Preferred = Math.Max(size.Minimum, size.Preferred) };
    }
}

/// <summary>What a rectangle remembers of its last layout, so that only what has changed is done again.</summary>
internal sealed class LayoutMemory
{
    public (float ForWidth, LayoutSize Size)? Width;
    public (float ForWidth, LayoutSize Size)? Height;

    /// <summary>Whether anything here or below has changed since.</summary>
    public bool IsChanged { get; set; } = true;

    public Vector2 SettledSize { get; set; }
}
