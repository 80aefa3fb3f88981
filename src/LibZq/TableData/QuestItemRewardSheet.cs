namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class QuestItemRewardSheet() : Sheet<int, QuestItemRewardSheet.Row>(nameof(QuestItemRewardSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int ItemId { get; private set; }

        public int Count { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            ItemId = ParseInt(fields[1]);
            Count = ParseInt(fields[2]);
        }
    }
}
