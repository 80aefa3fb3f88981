/*
 * Raises the level of equipment and with it the unique stat, the additional stats and the skills.
 * LevelUpV1 uses fixed rates without chance, while LevelUp and SetLevel take growth ranges from a
 * cost sheet and share Grow. Grow draws from the given random source in a fixed order, and every
 * node must repeat that order to reach the same state.
 */
namespace Velmora.Model.Item;

using Libzarn.Action;
using Velmora.Extensions;
using Velmora.Model.Skill;
using Velmora.TableData;
using static Velmora.Helper.NumberConversionHelper;

/// <summary>
/// Enhancement, in the three rules that the chain has known. The scales of the constants show in the stats that are stored.
/// </summary>
public partial class Equipment
{
    private const decimal MinimumIncrease = 1.0m;
    private const decimal FixedBaseRate = 0.1m;
    private const decimal OptionMultiplier = 1.3m;

    /// <summary>
    /// A tenth of the base stat, but at least 1: a base of 50 gives 5, a base of 7 gives 1 instead
    /// of 0.7.
    /// </summary>
    public decimal GetIncrementAmountOfEnhancement() =>
        BaseStat * FixedBaseRate is var increase and > MinimumIncrease ? increase : MinimumIncrease;

    public void LevelUpV1()
    {
        Level++;
        StatsMap.AddStatValue(UniqueStatType, GetIncrementAmountOfEnhancement());
        // Options grow only on reaching these three levels, after the base stat has been raised.
        if (Level is 4 or 7 or 10 && GetOptionCount() > 0)
        {
            UpdateOptions();
        }
    }

    /// <summary>A great success takes the best growth without drawing.</summary>
    public void LevelUp(IRandom random, EnhancementCostSheetV2.Row row, bool isGreatSuccess)
    {
        Level++;
        Grow(random, row, isGreatSuccess);
    }

    /// <summary>
    /// Grows once for each level in between: from 2 to 5 it uses the rows of 3, 4 and 5. A target
    /// at or below the current level sets the level and leaves the stats as they are.
    /// </summary>
    public void SetLevel(IRandom random, int targetLevel, EnhancementCostSheetV3 sheet)
    {
        var start = Level;
        Level = targetLevel;
        for (var i = start + 1; i <= targetLevel; i++)
        {
            Grow(random, CostRow(sheet, i), isGreatSuccess: false);
        }
    }

    /// <summary>What the equipment is worth as material of another's enhancement.</summary>
    public long GetRealExp(EquipmentItemSheet itemSheet, EnhancementCostSheetV3 costSheet) =>
        Exp != 0 ? Exp
        : Level != 0 ? CostRow(costSheet, Level).Exp
        : itemSheet.OrderedList!.First(row => row.Id == Id).Exp!.Value;

    private decimal BaseStat => StatsMap.GetBaseStat(UniqueStatType);

    /// <summary>
    /// Plain skills come before buff skills. Grow draws in this order, so changing it changes
    /// results.
    /// </summary>
    private IEnumerable<Skill> OptionSkills => [.. Skills, .. BuffSkills];

    /// <summary>
    /// Throws when no row matches sub type, grade and level.
    /// </summary>
    private EnhancementCostSheetV3.Row CostRow(EnhancementCostSheetV3 sheet, int atLevel) =>
        sheet.OrderedList!.First(row => row.ItemSubType == ItemSubType && row.Grade == Grade && row.Level == atLevel);

    private void UpdateOptions()
    {
        foreach (var stat in StatsMap.GetAdditionalStats())
        {
            StatsMap.SetStatAdditionalValue(stat.StatType, stat.AdditionalValue * OptionMultiplier);
        }

        foreach (var skill in OptionSkills)
        {
            skill.Update(
                SafeDecimalToInt32(skill.Chance * OptionMultiplier),
                SafeDecimalToInt64(skill.Power * OptionMultiplier),
                SafeDecimalToInt32(skill.StatPowerRatio * OptionMultiplier));
        }
    }

    private void Grow(IRandom random, EnhancementGrowthRow growth, bool isGreatSuccess)
    {
        // The base stat takes the first draw. Equipment without options stops after it and uses up
        // no further random numbers.
        StatsMap.AddStatValue(UniqueStatType, Increase(BaseStat, Rate(growth.BaseStatGrowthMin, growth.BaseStatGrowthMax)));
        if (GetOptionCount() == 0)
        {
            return;
        }

        foreach (var stat in StatsMap.GetAdditionalStats())
        {
            var rate = Rate(growth.ExtraStatGrowthMin, growth.ExtraStatGrowthMax);
            stat.AddAdditionalValue(Increase(stat.AdditionalValue, rate));
        }

        foreach (var skill in OptionSkills)
        {
            var chanceRate = Rate(growth.ExtraSkillChanceGrowthMin, growth.ExtraSkillChanceGrowthMax);
            // One draw serves both Power and StatPowerRatio, so the two grow at the same rate; the
            // chance has its own draw before it.
            var damageRate = Rate(growth.ExtraSkillDamageGrowthMin, growth.ExtraSkillDamageGrowthMax);
            skill.Update(
                skill.Chance + SafeDecimalToInt32(Increase(skill.Chance, chanceRate)),
                skill.Power + SafeDecimalToInt64(Increase(skill.Power, damageRate)),
                skill.StatPowerRatio + SafeDecimalToInt32(Increase(skill.StatPowerRatio, damageRate)));
        }

        // The upper bound of Next is exclusive, hence max + 1 to make the maximum reachable.
        decimal Rate(int min, int max) => (isGreatSuccess ? max : random.Next(min, max + 1)).NormalizeFromTenThousandths();

        static decimal Increase(decimal value, decimal rate)
        {
            var increase = value * rate;
            // Lifts small gains to 1: 3 at a rate of 0.15 gives 0.45 and becomes 1, while 40 gives
            // 6 and stays. A gain of 0 stays 0, so a value of 0 does not start to grow.
            return increase is > 0 and <= MinimumIncrease ? MinimumIncrease : increase;
        }
    }
}
