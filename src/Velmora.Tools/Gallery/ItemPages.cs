namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Tools.Worlds;
using Velmora.UI;

/// <summary>Every item of the tables in its cell, a sheet for each hundred or so.</summary>
internal static class ItemPages
{
    private const int Columns = 16, Rows = 9;

    public static IEnumerable<Page> All
    {
        get
        {
            var tables = ShippedTables.All;
            var items = tables.ItemSheet.Values.Select(row => (Icon: $"UI/Icons/Item/{row.Id}", row.Grade))
                .Concat(tables.CustomEquipmentCraftIconSheet.Values.Select(row => ($"UI/Icons/Item/{row.IconId}", 5)))
                .Concat(tables.RuneSheet.Values.Select(row => ($"UI/Icons/FungibleAssetValue/{row.Ticker}", 6)))
                .Concat(tables.PetSheet.Values.Select(row => ($"UI/Icons/FungibleAssetValue/{row.SoulStoneTicker}", row.Grade)))
                .Concat(IconPictures.RoundNames.Select(name => (name, 0)));
            return items.Chunk(Columns * Rows).Select((some, i) => new Page(
                $"items-{i + 1}", () => Stage.Draw(page => Build(page, some))));
        }
    }

    private static void Build(Box page, (string Icon, int Grade)[] items)
    {
        var grid = page.Grid(At.Fill(18, 10, 18, 10), 62, 62, 7);
        foreach (var (icon, grade) in items)
        {
            if (grade > 0)
            {
                grid.Cell(At.Size(62, 62)).Show(icon, grade);
            }
            else
            {
                grid.Image(At.Size(62, 62), icon);
            }
        }
    }
}
