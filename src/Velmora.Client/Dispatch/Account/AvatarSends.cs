namespace Velmora.Dispatch.Account;

using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using RedeemCode = Velmora.Action.RedeemCode;

/// <summary>New heroes, and their daily strength.</summary>
public static class AvatarSends
{
    public static Observable<ActionEvaluation<CreateAvatar>> CreateAvatar(
        this ActionManager manager, int index, string nickName, int hair, int lens, int ear, int tail) =>
        States.Instance.AvatarStates.ContainsKey(index)
            ? throw new InvalidOperationException($"Already contains {index} in {string.Join(", ", States.Instance.AvatarStates.Keys)}")
            : manager.Send(
                new CreateAvatar { index = index, name = nickName, hair = hair, lens = lens, ear = ear, tail = tail },
                new() { OnFailure = OnFailure.ToNest });

    /// <summary>Full strength for nothing, once in a while.</summary>
    public static Observable<ActionEvaluation<DailyReward>> DailyReward(this ActionManager manager)
    {
        var avatar = States.Instance.CurrentAvatarState!.address;
        return manager.Send(new DailyReward { avatarAddress = avatar }, new() { Marks = [LocalChange.Charging(avatar)], OnFailure = OnFailure.Rethrow });
    }

    /// <summary>Full strength for a stone.</summary>
    public static Observable<ActionEvaluation<ChargeActionPoint>> ChargeActionPoint(this ActionManager manager)
    {
        var avatar = States.Instance.CurrentAvatarState!.address;
        var sent = manager.Send(
            new ChargeActionPoint { avatarAddress = avatar },
            new() { Changes = [ApStones(avatar, 1)], Marks = [LocalChange.Charging(avatar)] });
        NotificationSystem.Push(MailType.System, L10nManager.Localize("UI_CHARGE_AP"), NotificationCell.NotificationType.Information);
        return sent;
    }

    public static Observable<ActionEvaluation<RedeemCode>> RedeemCode(this ActionManager manager, string code) =>
        manager.Send(new RedeemCode(code, States.Instance.CurrentAvatarState!.address));

    /// <summary>The stones that give strength back.</summary>
    internal static LocalChange ApStones(Address avatar, int count) =>
        LocalChange.Items(avatar, TableSheets.Instance.MaterialItemSheet.Values.First(row => row.ItemSubType == ItemSubType.ApStone).ItemId, count);
}
