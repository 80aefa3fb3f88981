/*
 * Declares what the crafting, enhancing, summoning and grinding actions carry, as properties
 * without setters. Each interface names the acting character by AvatarAddress. The versions are
 * mostly separate contracts with no common base; only IItemEnhancementV5 builds on its
 * predecessor, so elsewhere a reader must test for each version by itself.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

// What the moves of a workshop ask for, for those who watch them without knowing their classes.

public interface ICombinationConsumableV1
{
    Address AvatarAddress { get; }

    int RecipeId { get; }

    int SlotIndex { get; }
}

public interface ICombinationEquipmentV4
{
    Address AvatarAddress { get; }

    int RecipeId { get; }

    int SlotIndex { get; }

    /// <summary>
    /// Null and 0 are different answers here, so test for null before looking up a row; the same
    /// holds for PetId.
    /// </summary>
    int? SubRecipeId { get; }

    bool PayByCrystal { get; }

    bool UseHammerPoint { get; }

    int? PetId { get; }
}

public interface IEventConsumableItemCraftsV1
{
    Address AvatarAddress { get; }

    int EventScheduleId { get; }

    int EventConsumableItemRecipeId { get; }

    int SlotIndex { get; }
}

public interface IEventMaterialItemCraftsV1
{
    Address AvatarAddress { get; }

    int EventScheduleId { get; }

    int EventMaterialItemRecipeId { get; }

    Dictionary<int, int> MaterialsToUse { get; }
}

public interface IRapidCombinationV1
{
    Address AvatarAddress { get; }

    int SlotIndex { get; }
}

/// <summary>
/// Does not extend IRapidCombinationV1: one slot has become a list, and readers of SlotIndex will
/// not see these actions.
/// </summary>
public interface IRapidCombinationV2
{
    Address AvatarAddress { get; }

    List<int> SlotIndexList { get; }
}

public interface IUnlockEquipmentRecipeV1
{
    IEnumerable<int> RecipeIds { get; }

    Address AvatarAddress { get; }
}

public interface IUnlockRuneSlotV1
{
    Address AvatarAddress { get; }

    int SlotIndex { get; }
}

public interface IItemEnhancementV2
{
    Guid ItemId { get; }

    Guid MaterialId { get; }

    Address AvatarAddress { get; }

    int SlotIndex { get; }
}

public interface IItemEnhancementV4
{
    Guid ItemId { get; }

    List<Guid> MaterialIds { get; }

    Address AvatarAddress { get; }

    int SlotIndex { get; }
}

/// <summary>
/// An action of this kind also passes a test for IItemEnhancementV4, so test for this one first or
/// the Hammers go unnoticed.
/// </summary>
public interface IItemEnhancementV5 : IItemEnhancementV4
{
    Dictionary<int, int> Hammers { get; }
}

public interface IAuraSummonV1
{
    Address AvatarAddress { get; }

    int GroupId { get; }

    int SummonCount { get; }
}

/// <summary>
/// Same members as IAuraSummonV1; the type alone says what is summoned.
/// </summary>
public interface IRuneSummonV1
{
    Address AvatarAddress { get; }

    int GroupId { get; }

    int SummonCount { get; }
}

public interface IRuneEnhancementV1
{
    Address AvatarAddress { get; }

    int RuneId { get; }

    int TryCount { get; }
}

public interface IGrindingV1
{
    Address AvatarAddress { get; }

    List<Guid> EquipmentsIds { get; }

    bool ChargeAp { get; }
}
