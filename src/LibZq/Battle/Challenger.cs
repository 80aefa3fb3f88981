namespace Velmora.Battle;

using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A character that wears what it fights in, with its runes and collections. It changes with each fight.</summary>
public sealed record Challenger(AvatarState Avatar, AllRuneState Runes, RuneSlotState RuneSlots, List<StatModifier> CollectionModifiers)
{
    /// <summary>Eaten before the first fight.</summary>
    public List<Guid> Foods { get; init; } = [];

    /// <summary>A copy of the character as it was before an action, in what the action has put on it.</summary>
    public static Challenger Again(
        AvatarState before, ItemSlotState worn, AllRuneState runes, RuneSlotState runeSlots, CollectionState collections, ITables tables)
    {
        var avatar = (AvatarState)before.Clone();
        avatar.EquipItems(worn.Equipments.Concat(worn.Costumes));
        return new(avatar, runes, runeSlots, collections.GetModifiers(tables.Get<CollectionSheet>()));
    }
}
