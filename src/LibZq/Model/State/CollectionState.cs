namespace Velmora.Model.State;

using Tagvex;
using Tagvex.Types;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>The collections that a character has completed.</summary>
public class CollectionState : ITagvexable
{
    public CollectionState()
    {
    }

    public CollectionState(IValue serialized) => Ids.UnionWith(((List)serialized)[0].ToEnumerable(id => (int)(Integer)id));

    public SortedSet<int> Ids { get; } = [];

    public IValue Encoded => List.Empty.Add(new List(Ids));

    /// <summary>What they add to the character's stats, in the order of their ids.</summary>
    public List<StatModifier> GetModifiers(CollectionSheet collectionSheet) => [.. Ids.SelectMany(id => collectionSheet[id].StatModifiers)];
}
