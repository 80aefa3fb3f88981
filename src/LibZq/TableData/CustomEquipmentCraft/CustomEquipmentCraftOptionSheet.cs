/*
 * Reads stat mixes for custom crafts, where the columns from cell 3 on stand for the stat types in
 * turn. A row collects the filled columns as SubStat entries, and TotalOptionRatio adds up their
 * ratios.
 */
namespace Velmora.TableData.CustomEquipmentCraft;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The mixes of stats that a custom craft can roll.</summary>
public class CustomEquipmentCraftOptionSheet() : Sheet<int, CustomEquipmentCraftOptionSheet.Row>(nameof(CustomEquipmentCraftOptionSheet))
{
    public readonly record struct SubStat(StatType StatType, int Ratio);

    public class Row : IdRow
    {
        /// <summary>
        /// Leaves out the lowest enum value. GetValues sorts by number, so a new or renumbered
        /// StatType shifts which column belongs to which stat.
        /// </summary>
        private static readonly StatType[] StatTypes = Enum.GetValues<StatType>()[1..];

        public ItemSubType ItemSubType { get; private set; }

        public int Ratio { get; private set; }

        public List<SubStat> SubStatData { get; } = [];

        public int TotalOptionRatio => SubStatData.Sum(stat => stat.Ratio);

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemSubType = Enum.Parse<ItemSubType>(fields[1]);
            Ratio = ParseInt(fields[2]);
            for (var i = 0; i < StatTypes.Length; i++)
            {
                // Cell 3 belongs to StatTypes[0], cell 4 to StatTypes[1]; a cell that is no number
                // adds no entry.
                if (TryParseInt(fields[i + 3], out var ratio))
                {
                    SubStatData.Add(new SubStat(StatTypes[i], ratio));
                }
            }
        }
    }
}
