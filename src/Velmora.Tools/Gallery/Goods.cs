namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.UI;

/// <summary>Things of the tables, for samples that show real ones.</summary>
internal static class Goods
{
    public const string Items = "UI/Icons/Item/", Currencies = "UI/Icons/FungibleAssetValue/";

    public static string Icon(int id) => Items + id;

    public static int Grade(int id) => Row(id).Grade;

    public static string Name(int id) => L10nManager.Texts.GetValueOrDefault($"ITEM_NAME_{id}", "?");

    public static void Put(this ItemCell cell, int id, long count = 0, int level = 0, CellMarks marks = CellMarks.None) =>
        cell.Show(Icon(id), Grade(id), count, level, marks);

    public static void Show(this ItemCell cell, Reward item, int level = 0, CellMarks marks = CellMarks.None) =>
        cell.Show(item.Icon, item.Grade, item.Count, level, marks);

    public static Reward Some(int id, long count = 0) => new(Icon(id), Grade(id), count);

    public static Reward Rune(int id) => new(Currencies + SampleTables.All.Get<RuneSheet>()[id].Ticker, (id % 5) + 3);

    public static ItemSheet.Row Row(int id) => (ItemSheet.Row)SampleTables.All.Items[id];
}
