/*
 * Reads buffs with their skill, rank and draw ratio, keyed by id. The rank comes before the skill
 * in a line, although the fields are declared the other way round.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The stage buffs that stars and crystals can draw.</summary>
public class CrystalRandomBuffSheet() : Sheet<int, CrystalRandomBuffSheet.Row>(nameof(CrystalRandomBuffSheet))
{
    public class Row : SheetRow<int>
    {
        public int Id;
        public int SkillId;
        public BuffRank Rank;
        public decimal Ratio;

        public enum BuffRank
        {
            SS = 1,
            S = 2,
            A = 3,
            B = 4,
        }

        public override int Key => Id;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            // Enum.Parse takes a name or its number, so "S" and "2" give the same rank.
            Rank = Enum.Parse<BuffRank>(fields[1]);
            SkillId = ParseInt(fields[2]);
            Ratio = ParseDecimal(fields[3]);
        }
    }
}
