/*
 * Holds the avatar, slot and recipe of a cooking action and hands them to the base class and to
 * ICombinationConsumableV1, while running and serialising are left to derived classes.
 */
namespace Velmora.Action;

using Libzarn.Crypto;
using LibZq.Abstractions;

/// <summary>Cooks food in a slot of the workshop.</summary>
public abstract class FoodCombination : PlayerAction, ICombinationConsumableV1
{
    public Address AvatarAddress;
    public int SlotIndex;
    public int RecipeId;

    Address ICombinationConsumableV1.AvatarAddress => AvatarAddress;

    int ICombinationConsumableV1.RecipeId => RecipeId;

    int ICombinationConsumableV1.SlotIndex => SlotIndex;

    protected override Address Mover => AvatarAddress;

    protected override string LogName => "Combination";
}
