/*
 * Lets a reader see, for eleven stats, which whole-number part is the owner's base and which was
 * added, either by a named property or as a sequence over stat types.
 */
namespace Velmora.Model.Stat;

public interface IBaseAndAdditionalStats
{
    long BaseHP { get; }

    long BaseATK { get; }

    long BaseDEF { get; }

    long BaseCRI { get; }

    long BaseHIT { get; }

    long BaseSPD { get; }

    long BaseDRV { get; }

    long BaseDRR { get; }

    long BaseCDMG { get; }

    long BaseArmorPenetration { get; }

    long BaseThorn { get; }

    long AdditionalHP { get; }

    long AdditionalATK { get; }

    long AdditionalDEF { get; }

    long AdditionalCRI { get; }

    long AdditionalHIT { get; }

    long AdditionalSPD { get; }

    long AdditionalDRV { get; }

    long AdditionalDRR { get; }

    long AdditionalCDMG { get; }

    long AdditionalArmorPenetration { get; }

    long AdditionalThorn { get; }

    /// <summary>
    /// Stats of zero are listed unless the caller passes true, so a plain call can return entries
    /// with nothing in them.
    /// </summary>
    IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false);

    IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false);

    IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false);
}
