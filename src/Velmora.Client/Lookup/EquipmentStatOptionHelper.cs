namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Stat;

/// <summary>
/// Counts how often a craft gave each stat. The record adds up a stat that came twice, but the window shows a star for each time.
/// </summary>
public static class EquipmentStatOptionHelper
{
    public static List<(StatType Type, long Value, int Count)> GetStatOptions(Equipment? equipment, ItemOptionInfo info)
    {
        var options = info.StatOptions;
        var missing = info.OptionCountFromCombination - info.SkillOptions.Count - options.Sum(option => option.count);
        if (equipment is null or { ByCustomCraft: true } || options.Count == 0 || missing <= 0
            || DuplicatableStats(equipment.Id, [.. options.Select(option => option.type)], missing) is not [var only])
        {
            return options;
        }

        return options.ConvertAll(option => (option.type, option.value, option.count + (option.type == only ? missing : 0)));
    }

    /// <summary>
    /// The stats that some recipe for the equipment can give so many times more than once, beside all other stats that the piece has.
    /// </summary>
    private static StatType[] DuplicatableStats(int equipmentId, StatType[] has, int missing)
    {
        var tables = TableSheets.Instance;
        return
        [
            .. tables.EquipmentItemRecipeSheet.Values.Where(recipe => recipe.ResultEquipmentId == equipmentId)
                .SelectMany(recipe => recipe.SubRecipeIds ?? []).Distinct()
                .Select(id => tables.EquipmentItemSubRecipeSheetV2.TryGetValue(id, out var subRecipe) ? subRecipe.Options : [])
                .Select(options => options
                    .Select(option => tables.EquipmentItemOptionSheet.TryGetValue(option.Id, out var row) ? row.StatType : StatType.NONE)
                    .Where(type => type != StatType.NONE).ToLookup(type => type))
                .Where(stats => has.All(stats.Contains))
                .SelectMany(stats => has.Where(type => stats[type].Count() - 1 >= missing))
                .Distinct(),
        ];
    }
}
