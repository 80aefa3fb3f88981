/*
 * Lists gallery views of the settings, chat, clan ranking, gift codes and friend invitations.
 * Three helpers carry the sequences: Open signs in and picks a settings page, Give opens a gift
 * code that Unpack then presses, and Invite answers the portal and opens the invitation popup.
 * Later steps press buttons on the widget that a helper has opened, so the helper must come first.
 */
namespace Velmora.Tools.Gallery.Views;

using System.Text.Json;
using Libzarn.Common;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class SettingsViews
{
    /// <summary>
    /// Settings views are named from one but pages count from zero: page 0 becomes shell-settings-1
    /// and page 3 shell-settings-4.
    /// </summary>
    public static IEnumerable<View> All =>
    [
        .. Enumerable.Range(0, 4).Select(page => new View($"shell-settings-{page + 1}", Hero.Played, _ => Open(page))),
        new("shell-redeem", Hero.Played, _ =>
        {
            Open(page: 3);
            Find<SettingPopup>().RedeemCodeButton.Press();
        }),
        new("town-chat", Hero.Played, _ => Find<ChatPopup>().Show()),
        new("town-clans", Hero.Played, g =>
        {
            (string Name, int Score)[] clans =
                [("Night Foxes", 182400), ("Root Walkers", 176020), ("Last Lanterns", 169310), ("Moss & Ember", 151900)];
            // Ranks follow the order of the array, so the scores must be listed from high to low.
            // The hero's own clan is the second entry, with rank 2.
            var board = clans.Select((clan, i) => new { clan.Name, clan.Score, rank = i + 1, imageURL = "http://nowhere" }).ToArray();
            // The web options write camel-case names, so Name and Score become name and score in
            // the answer.
            g.Host.Recorded.Web.Answer(
                $"{Services.Root}/arena/clans",
                JsonSerializer.Serialize(new { leaderboard = board, myClan = board[1] }, JsonSerializerOptions.Web));
            Find<ClanRankPopup>().Show();
        }),
        new("town-code", Hero.Played, _ => Give()),
        new("town-code-open", Hero.Played, _ => Unpack(), Seconds: 4),
        new("town-code-narrow", Hero.Played, _ => Unpack(), Seconds: 4) { Size = View.Narrow },
        new("town-code-wide", Hero.Played, _ => Unpack(), Seconds: 4) { Size = View.Wide },
        new("town-friends", Hero.Played, Invite),
        new("town-friends-code", Hero.Played, g =>
        {
            Invite(g);
            Find<InviteFriendsPopup>().EnterReferralCodeButton.Press();
        }),
        new("town-friends-refused", Hero.Played, g =>
        {
            Invite(g);
            Find<InviteFriendsPopup>().EnterReferralCodeButton.Press();
            // The code entered is the same one that Invite gives the hero as his own.
            Find<InviteFriendsPopup>().CodePopup.InputField.Text = "FOX-7K2M";
            Find<InviteFriendsPopup>().CodePopup.EnterButton.Press();
        }),
    ];

    private static void Open(int page)
    {
        // The key is kept and signed in before the settings open, and both calls use the same one.
        AccountViews.Keep(AccountViews.Key(1));
        KeyManager.Instance.SignIn(AccountViews.Key(1));
        Game.Instance.CommandLineOptions = new() { StoragePath = "tree" };
        Find<VersionSystem>().Show();
        Find<SettingPopup>().Show();
        // The page is an index into the side tabs in scene order, so adding or moving a tab
        // changes which page a view shows.
        Find<SettingPopup>().SceneObject.GetAllInChildren<SideTab>()[page].IsOn = true;
    }

    /// <summary>The richest gift that lies behind codes.</summary>
    private static void Give()
    {
        var code = AccountViews.Key(2);
        // Counts the rewards of type Item in each row and takes the row with the most; other kinds
        // of reward do not count.
        var gift = TableSheets.Instance.RedeemRewardSheet.Values
            .MaxBy(row => row.Rewards.Count(reward => reward.Type == RedeemRewardSheet.RewardType.Item))!;
        // The popup gets the key as hex together with a state built on the spot, which links that
        // key's public half to the chosen gift.
        Find<CodeRewardPopup>().Show(
            ByteUtil.Hex(code.ByteArray), new RedeemCodeState([KeyValuePair.Create(code.PublicKey, new RedeemCodeState.Reward(gift.Id))]));
    }

    private static void Unpack()
    {
        // The button belongs to the popup that Give opens, so it can be pressed only afterwards.
        Give();
        Find<CodeRewardPopup>().Button.Press();
    }

    private static void Invite(Ground ground)
    {
        // The answer is recorded under the same address that the portal client gets below, and
        // before the popup can ask for it.
        ground.Host.Recorded.Web.Answer("http://portal", """
            {"referralCode":"FOX-7K2M","inviterReward":200,"inviteeReward":200,"inviteeLevelReward":100,"requiredLevel":10}
            """);
        Game.Instance.PortalConnect = new("http://portal");
        Find<InviteFriendsPopup>().Show();
        // Lets the host settle before returning, so callers can press buttons on a popup that has
        // taken in the answer.
        ground.Host.Settle();
    }
}
