/*
 * Holds the base stats of a character and their growth per level, and turns them into a StatsMap
 * for a given level. Row.Set fills a row from 17 cells in fixed order, and ToStats then computes
 * six stats from it. Growth is linear and uses decimal throughout. Size, element, range and speed
 * of running stay on the row and do not enter the map.
 */
namespace Velmora.TableData;

using Velmora.Model;
using Velmora.Model.Elemental;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>Characters of players and monsters: stats at level 1 and what each further level adds.</summary>
public class CharacterSheet() : Sheet<int, CharacterSheet.Row>(nameof(CharacterSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public SizeType SizeType { get; private set; }

        public ElementalType ElementalType { get; private set; }

        public decimal HP { get; private set; }

        public decimal ATK { get; private set; }

        public decimal DEF { get; private set; }

        public decimal CRI { get; private set; }

        public decimal HIT { get; private set; }

        public decimal SPD { get; private set; }

        public decimal LvHP { get; private set; }

        public decimal LvATK { get; private set; }

        public decimal LvDEF { get; private set; }

        public decimal LvCRI { get; private set; }

        public decimal LvHIT { get; private set; }

        public decimal LvSPD { get; private set; }

        public float AttackRange { get; private set; }

        public float RunSpeed { get; private set; }

        /// <summary>
        /// The id and the size must be readable, as they have no fallback; the other cells have
        /// one.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            Id = int.Parse(fields[0], System.Globalization.CultureInfo.InvariantCulture);
            SizeType = Enum.Parse<SizeType>(fields[1]);
            // An element that cannot be parsed becomes Normal instead of stopping the load.
            ElementalType = Enum.TryParse<ElementalType>(fields[2], out var elementalType) ? elementalType : ElementalType.Normal;
            HP = ParseDecimal(fields[3], 0);
            ATK = ParseDecimal(fields[4], 0);
            DEF = ParseDecimal(fields[5], 0);
            CRI = ParseDecimal(fields[6], 0);
            HIT = ParseDecimal(fields[7], 0);
            SPD = ParseDecimal(fields[8], 0);
            LvHP = ParseDecimal(fields[9], 0);
            LvATK = ParseDecimal(fields[10], 0);
            LvDEF = ParseDecimal(fields[11], 0);
            LvCRI = ParseDecimal(fields[12], 0);
            LvHIT = ParseDecimal(fields[13], 0);
            LvSPD = ParseDecimal(fields[14], 0);
            // Range and running speed fall back to 1, unlike the stats, which fall back to 0.
            AttackRange = TryParseFloat(fields[15], out var attackRange) ? attackRange : 1;
            RunSpeed = TryParseFloat(fields[16], out var runSpeed) ? runSpeed : 1;
        }
    }
}

public static class CharacterSheetExtension
{
    /// <summary>
    /// Builds a new map on each call, so changing the result does not touch the row that the sheet
    /// shares.
    /// </summary>
    public static StatsMap ToStats(this CharacterSheet.Row row, int level)
    {
        // The base stats already stand for level 1, so growth counts one step less: HP 100 with
        // LvHP 10 gives 100 + 10 * 4 = 140 at level 5. Level 0 or below counts as level 1 instead
        // of taking growth away.
        var steps = Math.Max(level - 1, 0);
        var stats = new StatsMap();
        stats.AddStatValue(StatType.HP, row.HP + (row.LvHP * steps));
        stats.AddStatValue(StatType.ATK, row.ATK + (row.LvATK * steps));
        stats.AddStatValue(StatType.DEF, row.DEF + (row.LvDEF * steps));
        stats.AddStatValue(StatType.CRI, row.CRI + (row.LvCRI * steps));
        stats.AddStatValue(StatType.HIT, row.HIT + (row.LvHIT * steps));
        stats.AddStatValue(StatType.SPD, row.SPD + (row.LvSPD * steps));
        return stats;
    }
}
