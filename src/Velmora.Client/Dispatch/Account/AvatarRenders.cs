namespace Velmora.Dispatch.Account;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class AvatarRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<CreateAvatar>(Enter, ReloadAsync), // the window that creates heroes tells why it has failed
        Render.Own<DailyReward>(Rest, only: evaluation => IsHero(evaluation.Action.avatarAddress)),
        Render.Own<ChargeActionPoint>(Charge, only: evaluation => IsHero(evaluation.Action.avatarAddress)),
    ];

    /// <summary>The new hero is chosen at once, unless the player has waited too long for him and gone on with another.</summary>
    private static async Task Enter(ActionEvaluation<CreateAvatar> evaluation)
    {
        await UpdateAgentStateAsync(evaluation);
        var index = evaluation.Action.index;
        var address = States.Instance.AgentState!.avatarAddresses[index];
        var avatar = await evaluation.Read((agent, after) => agent.GetAvatarState(after.OutputState, address));
        await States.Instance.AddOrReplaceAvatarStateAsync(avatar, index);
        DialogPopup.DeleteDialogPlayerPrefs(address);
        TutorialController.BeginAnew(index);
        var detail = Widget.TryFind<LoginDetail>(out var known) && known.AwaitsHero(index) ? known : null;
        if (detail is not null || States.Instance.CurrentAvatarState is null)
        {
            await RxProps.SelectAvatarAsync(index, evaluation.OutputState, avatar, forceNewSelection: true);
            RenderQuest(avatar);
            detail?.OnRenderCreateAvatar();
        }
    }

    private static async Task Rest(ActionEvaluation<DailyReward> evaluation)
    {
        await UpdateBalancesAsync(evaluation, [RuneHelper.DailyRewardRune]);
        await UpdateActionPointAsync(evaluation);
        ReactiveAvatarState.UpdateDailyRewardReceivedIndex(evaluation.BlockIndex);
        NotificationSystem.Push(
            MailType.System, L10nManager.Localize("UI_RECEIVED_DAILY_REWARD"), NotificationCell.NotificationType.Notification);
        PushNotifier.Push(
            L10nManager.Localize("PUSH_PROSPERITY_METER_CONTENT"), DailyReward.DailyRewardInterval.BlockToTimeSpan(),
            PushNotifier.PushType.Reward);
        if (TableSheets.Instance.RuneSheet.Values.FirstOrDefault(row => row.Ticker == RuneHelper.DailyRewardRune.Ticker) is { } rune)
        {
            NotificationSystem.Push(
                MailType.System,
                $" {L10nManager.Localize("OBTAIN")}: {L10nManager.Localize($"RUNE_NAME_{rune.Id}")} x {DailyReward.DailyRuneRewardAmount}",
                NotificationCell.NotificationType.RuneAcquisition);
        }
    }

    private static async Task Charge(ActionEvaluation<ChargeActionPoint> evaluation)
    {
        await UpdateCurrentAvatarStateAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
    }
}
