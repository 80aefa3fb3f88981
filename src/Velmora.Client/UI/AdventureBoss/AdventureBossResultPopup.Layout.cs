namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossResultPopup
{
    private const float HalfWidth = 380, BoardHeight = 190;

    /// <summary>Where the result is told: below the word of a victory, and below the fallen hero.</summary>
    private const float BelowWord = 142, BelowHero = 384;

    [Template("UI/Prefabs/UI_AdventureBossResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossResultPopup", null, page =>
    {
        page.Night(0.8f);
        var word = page.Celebration(At.Top(44, 470, 86));
        var board = page.Board(At.Top(324, 2 * HalfWidth, BoardHeight));
        var gifts = board.Row(At.Fill(), 0);
        var first = gifts.Add("First", At.Size(HalfWidth, BoardHeight));
        var found = gifts.Add("Found", At.Size(HalfWidth, BoardHeight));
        var lost = page.Triumph(At.Top(30), isWon: false);
        var told = page.Column(At.Top(BelowWord, 520, 170), 0);
        var steps = page.Row(At.Bottom(22, 500, 64), 18);
        return new AdventureBossResultPopup
        {
            Word = word,
            DefeatImageContainer = lost,
            Told = told.Rect,
            SubTitle = told.Label(At.Size(520, 34), Look.Heading.At(23).To(Align.MiddleCenter)),
            ScoreText = told.Label(At.Size(520, 70), Look.Title.At(60)),
            CumulativeScoreText = told.Gained(At.Size(210, 34), "icon/star"),
            ApPotionUsed = told.Label(At.Size(520, 34), Look.Quiet.At(16).To(Align.MiddleCenter)),
            RewardBoard = board.SceneObject,
            FirstRewardGroup = first.SceneObject,
            FirstRewardsItemView = Gifts(first, "UI_ADVENTURE_BOSS_FIRST_TIME"),
            SecondRewardGroup = found.Rect,
            SecondRewardsItemView = Gifts(found, "UI_CONTEST_REWARDS"),
            RetryButton = steps.TextButton(At.Size(230, 64), "UI_ADVENTURE_BOSS_BREAKTHROUGH", Dye.Heather).SceneObject,
            TowerButton = steps.MainButton(At.Size(236, 70)).Says("UI_ADVENTURE_BOSS_TO_TOWER"),
        };
    });

    private static RewardRow Gifts(Box side, string key)
    {
        side.Heading(At.Across(20, 26, 28, 28), key);
        return side.Rewards(At.Across(68, 84, 16, 16), 80, 12);
    }
}
