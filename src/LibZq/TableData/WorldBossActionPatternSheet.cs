namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The skills of a world boss, one after another, in each wave; the lines of one boss make one row.</summary>
public class WorldBossActionPatternSheet() : Sheet<int, WorldBossActionPatternSheet.Row>(nameof(WorldBossActionPatternSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Patterns.AddRange(value.Patterns));

    public class ActionPatternData(int wave, List<int> skillIds)
    {
        public int Wave = wave;
        public List<int> SkillIds = skillIds;
    }

    public class Row : SheetRow<int>
    {
        public int BossId;
        public List<ActionPatternData> Patterns = [];

        public override int Key => BossId;

        /// <summary>The skills may stand as one quoted list, whose quotes end up in the outer cells.</summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            BossId = ParseInt(fields[0]);
            Patterns.Add(new(ParseInt(fields[1]), [.. fields.Skip(2).Select(cell => ParseInt(cell.Trim('"')))]));
        }

        public override void EndOfSheetInitialize() => Patterns = [.. Patterns.OrderBy(pattern => pattern.Wave)];
    }
}
