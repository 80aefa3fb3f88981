namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class QuestItemRewardSheet() : Sheet<int, QuestItemRewardSheet.Row>(nameof(QuestItemRewardSheet))
{
    public class Row : IdRow
    {
        public int ItemId { get; private set; }

        public int Count { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ItemId = ParseInt(fields[1]);
            Count = ParseInt(fields[2]);
        }
    }
}
