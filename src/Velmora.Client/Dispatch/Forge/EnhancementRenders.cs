namespace Velmora.Dispatch.Forge;

using Velmora.Action;
using Velmora.Dispatch.Workshop;
using Velmora.L10n;
using Velmora.Renderers;
using Velmora.State;
using static Velmora.Dispatch.ActionHandler;

internal static class EnhancementRenders
{
    public static IEnumerable<Render> All => [Render.Own<ItemEnhancement>(
        Enhance, evaluation => Work.Fail(evaluation, evaluation.Action.SlotIndex), evaluation => IsHero(evaluation.Action.AvatarAddress))];

    private static async Task Enhance(ActionEvaluation<ItemEnhancement> evaluation)
    {
        var action = evaluation.Action;
        var slot = await evaluation.ReadSlotAsync(action.SlotIndex);
        await ReloadAsync(evaluation);
        var isBack = slot.Result?.ItemUsable is { } piece && piece.RequiredBlockIndex <= evaluation.BlockIndex;
        States.Instance.RemoveCurrentItemSlotStates(action.MaterialIds);
        if (!isBack)
        {
            States.Instance.LendToForge(action.ItemId);
        }

        RenderQuest(ActionManager.Avatar);
        if (slot.Result is ItemEnhancement13.ResultModel { ItemUsable: { } item } result)
        {
            var text = Work.CompletionOf(result);
            Work.Begin(slot, item, result.Id, text, result.HasRisen() ? "PUSH_WORKSHOP_UPGRADE_COMPLETE_CONTENT" : text);
        }
    }
}
