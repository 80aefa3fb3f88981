namespace Velmora.Dispatch.Workshop;

using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class UnlockRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<UnlockCombinationSlot>(OpenSlot, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<UnlockEquipmentRecipe>(OpenRecipes, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task OpenSlot(ActionEvaluation<UnlockCombinationSlot> evaluation)
    {
        await evaluation.ReadSlotAsync(evaluation.Action.SlotIndex);
        await ReloadAsync(evaluation);
        Widget.Find<CombinationSlotsPopup>().UpdateSlots();
    }

    /// <summary>Opens the recipes; their hammer points begin at 0.</summary>
    private static async Task OpenRecipes(ActionEvaluation<UnlockEquipmentRecipe> evaluation)
    {
        var action = evaluation.Action;
        await ReloadAsync(evaluation);
        foreach (var id in action.RecipeIds)
        {
            States.Instance.UpdateHammerPointStates(id, new(Addresses.GetHammerPointStateAddress(action.AvatarAddress, id), id));
            States.Instance.UnlockedRecipeIds.Add(id);
        }
    }
}
