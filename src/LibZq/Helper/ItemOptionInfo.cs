/*
 * Gathers an item's stats, skills and combat points into read-only fields when it is built. The
 * equipment form separates the main stat from the additional ones and works out how many options
 * were merged; the general form lists all nonzero stats with a count of 1 and leaves MainStat at
 * its default.
 */
namespace Velmora.Helper;

using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What a crafted item got on top of its row. Several options on the main stat show as one stat with a count.</summary>
public class ItemOptionInfo
{
    public readonly int OptionCountFromCombination;
    public readonly (StatType type, long baseValue, long totalValue) MainStat;
    public readonly List<(StatType type, long value, int count)> StatOptions;
    public readonly List<(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType refStatType)> SkillOptions;
    public readonly long CP;

    public ItemOptionInfo(Equipment equipment)
    {
        var type = equipment.UniqueStatType;
        var additional = equipment.StatsMap.GetAdditionalStats(ignoreZero: true).ToList();
        var shown = additional.Count + equipment.Skills.Count;
        // Without a recorded count, the visible stats and skills are counted instead, which makes
        // merged 0 below.
        OptionCountFromCombination = equipment.OptionCountFromCombination > 0 ? equipment.OptionCountFromCombination : shown;
        MainStat = (type, equipment.StatsMap.GetBaseStat(type), equipment.StatsMap.GetStat(type));

        // Options on the same stat add up to one entry, so the shortfall is credited to the main
        // stat: 4 options with 2 stats and 1 skill visible leave 1 merged, and the main stat gets
        // a count of 2.
        var merged = Math.Max(0, OptionCountFromCombination - shown);
        StatOptions = additional.ConvertAll(stat => (stat.StatType, stat.AdditionalValue, stat.StatType == type ? merged + 1 : 1));
        SkillOptions = equipment.Skills.ConvertAll(
            skill => (skill.SkillRow, skill.Power, skill.Chance, skill.StatPowerRatio, skill.ReferencedStatType));
        CP = CPHelper.GetCP(equipment);
    }

    public ItemOptionInfo(ItemUsable itemUsable)
    {
        StatOptions = [.. itemUsable.StatsMap.GetStats(ignoreZero: true).Select(stat => (stat.StatType, stat.Value, 1))];
        SkillOptions = [];
        OptionCountFromCombination = StatOptions.Count;
        CP = CPHelper.GetCP(itemUsable);
    }
}
