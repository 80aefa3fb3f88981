namespace Velmora.Action;

using Libzarn.Crypto;
using LibZq.Abstractions;

/// <summary>Cooks food in a slot of the workshop.</summary>
public abstract class FoodCombination : PlayerAction, ICombinationConsumableV1
{
    public Address avatarAddress;
    public int slotIndex;
    public int recipeId;

    Address ICombinationConsumableV1.AvatarAddress => avatarAddress;

    int ICombinationConsumableV1.RecipeId => recipeId;

    int ICombinationConsumableV1.SlotIndex => slotIndex;

    protected override Address Mover => avatarAddress;

    protected override string LogName => "Combination";
}
