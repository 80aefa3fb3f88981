namespace Velmora.Model.State;

using Tagvex;
using Tagvex.Types;

/// <summary>The collections that a character has completed.</summary>
public class CollectionState : ITagvexable
{
    public CollectionState()
    {
    }

    public CollectionState(List serialized) => Ids = [.. ((List)serialized[0]).Select(id => (int)(Integer)id)];

    public CollectionState(IValue serialized) : this((List)serialized)
    {
    }

    public SortedSet<int> Ids { get; } = [];

    public IValue Encoded => List.Empty.Add(new List(Ids));
}
