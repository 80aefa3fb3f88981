namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Game;
using Velmora.GameData;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>The shipped tables, and with them the pictures of everything that they hold.</summary>
internal static class SampleTables
{
    private static readonly Lazy<GameTables> Known = new(() =>
    {
        GameTables tables = new(GameDataFolder.Find());
        ArtCatalogue.Tell(tables.Items, tables.Get<RuneSheet>(), tables.Get<PetSheet>(), tables.Get<CustomEquipmentCraftIconSheet>());
        return tables;
    });

    public static GameTables All => Known.Value;

    public static void Tell() => _ = Known.Value;

    /// <summary>All that windows and fights ask for.</summary>
    public static void FillIn(TableSheets sheets)
    {
        var get = typeof(GameTables).GetMethod(nameof(GameTables.Get))!;
        foreach (var property in typeof(TableSheets)
            .GetProperties()
            .Where(property => File.Exists(GameDataFolder.Find().TableFile(property.Name))))
        {
            property.SetValue(sheets, get.MakeGenericMethod(property.PropertyType).Invoke(All, null));
        }

        sheets.ItemSheet = All.Items;
    }
}
