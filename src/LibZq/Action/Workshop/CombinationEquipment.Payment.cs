/*
 * Settles the two ways of paying for a craft, of which Run picks one. PaySuperCraft spends
 * gathered hammer points and crystal, while PayMaterials takes items and lets crystal cover a
 * shortage if PayByCrystal is set. Both return the new world, but change the avatar or the hammer
 * state only in memory, so Run has to store those afterwards. HammerPointsFor tells what an
 * ordinary craft earns.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public partial class CombinationEquipment
{
    public const int BasicSubRecipeHammerPoint = 1;
    public const int SpecialSubRecipeHammerPoint = 2;

    private static IWorld PaySuperCraft(
        IWorld world, IActionContext context, CrystalHammerPointSheet.Row row, HammerPointState hammer)
    {
        if (hammer.HammerPoint < row.MaxPoint)
        {
            throw new NotEnoughHammerPointException($"Not enough hammer points. Need : {row.MaxPoint}, own : {hammer.HammerPoint}");
        }

        // All points go, also those above MaxPoint; the crystal price is due on top.
        hammer.ResetHammerPoint();
        return world.Pay(context, Addresses.SuperCraft, CrystalCalculator.CRYSTAL * row.CRYSTAL);
    }

    /// <summary>The crystals that crafts cost are counted by day and by week.</summary>
    private static IWorld CountCrystal(IWorld world, CrystalCostState costs, FungibleAssetValue amount)
    {
        // Changes the given record in place, so each call counts one craft and its amount once.
        costs.Count++;
        costs.CRYSTAL += amount;
        return world.SetLegacyState(costs.Address, costs.Serialize());
    }

    /// <summary>Takes the materials that the character has, and crystal for the others if it may.</summary>
    private IWorld PayMaterials(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Sheets sheets,
        IReadOnlyDictionary<int, int> required,
        (PetState? State, PetOptionSheet Options) pet,
        string addressesHex)
    {
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();
        var costSheet = sheets.GetSheet<CrystalMaterialCostSheet>();
        // Zero, but in the crystal currency, so that the costs can be added to it.
        var owed = CrystalCalculator.CRYSTAL * 0;
        foreach (var (id, count) in required.OrderBy(material => material.Key))
        {
            var row = materialSheet.TryGetValue(id, out var found) ? found : throw new SheetRowNotFoundException(materialSheet.Name, id);
            var held = avatar.Inventory.TryGetItem(id, out var entry) ? entry.Count : 0;
            // With 3 held of 10 needed, PayByCrystal takes 3 and owes 7. Without it all 10 are
            // asked for, and the failing removal below aborts the craft.
            var taken = PayByCrystal ? Math.Min(count, held) : count;
            if (taken < count)
            {
                owed += CrystalCalculator.CalculateMaterialCost(id, count - taken, costSheet);
            }

            if (taken > 0 && !avatar.Inventory.RemoveFungibleItem(row.ItemId, context.BlockIndex, taken))
            {
                throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({id} * {count})");
            }
        }

        // Nothing owed means no payment and no entry in the daily and weekly counts.
        if (owed.Sign <= 0)
        {
            return world;
        }

        var fluctuation = sheets.GetSheet<CrystalFluctuationSheet>().OrderedList!
            .First(row => row.Type == CrystalFluctuationSheet.ServiceType.Combination);
        var (daily, weekly, _, _) = world.GetCrystalCostStates(context.BlockIndex, fluctuation.BlockInterval);
        // The shortage is priced as a whole, and a pet's discount applies to that price; the
        // counts and the payment both use the final figure.
        var cost = CrystalCalculator.CalculateCombinationCost(owed, fluctuation);
        if (pet.State is not null)
        {
            cost = PetHelper.CalculateDiscountedMaterialCost(cost, pet.State, pet.Options);
        }

        // From the inside out: the daily record is stored, then the weekly one, then the signer
        // pays.
        return CountCrystal(CountCrystal(world, daily, cost), weekly, cost).Pay(context, Addresses.MaterialCost, cost);
    }

    /// <summary>
    /// A number in the sub-recipe's row wins. Otherwise the first sub-recipe, or none, earns 1 and
    /// any other earns 2. The index 0 is read only with a sub-recipe chosen, which SubRecipeOf has
    /// already found in the list.
    /// </summary>
    private int HammerPointsFor(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2.Row? subRecipe) =>
        subRecipe?.RewardHammerPoint
        ?? (SubRecipeId is null || SubRecipeId == recipe.SubRecipeIds[0] ? BasicSubRecipeHammerPoint : SpecialSubRecipeHammerPoint);
}
