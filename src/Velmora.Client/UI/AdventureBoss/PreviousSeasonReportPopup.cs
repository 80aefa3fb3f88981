namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>A season that is over: who paid, who climbed, and what came of it.</summary>
public sealed partial class PreviousSeasonReportPopup : PopupWidget
{
    public required Label TotalBounty { get; init; }

    public required Label MyBounty { get; init; }

    public required IReadOnlyList<Label> OperationalRankUserNames { get; init; }

    public required IReadOnlyList<Label> OperationalRankBounties { get; init; }

    public required Label RandomWinner { get; init; }

    public required Label RandomWinnerBounty { get; init; }

    public required RewardRow MyBountyRewards { get; init; }

    public required Label TotalScore { get; init; }

    public required Label TotalExplorer { get; init; }

    public required Label TotalExplorerApUsage { get; init; }

    public required Label MyScore { get; init; }

    public required Label MyApUsage { get; init; }

    public required RewardRow MyExploreRewards { get; init; }

    /// <summary>Opens the report of a season; does nothing when there has been none.</summary>
    public void Show(AdventureBossSeason? season)
    {
        if (season is null)
        {
            Tell("UI_ADVENTURE_BOSS_NO_REPORT");
            return;
        }

        var bounties = season.Bounties;
        var board = season.Explorations;
        var explorer = season.Explorer;
        TotalBounty.Text = bounties.TotalBounty().Whole();
        MyBounty.Text = season.Investor?.Price.Whole() ?? "-";
        var best = bounties.Investors.OrderByDescending(investor => investor.Price).ToArray();
        for (var i = 0; i < OperationalRankUserNames.Count; i++)
        {
            var investor = best.ElementAtOrDefault(i);
            OperationalRankUserNames[i].Text = investor?.Name ?? "-";
            OperationalRankBounties[i].Text = investor?.Price.Whole() ?? "-";
        }

        RandomWinner.Text = board.RaffleWinnerName.Length > 0 ? board.RaffleWinnerName : "???";
        RandomWinnerBounty.Text = board.RaffleReward?.ToAmount() ?? "-";
        TotalScore.Text = board.TotalPoint.Parted();
        TotalExplorer.Text = board.ExplorerCount.Parted();
        TotalExplorerApUsage.Text = board.UsedApPotion.Parted();
        MyScore.Text = explorer is null ? "-" : Numbers.With(explorer.Score, Numbers.Share(explorer.Score, board.TotalPoint));
        MyApUsage.Text = explorer is null ? "-" : explorer.UsedApPotion.Parted();
        MyBountyRewards.Show(season.AddBountyRewards(new(null, [], [])));
        MyExploreRewards.Show(season.AddExploreRewards(new(null, [], []), withRaffle: false));
        Show();
    }
}
