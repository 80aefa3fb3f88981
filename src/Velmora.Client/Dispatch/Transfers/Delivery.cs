namespace Velmora.Dispatch.Transfers;

using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.State;
using Velmora.UI;

/// <summary>What was sent to the hero from elsewhere comes by mail.</summary>
internal static class Delivery
{
    private const string SeasonPass = "season_pass";

    /// <summary>The mail of this block, by its memo if there are several, shows as new.</summary>
    /// <param name="hero">As he is after the action.</param>
    /// <param name="blockIndex">The block.</param>
    /// <param name="memo">What the sender has noted.</param>
    /// <param name="memoOf">Finds that in the mail.</param>
    public static void Find<T>(AvatarState hero, long blockIndex, string? memo, Func<T, string?> memoOf)
        where T : Mail
    {
        var mails = hero.mailBox.OfType<T>().Where(mail => mail.blockIndex == blockIndex).ToArray();
        if ((mails.FirstOrDefault(mail => memoOf(mail) == memo) ?? mails.FirstOrDefault()) is not { } mail)
        {
            QmDebug.LogWarning($"There is no {typeof(T).Name} of block {blockIndex}.");
            return;
        }

        LocalLayerModifier.AddNewMail(hero.address, mail.id);
        if (memoOf(mail)?.Contains(SeasonPass, StringComparison.Ordinal) == true)
        {
            ActionRenderHandler.Instance.Battle.Tell(() => OneLineSystem.Push(
                MailType.System, L10nManager.Localize("NOTIFICATION_SEASONPASS_REWARD_CLAIMED_MAIL_RECEIVED"), NotificationCell.NotificationType.Notification));
        }
    }
}
