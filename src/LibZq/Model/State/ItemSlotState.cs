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

    public static Address DeriveAddress(Address avatarAddress, BattleType battleType) => avatarAddress.Derive($"item_slot_state_{battleType}");

    public void UpdateCostumes(List<Guid> costumes) => Replace(Costumes, costumes, nameof(costumes));

    public void UpdateEquipment(List<Guid> equipments) => Replace(Equipments, equipments, nameof(equipments));

    public IValue Serialize() => new List(BattleType.Serialize(), Ids(Costumes), Ids(Equipments));

    private static void Replace(List<Guid> ids, List<Guid> with, string name)
    {
        ArgumentNullException.ThrowIfNull(with, name);
        Guid[] copy = [.. with];
        ids.Clear();
        ids.AddRange(copy);
    }

    private static List Ids(IEnumerable<Guid> ids) => new(ids.Order().Select(id => id.Serialize()));
}
