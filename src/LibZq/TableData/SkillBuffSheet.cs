/*
 * Maps a skill to its buffs: a line gives one pair of ids, and lines of the same skill are joined
 * into one row.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class SkillBuffSheet() : Sheet<int, SkillBuffSheet.Row>(nameof(SkillBuffSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.BuffIds.AddRange(value.BuffIds));

    public class Row : SheetRow<int>
    {
        public override int Key => SkillId;

        public int SkillId { get; private set; }

        public List<int> BuffIds { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            SkillId = ParseInt(fields[0]);
            BuffIds.Add(ParseInt(fields[1]));
        }

        /// <summary>
        /// Sorting waits until the lines are joined, so the order of lines does not matter.
        /// </summary>
        public override void EndOfSheetInitialize() => BuffIds.Sort();
    }
}
