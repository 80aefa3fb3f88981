namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The rewards of a quest by the ids of <see cref="QuestItemRewardSheet"/>; the lines of one id make one row.</summary>
public class QuestRewardSheet() : Sheet<int, QuestRewardSheet.Row>(nameof(QuestRewardSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.RewardIds.AddRange(value.RewardIds));

    public class Row : IdRow
    {
        public List<int> RewardIds { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RewardIds.Add(ParseInt(fields[1]));
        }
    }
}
