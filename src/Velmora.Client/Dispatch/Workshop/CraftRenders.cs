namespace Velmora.Dispatch.Workshop;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class CraftRenders
{
    public static IEnumerable<Render> All => [Render.Own<CombinationEquipment>(Craft, Fail)];

    private static async Task Craft(ActionEvaluation<CombinationEquipment> evaluation)
    {
        var action = evaluation.Action;
        var (slot, avatar) = await evaluation.Read((agent, after) => (
            agent.GetAllCombinationSlotState(after.OutputState, action.avatarAddress).GetSlot(action.slotIndex),
            agent.GetAvatarState(after.OutputState, action.avatarAddress)));
        await ReloadAsync(evaluation);
        if (slot.Result is not CombinationConsumable5.ResultModel { itemUsable: { } item } result)
        {
            return;
        }

        LocalLayerModifier.AddNewMail(action.avatarAddress, result.id);
        if (NextQuest(avatar.questList) is { } quest && quest.RecipeId == action.recipeId)
        {
            Widget.Find<CelebratesPopup>().Show(quest);
        }

        var text = "NOTIFICATION_COMBINATION_COMPLETE";
        if (item is Equipment equipment && action.subRecipeId is { } id && TableSheets.Instance.EquipmentItemSubRecipeSheetV2.TryGetValue(id, out var recipe))
        {
            Widget.Find<CraftResultPopup>().Show(equipment, id);
            text = equipment.optionCountFromCombination == recipe.Options.Count ? "NOTIFICATION_COMBINATION_COMPLETE_GREATER" : text;
        }

        NotificationSystem.Reserve(MailType.Workshop, L10nManager.Localize(text, item.GetLocalizedName()), slot.WorkCompleteBlockIndex, item.ItemId);
        Widget.Find<HeaderMenuStatic>().UpdatePortalRewardOnce("PORTAL_REWARD_NOTIFICATION_COMBINE_ACTION");
        Widget.Find<CombinationSlotsPopup>().OnCraftActionRender(action.slotIndex);
    }

    private static async Task Fail(ActionEvaluation<CombinationEquipment> evaluation)
    {
        QmDebug.LogException(evaluation.Exception!);
        await ReloadAsync(evaluation);
        Widget.Find<CombinationSlotsPopup>().ClearSlot(evaluation.Action.slotIndex);
    }

    private static CombinationEquipmentQuest? NextQuest(QuestList quests) => quests.OfType<CombinationEquipmentQuest>()
        .Where(quest => !quest.Complete).OrderBy(quest => quest.StageId)
        .FirstOrDefault(quest => TableSheets.Instance.EquipmentItemRecipeSheet.ContainsKey(quest.RecipeId));
}
