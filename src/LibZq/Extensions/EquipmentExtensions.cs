/*
 * Finds the level that a piece of equipment requires, which depends on the recipe it was made by.
 * GetRequirementLevel asks IsMadeWithVeduruveredRecipe to choose between two columns of the
 * requirement row. That method tries the cheap and certain signs first, then compares the main
 * stat with the recipe's minimum values, and last falls back on the fixed rules per item id in
 * IsMadeWithSpecificVeduruveredRecipe.
 */
namespace Velmora.Extensions;

using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// Whether equipment was made by the recipe of the special world, and so needs another level. Equipment that does not
/// know it by itself is told by its options.
/// </summary>
public static class EquipmentExtensions
{
    /// <summary>More of a stat than any other recipe gives; without a limit the stat alone tells.</summary>
    private static readonly Dictionary<int, (StatType Type, long Limit)[]> TellingStats = new()
    {
        [10211000] = [(StatType.SPD, long.MinValue)],
        [10321000] = [(StatType.CRI, long.MinValue), (StatType.ATK, long.MinValue)],
        [10411000] = [(StatType.ATK, long.MinValue)],
        [10510000] = [(StatType.HIT, long.MinValue)],
        [10513000] = [(StatType.HP, 2656)],
        [10514000] = [(StatType.SPD, 1502)],
        [10520000] = [(StatType.HIT, 347)],
        [10521000] = [(StatType.ATK, 96)],
        [10523000] = [(StatType.HP, 7372)],
        [10524000] = [(StatType.SPD, 2661)],
        [10530000] = [(StatType.HIT, 954)],
        [10531000] = [(StatType.ATK, 259)],
        [10533000] = [(StatType.HP, 15131)],
        [10534000] = [(StatType.SPD, 3800)],
    };

    public static int GetRequirementLevel(
        this Equipment equipment,
        ItemRequirementSheet requirementSheet,
        EquipmentItemRecipeSheet recipeSheet,
        EquipmentItemSubRecipeSheetV2 subRecipeSheet,
        EquipmentItemOptionSheet itemOptionSheet)
    {
        // Equipment without a requirement row is an error, not equipment without a requirement.
        if (!requirementSheet.TryGetValue(equipment.Id, out var row))
        {
            throw new SheetRowNotFoundException(nameof(ItemRequirementSheet), equipment.Id);
        }

        return equipment.IsMadeWithVeduruveredRecipe(recipeSheet, subRecipeSheet, itemOptionSheet) ? row.DaruzLevel : row.Level;
    }

    public static bool IsMadeWithVeduruveredRecipe(
        this Equipment equipment,
        EquipmentItemRecipeSheet recipeSheet,
        EquipmentItemSubRecipeSheetV2 subRecipeSheet,
        EquipmentItemOptionSheet itemOptionSheet)
    {
        // Must stay first: equipment of another element is turned down even if its flag is set.
        if (equipment.ElementalType is not ElementalType.Fire)
        {
            return false;
        }

        if (equipment.MadeWithVeduruveredRecipe)
        {
            return true;
        }

        // Only the third sub-recipe is of interest. Without a recipe for this item, or with fewer
        // than three sub-recipes, the answer is no.
        if (recipeSheet.OrderedList!.FirstOrDefault(row =>
            row.ResultEquipmentId == equipment.Id) is not { SubRecipeIds: [_, _, var id, ..] })
        {
            return false;
        }

        if (!subRecipeSheet.TryGetValue(id, out var subRecipe))
        {
            throw new SheetRowNotFoundException(nameof(EquipmentItemSubRecipeSheetV2), id);
        }

        // Only false ends the check; a true value alone does not prove that this piece was made by
        // that sub-recipe, so its stats are still compared.
        if (subRecipe.IsVeduruveredSubRecipe is false)
        {
            return false;
        }

        var mainType = equipment.UniqueStatType;
        // ToArray forces every option to be looked up, so a missing option row throws here, even
        // for an option of another stat.
        var options = subRecipe.Options.Select(option => RowOf(option.Id)).Where(row => row.StatType == mainType).ToArray();
        var info = new ItemOptionInfo(equipment);
        // Without a matching stat, Find gives a default whose count of 0 fails the test below.
        var (_, value, count) = info.StatOptions.Find(stat => stat.type == mainType);
        // The value must reach the summed minimums of as many options as were applied: with count
        // 2 and minimums 10 and 15, 25 passes and 24 goes on to the rules per item. The length
        // check keeps Take from comparing against fewer options than were counted.
        return (count is 1 or 2 && options.Length >= count && value >= options.Take(count).Sum(row => row.StatMin))
            || equipment.IsMadeWithSpecificVeduruveredRecipe(info, maybeOld: options.Length > 0);

        EquipmentItemOptionSheet.Row RowOf(int optionId) => itemOptionSheet.TryGetValue(optionId, out var row)
            ? row
            : throw new SheetRowNotFoundException(nameof(EquipmentItemOptionSheet), optionId);
    }

    /// <summary>
    /// Decides by item id alone which stat or skill tells; maybeOld says that the sub-recipe has an
    /// option for the main stat.
    /// </summary>
    public static bool IsMadeWithSpecificVeduruveredRecipe(this Equipment equipment, ItemOptionInfo itemOptionInfo, bool maybeOld)
    {
        var skills = itemOptionInfo.SkillOptions;
        // The order of the 10511000 cases matters: DEF settles it when maybeOld is set, otherwise
        // ATK is compared if present, and the skill is asked only when there is no ATK. Limits are
        // exclusive, so ATK 178 fails and 179 passes. For ids in the table one telling stat is
        // enough, and an id without an entry gives false.
        return equipment.Id switch
        {
            10111000 => skills.Exists(skill => skill.skillRow.Id is 110001 or 110005),
            10511000 when maybeOld && Has(StatType.DEF) => true,
            10511000 when Has(StatType.ATK) => Sum(StatType.ATK) > 178,
            10511000 => skills.Find(skill => skill.skillRow.Id == 110005).power > 5079,
            _ => TellingStats.TryGetValue(equipment.Id, out var stats)
                && stats.Any(stat => Has(stat.Type) && Sum(stat.Type) > stat.Limit),
        };

        bool Has(StatType type) => itemOptionInfo.StatOptions.Exists(stat => stat.type == type);

        // Adds up all options of the type, since the same stat can occur more than once.
        long Sum(StatType type) => itemOptionInfo.StatOptions.Where(stat => stat.type == type).Sum(stat => stat.value);
    }
}
