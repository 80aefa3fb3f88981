namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>What the first three places of a ranking are paid.</summary>
public sealed class RankingRewards : Component
{
    private const int RankingRewardFirst = 50, RankingRewardSecond = 30, RankingRewardThird = 10;

    public required Label DescriptionText { get; init; }

    public required IReadOnlyList<Label> RewardTexts { get; init; }

    public void Show() => SceneObject.SetActive(true);

    public void Hide() => SceneObject.SetActive(false);

    protected override void OnCreated()
    {
        DescriptionText.Says("UI_RANKING_REWARDS_DESCRIPTION");
        foreach (var (i, reward) in ((int[])[RankingRewardFirst, RankingRewardSecond, RankingRewardThird]).Index())
        {
            RewardTexts[i].Text = reward.Parted();
        }
    }
}

public static class RankingRewardsLayout
{
    public static RankingRewards RankingRewards(this Box box, At at)
    {
        var board = box.Panel(at);
        var places = board.Evenly(At.Along(20, 56, 20, 20), 8);
        return board.With(new RankingRewards
        {
            DescriptionText = board.Label(At.Across(16, 44, 24, 24), Look.Caption.At(18) with { Wraps = true }),
            RewardTexts = [.. Enumerable.Range(1, 3).Select(place => Reward(places.Add("Reward", At.Size()), place))],
        });
    }

    private static Label Reward(Box cell, int place)
    {
        cell.PlaceMark(At.Left(0, 40, 40)).Place = place;
        cell.Image(At.Left(42, 26, 26), "icon/coin");
        return cell.Label(At.Fill(72, 0, 0, 1), Look.Value.At(20));
    }
}
