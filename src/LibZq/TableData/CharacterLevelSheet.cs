/*
 * Turns a total of experience into a level by walking the rows until one ends above the total.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class CharacterLevelSheet() : Sheet<int, CharacterLevelSheet.Row>(nameof(CharacterLevelSheet))
{
    /// <summary>The level that a total of experience makes, 0 beyond the last one.</summary>
    public int GetLevel(long exp) => TryGetLevel(exp, out var level) ? level : 0;

    /// <summary>
    /// Rows must come in ascending order, since only the end of each level is tested. If level 1
    /// starts at 0 and needs 300, 299 gives level 1 and 300 moves on to the next row. False means
    /// that the total lies beyond the last row.
    /// </summary>
    public bool TryGetLevel(long exp, out int level)
    {
        foreach (var row in this)
        {
            if (exp < row.Exp + row.ExpNeed)
            {
                level = row.Level;
                return true;
            }
        }

        level = 0;
        return false;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => Level;

        public int Level { get; private set; }

        /// <summary>The total at which the level begins.</summary>
        public long Exp { get; private set; }

        public long ExpNeed { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0], 0);
            Exp = ParseLong(fields[1], 0);
            ExpNeed = ParseLong(fields[2], 0);
        }
    }
}
