namespace Velmora.Lookup;

using Velmora.Battle;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What friendship with the smith makes possible.</summary>
public static class CustomCrafts
{
    /// <summary>The last step that the friendship has reached.</summary>
    public static CustomEquipmentCraftRelationshipSheet.Row? GetRelationshipRow(long relationship) =>
        TableSheets.Instance.CustomEquipmentCraftRelationshipSheet.Values.LastOrDefault(row => row.Relationship <= relationship);

    /// <summary>The grade of the pieces that the smith makes at such a friendship; their looks have none.</summary>
    public static int GetGrade(ItemSubType kind, long relationship) =>
        GetRelationshipRow(relationship) is { } step ? TableSheets.Instance.EquipmentItemSheet[step.GetItemId(kind)].Grade : 1;

    /// <summary>The least and the most power of a whole piece: its main stat, the extras and the skill that each of them has.</summary>
    public static (long Least, long Most) GetPower(ItemSubType kind, CustomEquipmentCraftRelationshipSheet.Row step)
    {
        var tables = TableSheets.Instance;
        var main = tables.EquipmentItemSheet[step.GetItemId(kind)].Stat;
        var ways = tables.CustomEquipmentCraftOptionSheet.Values.Where(row => row.ItemSubType == kind).ToArray();
        return (Whole(ways.Min(way => Extras(way, step.CpGroups.Min(group => group.MinCp)))),
            Whole(ways.Max(way => Extras(way, step.CpGroups.Max(group => group.MaxCp)))));

        long Whole(decimal extras) => CPHelper.DecimalToLong(
            (CPHelper.GetStatCP(main.StatType, main.BaseValue, 1) + extras) * CPHelper.GetSkillsMultiplier(1));
    }

    /// <summary>Extras are dealt out by the hero's level, but a piece counts as if a hero of level 1 wore it.</summary>
    private static decimal Extras(CustomEquipmentCraftOptionSheet.Row way, decimal power) => way.SubStatData.Sum(stat => CPHelper.GetStatCP(
        stat.StatType,
        Math.Truncate(CPHelper.ConvertCpToStat(
            stat.StatType, power * stat.Ratio / way.TotalOptionRatio, States.Instance.CurrentAvatarState?.Level ?? 1)),
        1));
}
