/*
 * Reads the cost of enhancing equipment by subtype, grade and level, and provides a shared base
 * for rows that also carry growth ranges. EnhancementCostSheet.Row takes cells 0 to 4.
 * EnhancementGrowthRow adds eight growth values, but does not read them on its own: a derived row
 * calls SetGrowth from its Set with the cell where its growth block begins.
 */
namespace Velmora.TableData;

using System.Numerics;
using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

public class EnhancementCostSheet() : Sheet<int, EnhancementCostSheet.Row>(nameof(EnhancementCostSheet))
{
    public class Row : IdRow
    {
        public ItemSubType ItemSubType { get; private set; }

        public int Grade { get; private set; }

        /// <summary>The level that the enhancement reaches.</summary>
        public int Level { get; private set; }

        /// <summary>
        /// A BigInteger, so the cost is not bound to the range of a long.
        /// </summary>
        public BigInteger Cost { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            Grade = ParseInt(fields[2]);
            Level = ParseInt(fields[3]);
            Cost = ParseBigInteger(fields[4]);
        }
    }
}

/// <summary>Also says by how much an enhancement makes equipment grow, in ten-thousandths.</summary>
public abstract class EnhancementGrowthRow : EnhancementCostSheet.Row
{
    public int BaseStatGrowthMin { get; private set; }

    public int BaseStatGrowthMax { get; private set; }

    public int ExtraStatGrowthMin { get; private set; }

    public int ExtraStatGrowthMax { get; private set; }

    public int ExtraSkillDamageGrowthMin { get; private set; }

    public int ExtraSkillDamageGrowthMax { get; private set; }

    public int ExtraSkillChanceGrowthMin { get; private set; }

    public int ExtraSkillChanceGrowthMax { get; private set; }

    /// <summary>
    /// Reads eight cells in a row as four pairs of minimum and maximum, with zero as the fallback.
    /// With start 7 it takes cells 7 to 14, with start 11 cells 11 to 18. The order here has to
    /// match the columns of each table that uses it.
    /// </summary>
    protected void SetGrowth(IReadOnlyList<string> fields, int start)
    {
        BaseStatGrowthMin = ParseInt(fields[start], 0);
        BaseStatGrowthMax = ParseInt(fields[start + 1], 0);
        ExtraStatGrowthMin = ParseInt(fields[start + 2], 0);
        ExtraStatGrowthMax = ParseInt(fields[start + 3], 0);
        ExtraSkillDamageGrowthMin = ParseInt(fields[start + 4], 0);
        ExtraSkillDamageGrowthMax = ParseInt(fields[start + 5], 0);
        ExtraSkillChanceGrowthMin = ParseInt(fields[start + 6], 0);
        ExtraSkillChanceGrowthMax = ParseInt(fields[start + 7], 0);
    }
}
