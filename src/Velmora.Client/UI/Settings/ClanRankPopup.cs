namespace Velmora.UI;

using GeneratedApiNamespace.ArenaServiceClient;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The clans, the strongest first, and the player's own below them.</summary>
public sealed partial class ClanRankPopup : PopupWidget
{
    private readonly List<ClanRankCell> _cells = [];

    public required Button closeButton { get; init; }

    public required ClanRankCell myInfo { get; init; }

    public required ScrollView clanRankScroll { get; init; }

    public required Func<ClanRankCell> cell { get; init; }

    public required SceneObject preloadingObject { get; init; }

    public required SceneObject missingObject { get; init; }

    public required Label missingText { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        FillDataAsync().Forget("The clans");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    private async Task FillDataAsync()
    {
        missingText.Text = L10nManager.Localize("UI_CLAN_RANK_DATA_NOT_FOUND");
        missingObject.SetActive(States.Instance.CurrentAvatarState is null);
        if (States.Instance.CurrentAvatarState is null)
        {
            preloadingObject.SetActive(false);
            return;
        }

        preloadingObject.SetActive(true);
        try
        {
            var reply = await ApiClients.Instance.Arenaservicemanager.Client.GetClansLeaderboardAsync(
                ArenaServiceManager.CreateCurrentJwt());
            missingObject.SetActive(reply.Value is not { Leaderboard.Count: > 0 });
            Fill(reply.Value ?? new([], null));
        }
        finally
        {
            preloadingObject.SetActive(false);
        }
    }

    private void Fill(ClanLeaderboardResponse answer)
    {
        while (_cells.Count < answer.Leaderboard.Count)
        {
            _cells.Add(cell());
        }

        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SceneObject.SetActive(i < answer.Leaderboard.Count);
            if (i < answer.Leaderboard.Count)
            {
                _cells[i].Show(answer.Leaderboard[i]);
            }
        }

        clanRankScroll.Content.AnchoredPosition = default;
        myInfo.SceneObject.SetActive(answer.MyClan is not null);
        if (answer.MyClan is { } mine)
        {
            myInfo.Show(mine);
        }
    }
}
