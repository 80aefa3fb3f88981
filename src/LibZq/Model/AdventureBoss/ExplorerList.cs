/*
 * Keeps the explorers of one season as a sorted set of address and name pairs, and reads and
 * writes it as a two-element list. Encoded writes the pairs in set order, so the same explorers
 * encode alike whatever the order of adding.
 */
namespace Velmora.Model.AdventureBoss;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Who explored a season, in the order of the addresses. The raffle draws a place in it.</summary>
public class ExplorerList : ITagvexable
{
    /// <summary>
    /// Names decide only between equal addresses, by ordinal so that culture cannot change the
    /// order. One address under two names makes two entries; an exact repeat is dropped.
    /// </summary>
    private static readonly Comparer<(Address Address, string Name)> Order = Comparer<(Address Address, string Name)>.Create((a, b) =>
        a.Address.CompareTo(b.Address) is not 0 and var byAddress ? byAddress : string.CompareOrdinal(a.Name, b.Name));

    public readonly long Season;

    public ExplorerList(long season) => Season = season;

    public ExplorerList(List serialized)
    {
        Season = (Integer)serialized[0];
        Explorers.UnionWith(serialized[1].ToEnumerable(pair => (((List)pair)[0].ToAddress(), ((List)pair)[1].ToDotnetString())));
    }

    public SortedSet<(Address Address, string Name)> Explorers { get; } = new(Order);

    public IValue Encoded => List.Empty
        .Add(Season)
        .Add(new List(Explorers.Select(explorer => new List(explorer.Address.Serialize(), explorer.Name.Serialize()))));

    public void AddExplorer(Address avatarAddress, string name) => Explorers.Add((avatarAddress, name));
}
