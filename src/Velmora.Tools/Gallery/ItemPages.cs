namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.GameData;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.UI;

/// <summary>Every item of the tables in its cell, a sheet for each hundred or so.</summary>
internal static class ItemPages
{
    private const int Columns = 16, Rows = 9;

    public static IEnumerable<Page> All
    {
        get
        {
            GameTables tables = new(GameDataFolder.Find());
            var items = tables.Items.Values.OfType<ItemSheet.Row>().Select(row => (Icon: $"UI/Icons/Item/{row.Id}", row.Grade))
                .Concat(tables.Get<CustomEquipmentCraftIconSheet>().Values.Select(row => ($"UI/Icons/Item/{row.IconId}", 5)))
                .Concat(tables.Get<RuneSheet>().Values.Select(row => ($"UI/Icons/FungibleAssetValue/{row.Ticker}", 6)))
                .Concat(tables.Get<PetSheet>().Values.Select(row => ($"UI/Icons/FungibleAssetValue/{row.SoulStoneTicker}", row.Grade)))
                .Concat(IconPictures.RoundNames.Select(name => (name, 0)));
            return items.Chunk(Columns * Rows).Select((some, i) => new Page($"items-{i + 1}", () =>
            {
                ArtCatalogue.Tell(
                    tables.Items, tables.Get<RuneSheet>(), tables.Get<PetSheet>(), tables.Get<CustomEquipmentCraftIconSheet>());
                return Stage.Draw(page => Build(page, some));
            }));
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
