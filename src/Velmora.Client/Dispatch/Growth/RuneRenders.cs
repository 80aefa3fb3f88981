namespace Velmora.Dispatch.Growth;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class RuneRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<RuneEnhancement>(Enhance, Fail, evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<UnlockRuneSlot>(OpenSlot, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task Enhance(ActionEvaluation<RuneEnhancement> evaluation)
    {
        var action = evaluation.Action;
        var before = States.Instance.AllRuneState ?? new();
        await evaluation.ReadHeroAsync((agent, root, hero) => agent.GetAllRuneState(root, hero), States.Instance.SetAllRuneState);
        await UpdateAgentStateAsync(evaluation);
        var money = RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[action.RuneId]);
        await UpdateBalancesAsync(evaluation, [money]);
        if (!IsHero(action.AvatarAddress))
        {
            return;
        }

        Event.OnUpdateRuneState.OnNext(default);
        Widget.Find<Rune>().OnActionRender(
            new Libzarn.Action.Random(evaluation.RandomSeed),
            States.Instance.CurrentAvatarBalances[money.Ticker],
            States.Instance.GetCpChanged(before, States.Instance.AllRuneState!));
    }

    private static async Task Fail(ActionEvaluation<RuneEnhancement> evaluation)
    {
        await ReloadAsync(evaluation);
        NotificationSystem.Push(MailType.Workshop, L10nManager.Localize("UI_ACTION_FAILED_RETRY"), NotificationCell.NotificationType.Alert);
    }

    /// <summary>Opens the slot for every kind of battle.</summary>
    private static async Task OpenSlot(ActionEvaluation<UnlockRuneSlot> evaluation)
    {
        foreach (var slot in States.Instance.CurrentRuneSlotStates.Values.SelectMany(state => state.GetRuneSlot())
            .Where(slot => slot.Index == evaluation.Action.SlotIndex))
        {
            slot.Unlock();
        }

        Event.OnUpdateRuneState.OnNext(default);
        await UpdateAgentStateAsync(evaluation);
        NotificationSystem.Push(
            MailType.Workshop, L10nManager.Localize("UI_MESSAGE_RUNE_SLOT_OPEN"), NotificationCell.NotificationType.Notification);
    }
}
