namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The skills of monsters.</summary>
public class EnemySkillSheet() : Sheet<int, EnemySkillSheet.Row>(nameof(EnemySkillSheet))
{
    public class Row : SheetRow<int>
    {
        public int id;
        public int characterId;
        public int skillId;

        public override int Key => id;

        public override void Set(IReadOnlyList<string> fields)
        {
            id = ParseInt(fields[0], 0);
            characterId = ParseInt(fields[1], 0);
            skillId = ParseInt(fields[2], 0);
        }
    }
}
