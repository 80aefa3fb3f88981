namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossResultPopup
{
    private const float HalfWidth = 380, BoardHeight = 166;

    /// <summary>Where the result is told: at both sides of a hero who has won, and below the fallen one.</summary>
    private const float Beside = 278, BesideHero = 112, BelowHero = 366;

    private const float LineWidth = 290, AdviceWidth = 520, HighLine = 70, Line = 34;

    [Template("UI/Prefabs/UI_AdventureBossResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossResultPopup", null, page =>
    {
        page.Night(0.8f);
        var won = page.Triumph(At.Top(0));
        var board = page.Board(At.Top(372, 2 * HalfWidth, BoardHeight));
        var gifts = board.Row(At.Fill(), 0);
        var first = gifts.Add("First", At.Size(HalfWidth, BoardHeight));
        var found = gifts.Add("Found", At.Size(HalfWidth, BoardHeight));
        var lost = page.Triumph(At.Top(30), isWon: false);
        var way = page.Column(At.Top(BesideHero, LineWidth, HighLine + Line, -Beside), 0);
        var points = page.Column(At.Top(BesideHero, LineWidth, HighLine + Line, Beside), 0);
        var steps = page.Row(At.Bottom(22, 500, 64), 18);
        return new AdventureBossResultPopup
        {
            VictoryImageContainer = won,
            DefeatImageContainer = lost,
            Way = way.Rect,
            Points = points.Rect,
            SubTitle = way.Label(At.Size(LineWidth, HighLine), Look.Heading.At(23).To(Align.MiddleCenter)),
            ScoreText = points.Label(At.Size(LineWidth, HighLine), Look.Title.At(60)),
            CumulativeScoreText = points.Gained(At.Size(210, Line), "icon/star"),
            ApPotionUsed = way.Label(At.Size(LineWidth, Line), Look.Quiet.At(16).To(Align.MiddleCenter)),
            RewardBoard = board.SceneObject,
            FirstRewardGroup = first.SceneObject,
            FirstRewardsItemView = Gifts(first, "UI_ADVENTURE_BOSS_FIRST_TIME"),
            SecondRewardGroup = found.Rect,
            SecondRewardsItemView = Gifts(found, "UI_CONTEST_REWARDS"),
            RetryButton = steps.TextButton(At.Size(230, 64), "UI_ADVENTURE_BOSS_BREAKTHROUGH", Dye.Heather).SceneObject,
            TowerButton = steps.MainButton(At.Size(236, 70)).Says("UI_ADVENTURE_BOSS_TO_TOWER"),
        };
    });

    /// <summary>How far the climb went at the left, and its points at the right; after a defeat one below the other.</summary>
    private void PlaceLines(bool hasWon)
    {
        Way.AnchoredPosition = hasWon ? new(-Beside, -BesideHero) : new(0, -BelowHero);
        Points.AnchoredPosition = hasWon ? new(Beside, -BesideHero) : new(0, -BelowHero - HighLine - Line);
        SubTitle.Rect.SizeDelta = new(hasWon ? LineWidth : AdviceWidth, HighLine);
    }

    private static RewardRow Gifts(Box side, string key)
    {
        side.Heading(At.Across(14, 26, 28, 28), key);
        return side.Rewards(At.Across(56, 84, 16, 16), 80, 12);
    }
}
