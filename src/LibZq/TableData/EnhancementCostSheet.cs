namespace Velmora.TableData;

using System.Globalization;
using System.Numerics;
using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

public class EnhancementCostSheet() : Sheet<int, EnhancementCostSheet.Row>(nameof(EnhancementCostSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public ItemSubType ItemSubType { get; private set; }

        public int Grade { get; private set; }

        /// <summary>The level that the enhancement reaches.</summary>
        public int Level { get; private set; }

        public BigInteger Cost { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            Grade = ParseInt(fields[2]);
            Level = ParseInt(fields[3]);
            Cost = BigInteger.TryParse(fields[4], NumberStyles.Integer, CultureInfo.InvariantCulture, out var cost)
                ? cost
                : throw new ArgumentException(fields[4]);
        }
    }
}

/// <summary>By how much an enhancement makes equipment grow, in ten-thousandths.</summary>
public interface IEnhancementGrowth
{
    int BaseStatGrowthMin { get; }

    int BaseStatGrowthMax { get; }

    int ExtraStatGrowthMin { get; }

    int ExtraStatGrowthMax { get; }

    int ExtraSkillDamageGrowthMin { get; }

    int ExtraSkillDamageGrowthMax { get; }

    int ExtraSkillChanceGrowthMin { get; }

    int ExtraSkillChanceGrowthMax { get; }
}
