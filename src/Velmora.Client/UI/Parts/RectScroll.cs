namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A column of cells for any number of items.</summary>
public class RectScroll<TItem, TContext> : ScrollList<TItem, TContext>
    where TContext : class, new()
{
    public void UpdateData(IEnumerable<TItem> items, bool jumpToFirst = false)
    {
        UpdateContents([.. items]);
        if (jumpToFirst)
        {
            JumpTo(0);
        }
    }
}

public static class ScrollLists
{
    /// <summary>A window on a recycling list.</summary>
    public static T List<T>(this Box box, At at, T list)
        where T : Component => box.Add(typeof(T).Name, at, new Image { Colour = Colour.Clear }, new ClipRect()).With(list);

    /// <summary>The factory of a cell: it takes the width of its list.</summary>
    public static T Cell<T>(float height, Func<Box, T> content)
        where T : Component
    {
        Box box = new(SceneObject.Ui(typeof(T).Name));
        At.Across(0, height).Place(box.Rect);
        return box.With(content(box));
    }
}
