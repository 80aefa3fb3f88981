namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

/// <summary>News, gifts and company.</summary>
internal static class NewsSamples
{
    private const string Lobby = "place/lobby";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<CodeRewardPopup>("town-code", behind: Lobby), Drawn.Of<CodeRewardPopup>("town-code-open", Open, Lobby, seconds: 4),
        Drawn.Of<CodeRewardPopup>("town-code-narrow", Open, Lobby, width: 1024, height: 768, seconds: 4),
        Drawn.Of<CodeRewardPopup>("town-code-wide", Open, Lobby, width: 1680, seconds: 4),
        Drawn.Of<InviteFriendsPopup>("town-friends", behind: Lobby),
        Drawn.Of<InviteFriendsPopup>("town-friends-code", friends => friends.CodePopup.Root.SetActive(true), behind: Lobby),
        Drawn.Of<InviteFriendsPopup>("town-friends-refused", Refuse, behind: Lobby),
        Drawn.Of<ChatPopup>("town-chat", behind: Lobby), Drawn.Of<ClanRankPopup>("town-clans", behind: Lobby),
    ];

    [Sample]
    private static void Fill(CodeRewardPopup gifts) => gifts.Count.Count = 1;

    /// <summary>More than a row.</summary>
    private static void Open(CodeRewardPopup gifts) => gifts.Effector.Play(
    [
        .. SampleTables.All.Get<MaterialItemSheet>().Values.Take(14).Select((row, i) => ((ItemBase)ItemFactory.CreateMaterial(row), i + 1)),
    ]);

    [Sample]
    private static void Fill(InviteFriendsPopup friends)
    {
        friends.ReferralRewardText.Text = InviteFriendsPopup.Promise(
            new() { inviterReward = 200, inviteeReward = 200, inviteeLevelReward = 100, requiredLevel = 10 });
        friends.ReferralCodeText.Text = "FOX-7K2M";
    }

    private static void Refuse(InviteFriendsPopup friends)
    {
        friends.ErrorMessage.Text.Text = L10nManager.Localize("UI_FRIENDS_OWN_CODE");
        friends.ErrorMessage.Root.SetActive(true);
    }

    [Sample]
    private static void Fill(ClanRankPopup clans)
    {
        Hide(clans.MissingObject, clans.PreloadingObject);
        foreach (var (rank, name, score) in ((int, string, string)[])
            [
                (1, "Night Foxes", "182,400"), (2, "Root Walkers", "176,020"), (3, "Last Lanterns", "169,310"),
                (4, "Moss & Ember", "151,900"), (5, "Quiet Owls", "149,760"), (6, "Sap Runners", "140,200"),
            ])
        {
            Show(clans.Cell(), rank, name, score);
        }

        Show(clans.MyInfo, 27, "Windmill Club", "64,180");
    }

    private static void Show(ClanRankCell cell, int rank, string name, string score)
    {
        cell.RankImage.Place = rank;
        cell.ClanName.Text = name;
        cell.ClanScore.Text = score;
        cell.ClanIcon.Enabled = false;
    }
}
