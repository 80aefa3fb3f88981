/*
 * Keeps track of the rectangle trees whose layout is stale and settles them. Mark climbs to the
 * topmost rectangle and queues it, Run empties that queue, and Settle works through one tree,
 * widths before heights. A rectangle that is not due is skipped with everything below it, so a
 * change has to be flagged the whole way up. While a tree is being settled, Mark and Settle return
 * at once.
 */
namespace Velmora.Engine;

/// <summary>Remembers which trees have changed; an idle screen has none.</summary>
internal sealed class LayoutState
{
    private static readonly RunLocal<LayoutState> Current = new(() => new());

    /// <summary>
    /// Holds topmost rectangles, so many marks within one tree end in one entry.
    /// </summary>
    private readonly HashSet<RectTransform> _changed = [];
    private bool _settling;
    private long _count;

    /// <summary>How many rectangles were ever laid out.</summary>
    public static long Count => Current.Value._count;

    public static void Mark(RectTransform rect)
    {
        if (!EngineHost.IsRunning)
        {
            return;
        }

        var state = Current.Value;
        if (state._settling)
        {
            return; // the groups themselves are at work
        }

        var top = rect;
        for (var above = rect; above is not null; above = above.Parent as RectTransform)
        {
            // The remembered wishes go too, all the way up: SizeOf asks for a width again only
            // when it is null, and a parent's wish may rest on its children's.
            above.Layout.IsChanged = true;
            above.Layout.Width = null;
            above.Layout.Height = null;
            top = above;
        }

        if (rect.SceneObject.IsAttached)
        {
            state._changed.Add(top);
        }
    }

    /// <summary>The screen or a camera has another shape.</summary>
    public static void MarkCanvases()
    {
        foreach (var canvas in Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Canvas>()).Where(canvas => canvas.IsRoot))
        {
            Mark(canvas.Rect);
        }
    }

    public static void Run()
    {
        var state = Current.Value;
        if (state._changed.Count == 0)
        {
            return;
        }

        // An inactive tree leaves the queue unsettled but keeps IsChanged, so a later Settle still
        // finds it due.
        RectTransform[] changed = [.. state._changed.Where(rect => rect.SceneObject.ActiveInTree)];
        state._changed.Clear();
        foreach (var rect in changed)
        {
            Settle(rect);
        }
    }

    public static void Settle(RectTransform rect)
    {
        var state = Current.Value;
        if (state._settling)
        {
            return;
        }

        state._settling = true;
        try
        {
            // Height comes second because SizeOf asks for it at the width the rectangle has by
            // then.
            Fit(rect, Axis.Horizontal);
            Arrange(rect, Axis.Horizontal);
            Fit(rect, Axis.Vertical);
            Arrange(rect, Axis.Vertical);
            Finish(rect);
        }
        finally
        {
            // Left set after an exception, the flag would silence every later Mark and Settle.
            state._settling = false;
        }
    }

    /// <summary>Sizes that follow from their content, the innermost first.</summary>
    private static void Fit(RectTransform rect, Axis axis)
    {
        if (!IsDue(rect))
        {
            return;
        }

        foreach (var child in rect.ActiveChildren)
        {
            if (child is RectTransform below)
            {
                Fit(below, axis);
            }
        }

        foreach (var component in rect.SceneObject.Parts)
        {
            if (component is ILayoutFitter && component.Enabled)
            {
                Guard.Run(rect.SceneObject.Path, () => ((ILayoutFitter)component).Fit(axis));
                // Mark is silent now, so a height remembered from before the fit has to be dropped
                // here.
                rect.Layout.Height = null;
            }
        }
    }

    /// <summary>Places within the groups, from the outside in.</summary>
    private static void Arrange(RectTransform rect, Axis axis)
    {
        if (!IsDue(rect))
        {
            return;
        }

        // Counts once for each axis, so a rectangle due on both adds two in one Settle.
        Current.Value._count++;
        foreach (var component in rect.SceneObject.Parts)
        {
            if (component is ILayoutController && component.Enabled)
            {
                Guard.Run(rect.SceneObject.Path, () => ((ILayoutController)component).Arrange(axis));
            }
        }

        foreach (var child in rect.ActiveChildren)
        {
            if (child is RectTransform below)
            {
                Arrange(below, axis);
            }
        }
    }

    private static void Finish(RectTransform rect)
    {
        if (!IsDue(rect))
        {
            return;
        }

        foreach (var child in rect.ActiveChildren)
        {
            if (child is RectTransform below)
            {
                Finish(below);
            }
        }

        rect.Layout.IsChanged = false;
        rect.Layout.SettledSize = rect.Size;
    }

    /// <summary>
    /// The size check catches what no mark reports, such as a stretched child that grew from 200 to
    /// 300 with its parent.
    /// </summary>
    private static bool IsDue(RectTransform rect) => rect.Layout.IsChanged || rect.Size != rect.Layout.SettledSize;
}
