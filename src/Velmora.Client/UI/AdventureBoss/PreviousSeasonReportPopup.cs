namespace Velmora.UI;

using Velmora.Engine;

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
}
