/*
 * Adds read-only properties that forward to the stat getters, for each StatType from HP to Thorn.
 * Totals are offered on any IStats; base and additional parts need IBaseAndAdditionalStats, so
 * StatMap and StatsMap have all three sets while Stats has only the totals. Nothing is cached, so
 * each read asks the object again and sees its present value.
 */
namespace Velmora.Model.Stat;

/// <summary>Every stat by its own name: <c>stats.HP</c>, <c>stats.BaseHP</c>, <c>stats.AdditionalHP</c>.</summary>
public static class StatsExtensions
{
    /// <summary>
    /// Members of an extension block are called as if declared on the receiver, with this namespace
    /// in scope. These all go through GetStatAsLong, so they give whole numbers.
    /// </summary>
    extension(IStats stats)
    {
        public long HP => stats.GetStatAsLong(StatType.HP);

        public long ATK => stats.GetStatAsLong(StatType.ATK);

        public long DEF => stats.GetStatAsLong(StatType.DEF);

        // For CRI, HIT and SPD, which Stats computes as decimals, GetStat gives the exact amount
        // and this its long form.
        public long CRI => stats.GetStatAsLong(StatType.CRI);

        public long HIT => stats.GetStatAsLong(StatType.HIT);

        public long SPD => stats.GetStatAsLong(StatType.SPD);

        public long DRV => stats.GetStatAsLong(StatType.DRV);

        public long DRR => stats.GetStatAsLong(StatType.DRR);

        public long CDMG => stats.GetStatAsLong(StatType.CDMG);

        public long ArmorPenetration => stats.GetStatAsLong(StatType.ArmorPenetration);

        public long Thorn => stats.GetStatAsLong(StatType.Thorn);
    }

    /// <summary>
    /// On a StatMap, a stat that has no entry yet reads as 0 here and none is made.
    /// </summary>
    extension(IBaseAndAdditionalStats stats)
    {
        public long BaseHP => stats.GetBaseStat(StatType.HP);

        public long BaseATK => stats.GetBaseStat(StatType.ATK);

        public long BaseDEF => stats.GetBaseStat(StatType.DEF);

        public long BaseCRI => stats.GetBaseStat(StatType.CRI);

        public long BaseHIT => stats.GetBaseStat(StatType.HIT);

        public long BaseSPD => stats.GetBaseStat(StatType.SPD);

        public long BaseDRV => stats.GetBaseStat(StatType.DRV);

        public long BaseDRR => stats.GetBaseStat(StatType.DRR);

        public long BaseCDMG => stats.GetBaseStat(StatType.CDMG);

        public long BaseArmorPenetration => stats.GetBaseStat(StatType.ArmorPenetration);

        public long BaseThorn => stats.GetBaseStat(StatType.Thorn);

        public long AdditionalHP => stats.GetAdditionalStat(StatType.HP);

        public long AdditionalATK => stats.GetAdditionalStat(StatType.ATK);

        public long AdditionalDEF => stats.GetAdditionalStat(StatType.DEF);

        public long AdditionalCRI => stats.GetAdditionalStat(StatType.CRI);

        public long AdditionalHIT => stats.GetAdditionalStat(StatType.HIT);

        public long AdditionalSPD => stats.GetAdditionalStat(StatType.SPD);

        public long AdditionalDRV => stats.GetAdditionalStat(StatType.DRV);

        public long AdditionalDRR => stats.GetAdditionalStat(StatType.DRR);

        public long AdditionalCDMG => stats.GetAdditionalStat(StatType.CDMG);

        public long AdditionalArmorPenetration => stats.GetAdditionalStat(StatType.ArmorPenetration);

        public long AdditionalThorn => stats.GetAdditionalStat(StatType.Thorn);
    }
}
