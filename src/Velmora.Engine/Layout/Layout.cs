namespace Velmora.Engine;

/// <summary>What a part wants along one axis. Flexible parts share what is left in proportion.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible)
{
    public static LayoutSize Max(LayoutSize a, LayoutSize b) =>
        new(Math.Max(a.Minimum, b.Minimum), Math.Max(a.Preferred, b.Preferred), Math.Max(a.Flexible, b.Flexible));
}

public interface ILayoutElement
{
    LayoutSize Width { get; }

    /// <summary>Asked after the width is settled.</summary>
    LayoutSize Height { get; }
}

/// <summary>Places its children, or sets its own size.</summary>
public interface ILayoutController
{
    void Arrange(Axis axis);
}

public enum Axis
{
    Horizontal,
    Vertical,
}

/// <summary>Overrides what the parts of its object want; a negative value leaves it to them.</summary>
public class LayoutItem : Component, ILayoutElement
{
    public LayoutSize Width { get; set; } = new(-1, -1, -1);

    public LayoutSize Height { get; set; } = new(-1, -1, -1);

    public bool Ignored { get; set; }
}

public static class Layout
{
    /// <summary>Settles a tree at once instead of at the end of the frame.</summary>
    public static void Now(RectTransform rect)
    {
        LayoutState.Take(rect);
        Arrange(rect, Axis.Horizontal);
        Arrange(rect, Axis.Vertical);
        LayoutState.Take(rect);
    }

    internal static LayoutSize SizeOf(RectTransform rect, Axis axis)
    {
        LayoutSize size = default;
        LayoutItem? item = null;
        foreach (var component in rect.SceneObject.Components)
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

    private static void Arrange(RectTransform rect, Axis axis)
    {
        foreach (var component in rect.SceneObject.Components)
        {
            if (component is ILayoutController controller && component.Enabled)
            {
                controller.Arrange(axis);
            }
        }

        foreach (var child in rect.Children)
        {
            if (child is RectTransform below && child.SceneObject.ActiveSelf)
            {
                Arrange(below, axis);
            }
        }
    }
}

/// <summary>Remembers which trees have changed; an idle screen has none.</summary>
internal sealed class LayoutState
{
    private static readonly RunLocal<LayoutState> Current = new(() => new());

    private readonly HashSet<RectTransform> _changed = [];
    private bool _arranging;

    public static void Mark(Component component)
    {
        if (component.Exists && component.Transform is RectTransform rect)
        {
            Mark(rect);
        }
    }

    public static void Mark(RectTransform rect)
    {
        if (!EngineHost.IsRunning || !rect.SceneObject.IsAttached || Current.Value._arranging)
        {
            return;
        }

        // The outermost group that the change can reach is settled as a whole.
        RectTransform? root = null;
        for (var above = rect; above is not null; above = above.Parent as RectTransform)
        {
            if (!above.SceneObject.Components.Any(component => component is ILayoutController))
            {
                if (above != rect)
                {
                    break;
                }

                continue;
            }

            root = above;
        }

        if (root is not null)
        {
            Current.Value._changed.Add(root);
        }
    }

    public static void MarkAll()
    {
        foreach (var controller in Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<ILayoutController>()))
        {
            Mark((Component)controller);
        }
    }

    public static void Take(RectTransform rect) => Current.Value._changed.Remove(rect);

    public static int Run()
    {
        var state = Current.Value;
        if (state._changed.Count == 0)
        {
            return 0;
        }

        RectTransform[] changed = [.. state._changed.Where(rect => rect.SceneObject.ActiveInTree)];
        state._changed.Clear();
        state._arranging = true;
        try
        {
            foreach (var rect in changed)
            {
                Guard.Run($"layout of {rect.SceneObject.Path}", () => Layout.Now(rect));
            }
        }
        finally
        {
            state._arranging = false;
        }

        return changed.Length;
    }
}
