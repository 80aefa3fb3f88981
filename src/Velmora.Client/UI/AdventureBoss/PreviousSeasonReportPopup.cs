namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>A season that is over: who paid, who climbed, and what came of it.</summary>
public sealed partial class PreviousSeasonReportPopup : PopupWidget
{
    /// <summary>The height of the board when the player has climbed, and the least when he has not.</summary>
    private const float Full = 540, Low = 300;

    public required BoardFit Fit { get; init; }

    public required Label TotalBounty { get; init; }

    public required LabelledPart MyBounty { get; init; }

    public required IReadOnlyList<LabelledPart> OperationalRankUserNames { get; init; }

    public required IReadOnlyList<Label> OperationalRankBounties { get; init; }

    public required LabelledPart RandomWinner { get; init; }

    public required Label RandomWinnerBounty { get; init; }

    public required RewardRow MyBountyRewards { get; init; }

    public required Label TotalScore { get; init; }

    public required LabelledPart TotalExplorer { get; init; }

    public required LabelledPart TotalExplorerApUsage { get; init; }

    /// <summary>Stands for all about the climb when there was none.</summary>
    public required Label NobodyText { get; init; }

    /// <summary>Hidden when the player has not climbed.</summary>
    public required SceneObject OwnClimb { get; init; }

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
        MyBounty.Text = season.Investor?.Price.Whole() ?? string.Empty;
        MyBounty.Whole.SetActive(season.Investor is not null);
        var best = bounties.Investors.OrderByDescending(investor => investor.Price).ToArray();
        for (var i = 0; i < OperationalRankUserNames.Count; i++)
        {
            OperationalRankUserNames[i].Whole.SetActive(i < best.Length);
            if (i < best.Length)
            {
                OperationalRankUserNames[i].Text = best[i].Name;
                OperationalRankBounties[i].Text = best[i].Price.Whole();
            }
        }

        var hasClimbers = board.ExplorerCount > 0;
        RandomWinner.Whole.SetActive(hasClimbers);
        TotalExplorer.Whole.SetActive(hasClimbers);
        TotalExplorerApUsage.Whole.SetActive(hasClimbers);
        NobodyText.SceneObject.SetActive(!hasClimbers);
        OwnClimb.SetActive(explorer is not null);
        Fit.Least = explorer is null ? Low : Full;
        RandomWinner.Text = board.RaffleWinnerName.Length > 0 ? board.RaffleWinnerName : "???";
        RandomWinnerBounty.Text = board.RaffleReward?.ToAmount() ?? "-";
        TotalScore.Text = board.TotalPoint.Parted();
        TotalExplorer.Text = board.ExplorerCount.Parted();
        TotalExplorerApUsage.Text = board.UsedApPotion.Parted();
        MyScore.Text = explorer is null ? "-" : Numbers.With(explorer.Score, Numbers.Share(explorer.Score, board.TotalPoint));
        MyApUsage.Text = explorer is null ? "-" : explorer.UsedApPotion.Parted();
        MyBountyRewards.Show(season.AddBountyRewards(new(null, [], [])));
        MyBountyRewards.SceneObject.SetActive(MyBountyRewards.Cells.Any(cell => cell.SceneObject.ActiveSelf));
        MyExploreRewards.Show(season.AddExploreRewards(new(null, [], []), withRaffle: false));
        Show();
    }
}
