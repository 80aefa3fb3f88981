namespace Velmora.Dispatch.Transfers;

using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI;

/// <summary>What was sent to the hero from elsewhere comes by mail.</summary>
internal static class Delivery
{
    private const string SeasonPass = "season_pass";

    /// <summary>
    /// The mail of this block, by its memo if there are several, shows as new. The hero must be as he is after the action.
    /// </summary>
    public static void Find<T>(long blockIndex, string? memo, Func<T, string?> memoOf)
        where T : Mail
    {
        var mails = ActionRenderHandler.Instance.Battle.Letters.OfType<T>()
            .Where(mail => mail.BlockIndex == blockIndex)
            .OrderBy(mail => LocalLayer.Instance.IsNew(mail.Id)) // of several alike, each has its turn
            .ToArray();
        if ((mails.FirstOrDefault(mail => memoOf(mail) == memo) ?? mails.FirstOrDefault()) is not { } mail)
        {
            QmDebug.LogWarning($"There is no {typeof(T).Name} of block {blockIndex}.");
            return;
        }

        LocalLayerModifier.AddNewMail(ActionManager.Hero, mail.Id);
        if (memoOf(mail)?.Contains(SeasonPass, StringComparison.Ordinal) == true)
        {
            OneLineSystem.Announce("NOTIFICATION_SEASONPASS_REWARD_CLAIMED_MAIL_RECEIVED");
        }
    }
}
