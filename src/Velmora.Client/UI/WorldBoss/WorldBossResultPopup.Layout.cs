namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossResultPopup
{
    [Template("UI/Prefabs/UI_WorldBossResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBossResultPopup", null, page =>
    {
        page.Night(0.8f);
        page.Celebration(At.Top(44, 430, 86)).Label.Says("UI_WORLD_BOSS_WELL_FOUGHT");
        var grade = page.Image(null, At.Top(140, 226, 226));
        var best = page.Add("Best", At.Top(346, 184, 36), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        best.Text(Look.Flag.At(17), At.Fill(14, 0, 14, 2), "UI_WORLD_BOSS_NEW_BEST");
        var practice = page.Text(Look.Caption.At(18), At.Top(492, 480, 32), "UI_WORLD_BOSS_PRACTICE_RESULT");
        var gifts = page.Row(At.Top(466, 620, 70), 12);
        var courage = gifts.Cell(At.Size(70, 70));
        courage.Show("contest/courage", 4);
        return new WorldBossResultPopup
        {
            grade = grade,
            seasonBestObject = best.SceneObject,
            practiceText = practice.SceneObject,
            scoreText = page.Label(Look.Title.At(56), At.Top(388, 520, 66)),
            seasonPassObjs = courage.SceneObject,
            seasonPassCourageAmount = courage.Count,
            rewardViews = gifts.With(new RewardRow { Cell = () => gifts.Cell(At.Size(70, 70)) }),
            closeButton = page.TextButton("UI_CONTEST_CONTINUE", At.Bottom(18, 236, 62)),
        };
    });
}

public sealed partial class WorldBossRewardScreen
{
    [Template("UI/Prefabs/UI_WorldBossRewardScreen")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBossRewardScreen", null, page =>
    {
        page.Night(0.8f);
        var cloth = page.Celebration(At.Top(60, 470, 86));
        page.Image("contest/hoard", At.Top(160, 216, 216));
        var crystal = page.Add("Crystal", At.Top(384, 260, 62));
        crystal.Image("icon/crystal", At.Left(34, 58, 58));
        return new WorldBossRewardScreen
        {
            titleText = cloth.Label,
            crystalCountText = crystal.Label(Look.Title.At(44).To(Align.MiddleLeft), At.Fill(104, 0, 0, 2)),
            runes = page.Rewards(At.Top(466, 700, 78), 78, 14),
            continueText = page.Label(Look.Caption.At(17), At.Bottom(30, 480, 30)),
        };
    });
}
