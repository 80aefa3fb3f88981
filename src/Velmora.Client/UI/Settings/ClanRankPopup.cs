namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The clans, the strongest first, and the player's own below them.</summary>
public sealed partial class ClanRankPopup : PopupWidget
{
    private readonly List<ClanRankCell> _cells = [];

    public required ClanRankCell MyInfo { get; init; }

    public required ScrollView ClanRankScroll { get; init; }

    public required Func<ClanRankCell> Cell { get; init; }

    public required SceneObject PreloadingObject { get; init; }

    public required SceneObject MissingObject { get; init; }

    public required Label MissingText { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        FillDataAsync().Forget("The clans");
    }

    private async Task FillDataAsync()
    {
        MissingText.Text = L10nManager.Localize("UI_CLAN_RANK_DATA_NOT_FOUND");
        MissingObject.SetActive(States.Instance.CurrentAvatarState is null);
        if (States.Instance.CurrentAvatarState is null)
        {
            PreloadingObject.SetActive(false);
            return;
        }

        PreloadingObject.SetActive(true);
        try
        {
            var reply = await ApiClients.Instance.Arenaservicemanager.Client.GetClansLeaderboardAsync(
                ArenaServiceManager.CreateCurrentJwt());
            MissingObject.SetActive(reply.Value is not { Leaderboard.Count: > 0 });
            Fill(reply.Value ?? new([], null));
        }
        finally
        {
            PreloadingObject.SetActive(false);
        }
    }

    private void Fill(ClanLeaderboardResponse answer)
    {
        _cells.Fill(Cell, answer.Leaderboard, (cell, clan) => cell.Show(clan));
        ClanRankScroll.Content.AnchoredPosition = default;
        MyInfo.SceneObject.SetActive(answer.MyClan is not null);
        if (answer.MyClan is { } mine)
        {
            MyInfo.Show(mine);
        }
    }
}
