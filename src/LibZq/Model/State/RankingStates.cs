/*
 * Assigns each avatar to one of a fixed number of shards, whose addresses come from Derive and
 * which hold up to RankingMapState.Capacity avatars each. UpdateRankingMap walks the shards in
 * order, asks AvatarsOf for the members and stores the enlarged set. A loaded record is decoded
 * when RankingMap is first read, and until then Serialize hands back the very value it was given.
 * The derived classes differ in the number of shards and in how they treat a missing one.
 */
namespace Velmora.Model.State;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;

/// <summary>
/// The older ranking: spreads all characters over numbered records, each of which ranks its own. Nobody looks for a character
/// that already has a place.
/// </summary>
public abstract class RankingStateBase : State
{
    public static readonly Address ChainAddress = Addresses.Ranking;

    private readonly int _capacity;
    /// <summary>
    /// Not null means that the record is still undecoded and _rankingMap is empty; one of the two
    /// is in force at a time.
    /// </summary>
    private Dictionary? _serialized;
    private OrderedDictionary<Address, ImmutableHashSet<Address>> _rankingMap = [];

    protected RankingStateBase(int capacity) : base(ChainAddress)
    {
        _capacity = capacity;
        for (var i = 0; i < capacity; i++)
        {
            _rankingMap.Add(Derive(i), []);
        }
    }

    protected RankingStateBase(int capacity, Dictionary serialized) : base(serialized) => (_capacity, _serialized) = (capacity, serialized);

    public OrderedDictionary<Address, ImmutableHashSet<Address>> RankingMap
    {
        get
        {
            if (_serialized is { } serialized)
            {
                var map = new OrderedDictionary<Address, ImmutableHashSet<Address>>();
                foreach (var (shard, avatars) in (Dictionary)serialized["ranking_map"])
                {
                    map.Add(shard.ToAddress(), avatars.ToImmutableHashSet(StateExtensions.ToAddress));
                }

                _rankingMap = map;
                // Clearing this makes Serialize write _rankingMap from now on; if it stayed set,
                // later changes to the map would not be stored.
                _serialized = null;
            }

            return _rankingMap;
        }
    }

    public static Address Derive(int index) => Addresses.Ranking.Derive($"ranking_{index}");

    /// <summary>Puts the character into the first record with room and returns its address.</summary>
    public Address UpdateRankingMap(Address avatarAddress)
    {
        // A shard with 499 avatars takes one more, and the next avatar goes on to the following
        // shard.
        for (var i = 0; i < _capacity; i++)
        {
            var shard = Derive(i);
            var avatars = AvatarsOf(shard);
            if (avatars.Count < RankingMapState.Capacity)
            {
                // The sets are immutable, so the enlarged one has to be put back into the map.
                RankingMap[shard] = avatars.Add(avatarAddress);
                return shard;
            }
        }

        throw new RankingExceededException();
    }

    /// <summary>
    /// A hash set promises no order, so the avatars are sorted by hash code, then by address, to
    /// make equal sets give equal lists.
    /// </summary>
    public override IValue Serialize() => _serialized ?? SerializeBase().Add("ranking_map", _rankingMap.SerializeMap(
        StateExtensions.Serialize,
        avatars => new List(avatars
            .OrderBy(avatar => avatar.GetHashCode())
            .ThenBy(avatar => avatar)
            .Select(avatar => avatar.Serialize()))));

    /// <summary>The first two forms fail for a record that is not there.</summary>
    protected virtual ImmutableHashSet<Address> AvatarsOf(Address shard) => RankingMap[shard];
}

public class RankingState : RankingStateBase
{
    public const int RankingMapCapacity = 150;

    public RankingState() : base(RankingMapCapacity)
    {
    }

    public RankingState(Dictionary serialized) : base(RankingMapCapacity, serialized)
    {
    }

    /// <summary>
    /// A missing shard counts as empty, so a map of 100 shards can grow: at index 100 the set is
    /// empty, and storing it adds the shard.
    /// </summary>
    protected override ImmutableHashSet<Address> AvatarsOf(Address shard) => RankingMap.GetValueOrDefault(shard) ?? [];
}

public class RankingState0 : RankingStateBase
{
    public const int RankingMapCapacity = 100;

    public RankingState0() : base(RankingMapCapacity)
    {
    }

    public RankingState0(Dictionary serialized) : base(RankingMapCapacity, serialized)
    {
    }
}

public class RankingState1 : RankingStateBase
{
    public const int RankingMapCapacity = 150;

    public RankingState1() : base(RankingMapCapacity)
    {
    }

    public RankingState1(Dictionary serialized) : base(RankingMapCapacity, serialized)
    {
    }
}
