namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.UI;

/// <summary>Things of the tables, for samples that show real ones.</summary>
internal static class Goods
{
    private static readonly Lazy<GameTables> Tables = new(() =>
    {
        GameTables tables = new(GameDataFolder.Find());
        ArtCatalogue.Tell(tables.Items, tables.Get<RuneSheet>(), tables.Get<PetSheet>(), tables.Get<CustomEquipmentCraftIconSheet>());
        return tables;
    });

    public static string Icon(int id) => $"UI/Icons/Item/{Row(id).Id}";

    public static int Grade(int id) => Row(id).Grade;

    public static string Name(int id) => L10nManager.Texts.Value.GetValueOrDefault($"ITEM_NAME_{id}", "?");

    public static Sprite Element(int id) => Assets.Load<Sprite>("UI/Icons/ElementalType/" + Row(id).ElementalType switch
    {
        Model.Elemental.ElementalType.Fire => "icon_elemental_fire", Model.Elemental.ElementalType.Water => "icon_elemental_water", Model.Elemental.ElementalType.Land => "icon_elemental_land",
        Model.Elemental.ElementalType.Wind => "icon_elemental_wind", _ => "icon_element_normal",
    })!;

    public static void Put(this ItemCell cell, int id, long count = 0, int level = 0, CellMarks marks = CellMarks.None) => cell.Show(Icon(id), Grade(id), count, level, marks);

    private static ItemSheet.Row Row(int id) => (ItemSheet.Row)Tables.Value.Items[id];
}
