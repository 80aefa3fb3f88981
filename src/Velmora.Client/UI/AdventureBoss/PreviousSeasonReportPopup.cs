namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;

/// <summary>A season that is over: who paid, who climbed, and what came of it.</summary>
public sealed partial class PreviousSeasonReportPopup : PopupWidget
{
    public required Label totalBounty { get; init; }

    public required Label myBounty { get; init; }

    public required IReadOnlyList<Label> operationalRankUserNames { get; init; }

    public required IReadOnlyList<Label> operationalRankBounties { get; init; }

    public required Label randomWinner { get; init; }

    public required Label randomWinnerBounty { get; init; }

    public required RewardRow myBountyRewards { get; init; }

    public required Label totalScore { get; init; }

    public required Label totalExplorer { get; init; }

    public required Label totalExplorerApUsage { get; init; }

    public required Label myScore { get; init; }

    public required Label myApUsage { get; init; }

    public required RewardRow myExploreRewards { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    /// <summary>Opens the report of a season; does nothing when there has been none.</summary>
    public void Show(AdventureBossSeason? season)
    {
        if (season is null)
        {
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("UI_ADVENTURE_BOSS_NO_REPORT"), NotificationCell.NotificationType.Information);
            return;
        }

        var (bounties, board, explorer) = (season.Bounties, season.Explorations, season.Explorer);
        (totalBounty.Text, myBounty.Text) = (bounties.totalBounty().Whole(), season.Investor?.Price.Whole() ?? "-");
        var best = bounties.Investors.OrderByDescending(investor => investor.Price).ToArray();
        for (var i = 0; i < operationalRankUserNames.Count; i++)
        {
            (operationalRankUserNames[i].Text, operationalRankBounties[i].Text) = i < best.Length
                ? (best[i].Name, best[i].Price.Whole())
                : ("-", "-");
        }

        (randomWinner.Text, randomWinnerBounty.Text) =
            (board.RaffleWinnerName.Length > 0 ? board.RaffleWinnerName : "???", board.RaffleReward?.Whole() ?? "-");
        totalScore.Text = board.TotalPoint.ToString("#,0", CultureInfo.InvariantCulture);
        totalExplorer.Text = board.ExplorerCount.ToString("#,0", CultureInfo.InvariantCulture);
        totalExplorerApUsage.Text = board.UsedApPotion.ToString("#,0", CultureInfo.InvariantCulture);
        var share = board.TotalPoint > 0 ? (explorer?.Score ?? 0) * 100.0 / board.TotalPoint : 0;
        myScore.Text = explorer is null ? "-" : string.Create(CultureInfo.InvariantCulture, $"{explorer.Score:#,0} ({share:0.#}%)");
        myApUsage.Text = explorer is null ? "-" : explorer.UsedApPotion.ToString("#,0", CultureInfo.InvariantCulture);
        myBountyRewards.Show(season.AddBountyRewards(new(null, [], [])));
        myExploreRewards.Show(season.AddExploreRewards(new(null, [], []), withRaffle: false));
        Show();
    }
}
