/*
 * Reads the options of crafted equipment, each with ranges for a stat, a skill's damage and
 * chance, and a damage ratio based on another stat. One row type serves both stats and skills: the
 * cells that an option does not use fall back to zero or to StatType.NONE.
 */
namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>What a crafted piece of equipment may get on top: a stat or a skill.</summary>
public class EquipmentItemOptionSheet() : Sheet<int, EquipmentItemOptionSheet.Row>(nameof(EquipmentItemOptionSheet))
{
    public class Row : IdRow
    {
        public StatType StatType { get; private set; }

        public long StatMin { get; private set; }

        public long StatMax { get; private set; }

        public int SkillId { get; private set; }

        public long SkillDamageMin { get; private set; }

        public long SkillDamageMax { get; private set; }

        public int SkillChanceMin { get; private set; }

        public int SkillChanceMax { get; private set; }

        public int StatDamageRatioMin { get; private set; }

        public int StatDamageRatioMax { get; private set; }

        public StatType ReferencedStatType { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StatType = ParseStatType(fields[1]);
            StatMin = ParseLong(fields[2], 0);
            StatMax = ParseLong(fields[3], 0);
            SkillId = ParseInt(fields[4], 0);
            SkillDamageMin = ParseLong(fields[5], 0);
            SkillDamageMax = ParseLong(fields[6], 0);
            SkillChanceMin = ParseInt(fields[7], 0);
            SkillChanceMax = ParseInt(fields[8], 0);
            // The last three cells are optional as a block. A line of nine cells leaves both
            // ratios at zero and the referenced stat at the enum's default, while a longer line
            // needs all twelve cells.
            if (fields.Count > 9)
            {
                StatDamageRatioMin = ParseInt(fields[9], 0);
                StatDamageRatioMax = ParseInt(fields[10], 0);
                ReferencedStatType = ParseStatType(fields[11]);
            }
        }

        /// <summary>
        /// An empty cell would make Enum.Parse throw, so it becomes NONE first; other text must
        /// still be a valid stat type.
        /// </summary>
        private static StatType ParseStatType(string cell) => cell.Length == 0 ? StatType.NONE : Enum.Parse<StatType>(cell);
    }
}
