namespace Velmora.TableData;

using Tagvex.Types;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

/// <summary>All quests together, gathered from the tables of the eleven kinds; its rows keep their kind.</summary>
public class QuestSheet() : Sheet<int, QuestSheet.Row>(nameof(QuestSheet))
{
    public class Row : SheetRow<int>, IState
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int Goal { get; private set; }

        public int QuestRewardId { get; private set; }

        /// <summary>The stored form has no kind, so the result never has one either.</summary>
        public static Row Deserialize(Dictionary serialized) => new()
        {
            Id = (Integer)serialized[nameof(Id)],
            Goal = (Integer)serialized[nameof(Goal)],
            QuestRewardId = (Integer)serialized[nameof(QuestRewardId)],
        };

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            Goal = ParseInt(fields[1]);
            QuestRewardId = ParseInt(fields[2]);
        }

        public IValue Serialize() => Dictionary.Empty
            .Add(nameof(Id), Id).Add(nameof(Goal), Goal).Add(nameof(QuestRewardId), QuestRewardId);
    }
}
