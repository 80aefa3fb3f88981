namespace Velmora.Model.Quest;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Materials and how many of each, in the order in which they were given or read.</summary>
public class QuestReward : IState
{
    public QuestReward(IEnumerable<KeyValuePair<int, int>> itemMap) => ItemMap = [.. itemMap.Select(pair => (pair.Key, pair.Value))];

    public QuestReward(Dictionary serialized) => ItemMap = [.. serialized.Select(pair => (pair.Key.ToInteger(), pair.Value.ToInteger()))];

    public IReadOnlyList<(int ItemId, int Count)> ItemMap { get; }

    public IValue Serialize() => new Dictionary(
        ItemMap.Select(item => new KeyValuePair<IKey, IValue>((Text)item.ItemId.Serialize(), item.Count.Serialize())));
}
