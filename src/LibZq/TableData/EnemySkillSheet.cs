/*
 * Reads which skills belong to which monster; rows are keyed by their own id, so a character with
 * several skills takes several lines, and the cells fall back to zero.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The skills of monsters.</summary>
public class EnemySkillSheet() : Sheet<int, EnemySkillSheet.Row>(nameof(EnemySkillSheet))
{
    public class Row : SheetRow<int>
    {
        public int Id;
        public int CharacterId;
        public int SkillId;

        public override int Key => Id;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            CharacterId = ParseInt(fields[1], 0);
            SkillId = ParseInt(fields[2], 0);
        }
    }
}
