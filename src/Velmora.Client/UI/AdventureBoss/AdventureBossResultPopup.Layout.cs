namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossResultPopup
{
    private const float HalfWidth = 380, BoardHeight = 190;

    [Template("UI/Prefabs/UI_AdventureBossResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossResultPopup", null, page =>
    {
        page.Night(0.8f);
        var word = page.Celebration(At.Top(44, 470, 86));
        var board = page.Board(At.Top(324, 2 * HalfWidth, BoardHeight));
        var gifts = board.Row(At.Fill(), 0);
        var first = gifts.Add("First", At.Size(HalfWidth, BoardHeight));
        var found = gifts.Add("Found", At.Size(HalfWidth, BoardHeight));
        var total = page.Gained(At.Top(246, 210, 34), "icon/star");
        var steps = page.Row(At.Bottom(22, 500, 64), 18);
        return new AdventureBossResultPopup
        {
            ResultText = word.Label,
            SubTitle = page.Label(At.Top(142, 520, 34), Look.Heading.At(23).To(Align.MiddleCenter)),
            ScoreText = page.Label(At.Top(176, 520, 70), Look.Title.At(60)),
            CumulativeScoreText = total,
            ApPotionUsed = page.Label(At.Top(287, 520, 24), Look.Quiet.At(16).To(Align.MiddleCenter)),
            RewardBoard = board.SceneObject,
            FirstRewardGroup = first.SceneObject,
            FirstRewardsItemView = Gifts(first, "UI_ADVENTURE_BOSS_FIRST_TIME"),
            SecondRewardGroup = found.Rect,
            SecondRewardsItemView = Gifts(found, "UI_CONTEST_REWARDS"),
            ClearEffect = [word.Rays.SceneObject],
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
