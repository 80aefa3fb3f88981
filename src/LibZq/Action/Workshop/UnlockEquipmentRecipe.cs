namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Opens recipes for good. Those of one kind of equipment open one after the other.</summary>
[ActionType("unlock_equipment_recipe2")]
public class UnlockEquipmentRecipe : AvatarAction, IUnlockEquipmentRecipeV1
{
    /// <summary>The stage of recipes that nobody can open.</summary>
    private const int Never = 999;

    public List<int> RecipeIds { get; set; } = [];

    IEnumerable<int> IUnlockEquipmentRecipeV1.RecipeIds => RecipeIds;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("r", RecipeIds.Select(id => id.Serialize()).Serialize()),
        ("a", AvatarAddress.Serialize()));

    /// <summary>The open recipes of the character, those that this move opens behind the others.</summary>
    public static List<int> UnlockedIds(
        IWorldState world, Address unlockedIdsAddress, EquipmentItemRecipeSheet sheet,
        WorldInformation worldInformation, List<int> recipeIds)
    {
        var unlocked = world.TryGetLegacyState(unlockedIdsAddress, out List? stored)
            ? stored.ToList(StateExtensions.ToInteger)
            : [.. sheet.Values.Where(row => row.CRYSTAL == 0).Select(row => row.Id)];
        EquipmentItemRecipeSheet.Row[] ordered =
            [.. sheet.Values.Where(row => row.UnlockStage != Never).OrderBy(row => row.ItemSubType).ThenBy(row => row.UnlockStage)];
        for (var i = 0; i < ordered.Length; i++)
        {
            var row = ordered[i];
            if (!recipeIds.Contains(row.Id))
            {
                continue;
            }

            if (unlocked.Contains(row.Id))
            {
                throw new AlreadyRecipeUnlockedException($"recipe: {row.Id} already unlocked.");
            }

            if (!worldInformation.IsStageCleared(row.UnlockStage))
            {
                throw new NotEnoughClearedStageLevelException($"clear {row.UnlockStage} first.");
            }

            // What became free after the list was begun is open, though it is not in there.
            if (i > 0
                && ordered[i - 1] is { CRYSTAL: not 0 } previous
                && previous.ItemSubType == row.ItemSubType
                && !unlocked.Contains(previous.Id))
            {
                throw new InvalidRecipeIdException($"unlock {previous.Id} first.");
            }

            unlocked.Add(row.Id);
        }

        return unlocked;
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        RecipeIds = plainValue["r"].ToList(StateExtensions.ToInteger);
        AvatarAddress = plainValue["a"].ToAddress();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        if (RecipeIds.Count == 0 || RecipeIds.Exists(id => id < 2))
        {
            throw new InvalidRecipeIdException();
        }

        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException($"Can't find AvatarState {AvatarAddress}");
        var sheet = world.GetSheet<EquipmentItemRecipeSheet>();
        var address = AvatarAddress.Derive("recipe_ids");
        var unlocked = UnlockedIds(world, address, sheet, avatar.WorldInformation, RecipeIds);
        int[] ids = [.. RecipeIds.Distinct()];
        var cost = CrystalCalculator.CalculateRecipeUnlockCost(ids, sheet);
        if (Array.Find(ids, id => sheet[id].UnlockStage == Never) is not 0 and var closed)
        {
            throw new InvalidRecipeIdException($"recipe: {closed} cannot be unlocked.");
        }

        return world
            .Pay(context, Addresses.UnlockEquipmentRecipe, cost)
            .SetLegacyState(address, unlocked.Select(id => id.Serialize()).Serialize());
    }
}
