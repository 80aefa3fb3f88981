/*
 * Records the costume and equipment ids a character uses in the arena, with the block of its last
 * battle. The record has an address derived from the avatar's, and the Update methods replace a
 * whole list. A record made from an avatar holds empty lists until they are called.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>What a character wears in the arena, and when it last fought there.</summary>
public class ArenaAvatarState : IState
{
    /// <summary>
    /// The derived address, not that of the avatar.
    /// </summary>
    public readonly Address Address;
    public long LastBattleBlockIndex;

    public ArenaAvatarState(AvatarState avatarState) => Address = DeriveAddress(avatarState.Address);

    /// <summary>Reads a record; older ones lack the block of the last battle.</summary>
    public ArenaAvatarState(List serialized)
    {
        Address = serialized[0].ToAddress();
        Costumes.AddRange(serialized[1].ToEnumerable(StateExtensions.ToGuid));
        Equipments.AddRange(serialized[2].ToEnumerable(StateExtensions.ToGuid));
        LastBattleBlockIndex = serialized.Count > 3 ? serialized[3].ToLong() : 0;
    }

    public List<Guid> Costumes { get; } = [];

    public List<Guid> Equipments { get; } = [];

    public static Address DeriveAddress(Address avatarAddress) => avatarAddress.Derive("arena_avatar");

    public void UpdateCostumes(List<Guid> costumes) => Costumes.ReplaceWith(costumes, nameof(costumes));

    public void UpdateEquipment(List<Guid> equipments) => Equipments.ReplaceWith(equipments, nameof(equipments));

    public IValue Serialize()
    {
        var serialized = new List(Address.Serialize(), Costumes.SerializeOrdered(), Equipments.SerializeOrdered());
        // A zero block is left out, giving three elements, and the List constructor reads a
        // missing fourth as 0.
        return LastBattleBlockIndex == 0 ? serialized : serialized.Add(LastBattleBlockIndex.Serialize());
    }
}
