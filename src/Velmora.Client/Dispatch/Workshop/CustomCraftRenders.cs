namespace Velmora.Dispatch.Workshop;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class CustomCraftRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<EventConsumableItemCrafts>(
            Cook, evaluation => Work.Fail(evaluation, evaluation.Action.SlotIndex), evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<EventMaterialItemCrafts>(Mix, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<CustomEquipmentCraft>(
            MakePiece, evaluation => Work.Fail(evaluation, evaluation.Action.CraftList.Select(craft => craft.SlotIndex)),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task Cook(ActionEvaluation<EventConsumableItemCrafts> evaluation)
    {
        var slot = await evaluation.ReadSlotAsync(evaluation.Action.SlotIndex);
        await ReloadAsync(evaluation);
        if (slot.Result is CombinationConsumable5.ResultModel { ItemUsable: { } item } result)
        {
            Work.Begin(slot, item, result.Id, "NOTIFICATION_COMBINATION_COMPLETE");
        }
    }

    /// <summary>Event materials are done at once; the note comes with the next block.</summary>
    private static async Task Mix(ActionEvaluation<EventMaterialItemCrafts> evaluation)
    {
        await ReloadAsync(evaluation);
        var tables = TableSheets.Instance;
        var made =
            tables.MaterialItemSheet[tables.EventMaterialItemRecipeSheet[evaluation.Action.EventMaterialItemRecipeId].ResultMaterialItemId];
        var name = ItemFactory.CreateMaterial(made).GetLocalizedName(useElementalIcon: false);
        NotificationSystem.Reserve(MailType.Workshop, L10nManager.Localize("NOTIFICATION_COMBINATION_COMPLETE", name), 1, Guid.Empty);
        Widget.Find<HeaderMenuStatic>().UpdatePortalRewardOnce("PORTAL_REWARD_NOTIFICATION_COMBINE_ACTION");
    }

    private static async Task MakePiece(ActionEvaluation<CustomEquipmentCraft> evaluation)
    {
        var slot = await evaluation.ReadSlotAsync(evaluation.Action.CraftList[0].SlotIndex);
        Widget.Find<CustomCraft>().RequiredUpdateCraftCount = true;
        await evaluation.ReadHeroAsync(
            (agent, root, hero) => agent.GetState(root, (Addresses.Relationship, hero)),
            value => ReactiveAvatarState.UpdateRelationship(value is Integer known ? known : 0));

        await ReloadAsync(evaluation);
        if (slot.Result is CombinationConsumable5.ResultModel { ItemUsable: Equipment item } result)
        {
            Work.Begin(slot, item, result.Id, "NOTIFICATION_COMBINATION_COMPLETE", "PUSH_WORKSHOP_CRAFT_COMPLETE_CONTENT");
            Widget.Find<CustomCraftLoadingScreen>().Present(() => Widget.Find<CustomCraftResultPopup>().Show(item));
        }
    }
}
