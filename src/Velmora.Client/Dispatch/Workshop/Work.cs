namespace Velmora.Dispatch.Workshop;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>Work in a slot of the workshop, from its beginning until the player hears that it is done.</summary>
internal static class Work
{
    /// <summary>Frees the slots again when the action sent for them is not answered.</summary>
    public static LocalChange Waits(params IReadOnlyList<int> slots) => new(() => { }, () =>
    {
        if (Widget.TryFind<CombinationSlotsPopup>(out var bench))
        {
            bench.GiveBack(slots);
        }
    });

    /// <summary>Reads the slot after the action, and all else that the action has changed.</summary>
    public static async Task<CombinationSlotState> ReadSlotAsync<T>(this ActionEvaluation<T> evaluation, int slotIndex)
        where T : ActionBase
    {
        var hero = ActionManager.Hero;
        var slot = await evaluation.Read((agent, after) => agent.GetAllCombinationSlotState(after.OutputState, hero).GetSlot(slotIndex));
        States.Instance.UpdateCombinationSlotState(hero, slotIndex, slot);
        return slot;
    }

    public static Task ReadPetAsync<T>(this ActionEvaluation<T> evaluation, int petId)
        where T : ActionBase => evaluation.ReadHeroAsync(
            (agent, root, hero) => agent.GetPetState(root, hero, petId), pet => States.Instance.PetStates.UpdatePetState(petId, pet));

    /// <summary>Marks the mail, and sets a note and a reminder for the end of the work.</summary>
    public static void Begin(CombinationSlotState slot, ItemUsable item, Guid mailId, string text, string? reminder = null)
    {
        LocalLayerModifier.AddNewMail(ActionManager.Hero, mailId);
        NotificationSystem.Reserve(
            item is Equipment { ByCustomCraft: true } ? MailType.CustomCraft : MailType.Workshop,
            L10nManager.Localize(text, item.GetLocalizedName()),
            slot.WorkCompleteBlockIndex,
            item.ItemId);
        if (reminder is not null)
        {
            PushNotifier.Reserve(
                KeyOf(slot.Index),
                L10nManager.Localize(reminder, item.GetPlainNameWithLevel(useElementalIcon: false)),
                (slot.WorkCompleteBlockIndex - Game.Instance.Agent.BlockIndex).BlockToTimeSpan(),
                PushNotifier.PushType.Workshop);
        }

        Widget.Find<HeaderMenuStatic>().UpdatePortalRewardOnce("PORTAL_REWARD_NOTIFICATION_COMBINE_ACTION");
        Widget.Find<CombinationSlotsPopup>().OnCraftActionRender(slot.Index);
    }

    /// <summary>Ends a work that hourglasses have finished.</summary>
    public static void End(CombinationSlotState slot, ItemUsable item, Guid mailId, string text)
    {
        LocalLayerModifier.AddNewMail(ActionManager.Hero, mailId);
        NotificationSystem.CancelReserve(item.ItemId);
        NotificationSystem.Push(
            item is Equipment { ByCustomCraft: true } ? MailType.CustomCraft : MailType.Workshop,
            L10nManager.Localize(text, item.GetLocalizedName()),
            NotificationCell.NotificationType.Notification);
        PushNotifier.Drop(KeyOf(slot.Index));
        Widget.Find<CombinationSlotsPopup>().OnCraftActionRender(slot.Index);
    }

    public static async Task Fail<T>(ActionEvaluation<T> evaluation, params IEnumerable<int> slots)
        where T : ActionBase
    {
        await ActionHandler.ReloadAsync(evaluation);
        foreach (var slot in slots)
        {
            Widget.Find<CombinationSlotsPopup>().ClearSlot(slot);
        }

        NotificationSystem.Push(MailType.Workshop, L10nManager.Localize("UI_ACTION_FAILED_RETRY"), NotificationCell.NotificationType.Alert);
    }

    /// <summary>The text for a finished piece; one with all options of its recipe gets a better one.</summary>
    public static string CompletionOf(CombinationConsumable5.ResultModel made) =>
        made.IsPerfect() ? "NOTIFICATION_COMBINATION_COMPLETE_GREATER" : "NOTIFICATION_COMBINATION_COMPLETE";

    /// <summary>The text for an enhanced piece, and for one that is only closer to its next level.</summary>
    public static string CompletionOf(ItemEnhancement13.ResultModel enhanced) =>
        enhanced.HasRisen() ? "NOTIFICATION_ITEM_ENHANCEMENT_COMPLETE" : "NOTIFICATION_ITEM_ENHANCEMENT_CLOSER";

    private static string KeyOf(int slotIndex) => $"WORKSHOP_SLOT_{slotIndex}_PUSH_IDENTIFIER";
}
