/*
 * Holds a snapshot of an avatar's ranking figures, taken when it is constructed and fixed from
 * then on, as the properties have no setters. RankingMapState replaces the snapshot when the
 * avatar's Exp has grown, filters by UpdatedAt, and sorts by Exp and then by
 * StageClearedBlockIndex. As a record, two snapshots with equal values are equal.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>What the older ranking shows of a character.</summary>
public record RankingInfo : IState
{
    public RankingInfo(AvatarState avatarState)
    {
        AvatarAddress = avatarState.Address;
        AgentAddress = avatarState.AgentAddress;
        ArmorId = avatarState.GetArmorId();
        Level = avatarState.Level;
        AvatarName = avatarState.NameWithHash;
        Exp = avatarState.Exp;
        // 0 stands for an avatar for which no such world is found.
        StageClearedBlockIndex = avatarState.WorldInformation.TryGetUnlockedWorldByStageClearedBlockIndex(out var world)
            ? world.StageClearedBlockIndex
            : 0;
        // This is the avatar's own update mark, not the moment of the snapshot.
        UpdatedAt = avatarState.UpdatedAt;
    }

    public RankingInfo(Dictionary serialized)
    {
        AvatarAddress = serialized.GetAddress("avatarAddress");
        AgentAddress = serialized.GetAddress("agentAddress");
        ArmorId = serialized.GetInteger("armorId");
        Level = serialized.GetInteger("level");
        AvatarName = serialized.GetString("avatarName");
        Exp = serialized.GetLong("exp");
        StageClearedBlockIndex = serialized.GetLong("stageClearedBlockIndex");
        UpdatedAt = serialized.GetLong("updatedAt");
    }

    public Address AvatarAddress { get; }

    public Address AgentAddress { get; }

    public int ArmorId { get; }

    public int Level { get; }

    public string AvatarName { get; }

    public long Exp { get; }

    public long StageClearedBlockIndex { get; }

    public long UpdatedAt { get; }

    /// <summary>
    /// The keys match those read by the Dictionary constructor. AvatarName is added as a plain
    /// string, while the others go through Serialize first.
    /// </summary>
    public IValue Serialize() => Dictionary.Empty
        .Add("avatarAddress", AvatarAddress.Serialize())
        .Add("agentAddress", AgentAddress.Serialize())
        .Add("armorId", ArmorId.Serialize())
        .Add("level", Level.Serialize())
        .Add("avatarName", AvatarName)
        .Add("exp", Exp.Serialize())
        .Add("stageClearedBlockIndex", StageClearedBlockIndex.Serialize())
        .Add("updatedAt", UpdatedAt.Serialize());
}
