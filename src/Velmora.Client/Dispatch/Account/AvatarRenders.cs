namespace Velmora.Dispatch.Account;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Engine;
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
        Render.Own<DailyReward>(Rest, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<ChargeActionPoint>(Charge, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    /// <summary>Nothing was heard of the hero of this place. When he was made all the same, he is welcome.</summary>
    public static Task LookForAsync(int index) => Reading.UntilAnsweredAsync(async () =>
    {
        var agent = Game.Instance.Agent;
        if (await agent.GetAgentStateAsync(agent.Address) is { } account && account.AvatarAddresses.ContainsKey(index))
        {
            await States.Instance.SetAgentStateAsync(account);
            await WelcomeAsync(index, agent.BlockTipStateRootHash);
        }
    });

    /// <summary>Nobody can do without his new hero, so he is read as often as it takes.</summary>
    private static Task Enter(ActionEvaluation<CreateAvatar> evaluation) => Reading.UntilAnsweredAsync(async () =>
    {
        await UpdateAgentStateAsync(evaluation);
        await WelcomeAsync(evaluation.Action.Index, evaluation.OutputState);
    });

    /// <summary>The new hero is chosen at once, unless the player has waited too long for him and gone on with another.</summary>
    private static async Task WelcomeAsync(int index, HashDigest<SHA256> root)
    {
        var address = States.Instance.AgentState!.AvatarAddresses[index];
        var agent = Game.Instance.Agent;
        var avatar = await Workers.Run(() => agent.GetAvatarState(root, address));
        await States.Instance.AddOrReplaceAvatarStateAsync(avatar, index);
        HeroMemory.BeginAnew(address);
        var detail = Widget.TryFind<LoginDetail>(out var known) && known.AwaitsHero(index) ? known : null;
        if (detail is not null || States.Instance.CurrentAvatarState is null)
        {
            await RxProps.SelectAvatarAsync(index, root, avatar, forceNewSelection: true);
            Offer(avatar, avatar.QuestList.CompletedQuestIds); // for having been made
            detail?.OnRenderCreateAvatar();
        }
    }

    private static async Task Rest(ActionEvaluation<DailyReward> evaluation)
    {
        await UpdateBalancesAsync(evaluation, [RuneHelper.DailyRewardRune]);
        await UpdateActionPointAsync(evaluation);
        ReactiveAvatarState.UpdateDailyRewardReceivedIndex(evaluation.BlockIndex);
        NotificationSystem.Announce("UI_RECEIVED_DAILY_REWARD");
        PushNotifier.Push(
            L10nManager.Localize("PUSH_PROSPERITY_METER_CONTENT"), DailyReward.DailyRewardInterval.BlockToTimeSpan(),
            PushNotifier.PushType.Reward);
        if (TableSheets.Instance.RuneSheet.Values.FirstOrDefault(row => row.Ticker == RuneHelper.DailyRewardRune.Ticker) is { } rune)
        {
            NotificationSystem.Push(
                MailType.System,
                $" {L10nManager.Localize("OBTAIN")} : {L10nManager.Localize($"RUNE_NAME_{rune.Id}")} x {DailyReward.DailyRuneRewardAmount}",
                NotificationCell.NotificationType.RuneAcquisition);
        }
    }

    private static async Task Charge(ActionEvaluation<ChargeActionPoint> evaluation)
    {
        await UpdateCurrentAvatarStateAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
    }
}
