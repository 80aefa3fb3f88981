namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Some of the characters of the older ranking.</summary>
public class RankingMapState : State
{
    public const int Capacity = 500;

    private readonly OrderedDictionary<Address, RankingInfo> _map = [];

    public RankingMapState(Address address) : base(address)
    {
    }

    public RankingMapState(Dictionary serialized) : base(serialized)
    {
        foreach (var (avatarAddress, info) in (Dictionary)serialized["map"])
        {
            _map.Add(avatarAddress.ToAddress(), new RankingInfo((Dictionary)info));
        }
    }

    /// <summary>Only a character that has grown is looked at again.</summary>
    public void Update(AvatarState state)
    {
        if (!_map.TryGetValue(state.Address, out var current) || current.Exp < state.Exp)
        {
            _map[state.Address] = new RankingInfo(state);
        }
    }

    /// <summary>The most experienced first; of equal ones who cleared a stage earlier.</summary>
    public List<RankingInfo> GetRankingInfos(long? blockOffset) =>
    [
        .. _map.Values
            .Where(info => blockOffset is null || info.UpdatedAt >= blockOffset)
            .OrderByDescending(info => info.Exp)
            .ThenBy(info => info.StageClearedBlockIndex),
    ];

    public override IValue Serialize() =>
        SerializeBase().Add("map", _map.SerializeMap(StateExtensions.Serialize, info => info.Serialize()));
}
