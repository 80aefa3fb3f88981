namespace Velmora.Tools.Gallery;

using Velmora.TableData;
using Velmora.UI;

/// <summary>Things of the tables, as cells show them.</summary>
internal static class SampleItems
{
    public static Reward Some(int id, long count = 0) => new($"UI/Icons/Item/{id}", SampleTables.All.Items[id].Grade, count);

    public static Reward Rune(int id) => new($"UI/Icons/FungibleAssetValue/{SampleTables.All.Get<RuneSheet>()[id].Ticker}", (id % 5) + 3);

    public static void Show(this ItemCell cell, Reward item, int level = 0, CellMarks marks = CellMarks.None) => cell.Show(item.Icon, item.Grade, item.Count, level, marks);
}
