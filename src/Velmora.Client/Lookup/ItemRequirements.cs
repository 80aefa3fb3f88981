namespace Velmora.Lookup;

using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;

/// <summary>Who may use what.</summary>
public static class ItemRequirements
{
    /// <summary>The level from which the thing can be used; 0 when the table does not know it, or no hero is chosen.</summary>
    public static int GetItemRequirementLevel(this ItemBase item)
    {
        var tables = TableSheets.Instance;
        return States.Instance.CurrentAvatarState is null ? 0 : LevelOf(
            item.Id, item.ItemSubType,
            item is Equipment equipment && equipment.IsMadeWithVeduruveredRecipe(
                tables.EquipmentItemRecipeSheet, tables.EquipmentItemSubRecipeSheetV2, tables.EquipmentItemOptionSheet));
    }

    /// <summary>
    /// The level that the table asks for, or the one that opens the first place for such things, if that is higher; 0 when the table does
    /// not know the thing.
    /// </summary>
    public static int LevelOf(int itemId, ItemSubType type, bool ofDaruz = false) =>
        TableSheets.Instance.ItemRequirementSheet.TryGetValue(itemId, out var row)
            ? Math.Max(ofDaruz ? row.DaruzLevel : row.Level, States.Instance.GameConfigState?.GetSlotLevel(type) ?? 0)
            : 0;

    public static bool IsUsableItem(this ItemBase? item) => item is not null && item.IsInTables()
        && States.Instance.CurrentAvatarState is { } avatar && avatar.Level >= item.GetItemRequirementLevel();

    /// <summary>
    /// False for a thing to wear or eat whose kind was taken out of the tables: the chain refuses each fight to which it is brought.
    /// </summary>
    public static bool IsInTables(this ItemBase item) => item is Material || TableSheets.Instance.ItemRequirementSheet.ContainsKey(item.Id);

    /// <summary>The level that something asks for, for texts on paper: red while the hero is below it.</summary>
    public static string LevelText(int level) => States.Instance.CurrentAvatarState?.Level < level
        ? Numbers.Level(level).In(Look.PaperDenial.Letters.Fill)
        : Numbers.Level(level);

    /// <summary>Whether the chain would accept these things in a battle; if not, the log says why.</summary>
    public static bool CanBattle(IReadOnlyCollection<Equipment> equipments, IReadOnlyCollection<Costume> costumes, IEnumerable<int> foodIds)
    {
        var tables = TableSheets.Instance;
        var avatar = States.Instance.CurrentAvatarState!;
        try
        {
            avatar.ValidateItemRequirement(
                [.. costumes.Select(costume => costume.Id), .. foodIds],
                [.. equipments],
                tables.ItemRequirementSheet,
                tables.EquipmentItemRecipeSheet,
                tables.EquipmentItemSubRecipeSheetV2,
                tables.EquipmentItemOptionSheet,
                avatar.Address.ToHex());
            return true;
        }
        catch (Exception e)
        {
            QmDebug.LogError($"Check the player is equipped with the valid equipment.\nException: {e}");
            return false;
        }
    }
}
