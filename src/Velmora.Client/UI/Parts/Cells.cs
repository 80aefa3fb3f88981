namespace Velmora.UI;

using Velmora.Engine;

/// <summary>As many cells as there are things to show.</summary>
public static class Cells
{
    /// <summary>One cell for each item. Cells are made once; those that are left over wait.</summary>
    public static void Fill<TCell, TItem>(this List<TCell> cells, Func<TCell> template, IEnumerable<TItem> items, Action<TCell, TItem> show)
        where TCell : Component
    {
        TItem[] all = [.. items];
        while (cells.Count < all.Length)
        {
            cells.Add(template());
        }

        cells.Show(all, show);
    }

    /// <summary>One cell for each item, as far as there are cells; those that are left over are hidden.</summary>
    public static void Show<TCell, TItem>(this IReadOnlyList<TCell> cells, IReadOnlyList<TItem> items, Action<TCell, TItem> show)
        where TCell : Component
    {
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].SceneObject.SetActive(i < items.Count);
            if (i < items.Count)
            {
                show(cells[i], items[i]);
            }
        }
    }

    /// <summary>Shows so many of the parts, and hides the others.</summary>
    public static void ShowFirst(this IEnumerable<Component> parts, int count) => parts.Select(part => part.SceneObject).ShowFirst(count);

    /// <inheritdoc cref="ShowFirst(IEnumerable{Component}, int)"/>
    public static void ShowFirst(this IEnumerable<SceneObject> parts, int count)
    {
        foreach (var (i, part) in parts.Index())
        {
            part.SetActive(i < count);
        }
    }
}
