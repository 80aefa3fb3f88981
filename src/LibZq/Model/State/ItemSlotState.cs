/*
 * Holds the ids of worn costumes and equipment for one battle type. Updates copy the given ids
 * into the existing lists and fail on null, while Serialize writes the ids sorted, so the order of
 * wearing does not survive storage.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.EnumType;

/// <summary>What a character wears in one kind of battle.</summary>
public class ItemSlotState(BattleType battleType) : IState
{
    public ItemSlotState(List serialized) : this(serialized[0].ToEnum<BattleType>())
    {
        Costumes.AddRange(serialized[1].ToEnumerable(StateExtensions.ToGuid));
        Equipments.AddRange(serialized[2].ToEnumerable(StateExtensions.ToGuid));
    }

    public BattleType BattleType { get; } = battleType;

    public List<Guid> Costumes { get; } = [];

    public List<Guid> Equipments { get; } = [];

    /// <summary>
    /// The name of the enum member is part of the address, so renaming a member would lead to a
    /// different record.
    /// </summary>
    public static Address DeriveAddress(Address avatarAddress, BattleType battleType) =>
        avatarAddress.Derive($"item_slot_state_{battleType}");

    public void UpdateCostumes(List<Guid> costumes) => Costumes.ReplaceWith(costumes, nameof(costumes));

    public void UpdateEquipment(List<Guid> equipments) => Equipments.ReplaceWith(equipments, nameof(equipments));

    public IValue Serialize() => new List(BattleType.Serialize(), Costumes.SerializeOrdered(), Equipments.SerializeOrdered());
}
