namespace Velmora.UI;

using Velmora.Engine;

public static class Cells
{
    /// <summary>One cell for each item. Cells are made once; those that are left over wait.</summary>
    public static void Fill<TCell, TItem>(this List<TCell> cells, Func<TCell> template, IEnumerable<TItem> items, Action<TCell, TItem> show)
        where TCell : Component
    {
        var count = 0;
        foreach (var item in items)
        {
            if (count == cells.Count)
            {
                cells.Add(template());
            }

            var cell = cells[count++];
            cell.SceneObject.SetActive(true);
            show(cell, item);
        }

        foreach (var cell in cells.Skip(count))
        {
            cell.SceneObject.SetActive(false);
        }
    }
}
