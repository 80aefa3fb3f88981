namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// Counts how often a craft gave each stat. The record adds up a stat that came twice, but the window shows a star for each time.
/// </summary>
public static class EquipmentStatOptionHelper
{
    public static List<(StatType Type, long Value, int Count)> GetStatOptions(Equipment? equipment, ItemOptionInfo info)
    {
        var tables = TableSheets.Instance;
        return GetStatOptions(
            equipment, info, tables.EquipmentItemRecipeSheet, tables.EquipmentItemSubRecipeSheetV2, tables.EquipmentItemOptionSheet);
    }

    /// <summary>Without all three tables, the options are given as the piece has them.</summary>
    public static List<(StatType Type, long Value, int Count)> GetStatOptions(
        Equipment? equipment, ItemOptionInfo info, EquipmentItemRecipeSheet? recipes, EquipmentItemSubRecipeSheetV2? subRecipes,
        EquipmentItemOptionSheet? rows)
    {
        var options = info.StatOptions;
        var missing = info.OptionCountFromCombination - info.SkillOptions.Count - options.Sum(option => option.count);
        if (equipment is null or { ByCustomCraft: true } || options.Count == 0 || missing <= 0
            || recipes is null || subRecipes is null || rows is null
            || !TryGetDuplicatableStatType(equipment.Id, options, missing, recipes, subRecipes, rows, out var only))
        {
            return options;
        }

        return options.ConvertAll(option => (option.type, option.value, option.count + (option.type == only ? missing : 0)));
    }

    /// <summary>
    /// Finds the one stat that some recipe for the equipment can give so many times more than once, beside all other stats that the piece
    /// has. False when there is none, or several.
    /// </summary>
    public static bool TryGetDuplicatableStatType(
        int equipmentId, IEnumerable<(StatType Type, long Value, int Count)> statOptions, int missingCount,
        EquipmentItemRecipeSheet recipes, EquipmentItemSubRecipeSheetV2 subRecipes, EquipmentItemOptionSheet rows,
        out StatType duplicatableStatType)
    {
        StatType[] has = [.. statOptions.Select(option => option.Type)];
        StatType[] found =
        [
            .. recipes.Values.Where(recipe => recipe.ResultEquipmentId == equipmentId)
                .SelectMany(recipe => recipe.SubRecipeIds ?? []).Distinct()
                .Select(id => subRecipes.TryGetValue(id, out var subRecipe) ? subRecipe.Options : [])
                .Select(options => options
                    .Select(option => rows.TryGetValue(option.Id, out var row) ? row.StatType : StatType.NONE)
                    .Where(type => type != StatType.NONE).ToLookup(type => type))
                .Where(stats => has.All(stats.Contains))
                .SelectMany(stats => has.Where(type => stats[type].Count() - 1 >= missingCount))
                .Distinct(),
        ];
        duplicatableStatType = found is [var only] ? only : StatType.NONE;
        return found.Length == 1;
    }
}
