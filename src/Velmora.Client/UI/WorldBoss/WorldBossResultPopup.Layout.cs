namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossResultPopup
{
    [Template("UI/Prefabs/UI_WorldBossResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_WorldBossResultPopup", null, page =>
    {
        page.Night(0.8f);
        var praise = page.Celebration(At.Top(44, 430, 86)).Label;
        var grade = page.Image(At.Top(140, 226, 226), null);
        var best = page.Add("Best", At.Top(346, 184, 36), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        best.Text(At.Fill(14, 0, 14, 2), Look.Flag.At(17), "UI_WORLD_BOSS_NEW_BEST");
        var practice = page.Text(At.Top(492, 480, 32), Look.Caption.At(18), "UI_WORLD_BOSS_PRACTICE_RESULT");
        var gifts = page.Row(At.Top(466, 620, 70), 12);
        var courage = gifts.Cell(At.Size(70, 70));
        courage.Show("contest/courage", 4);
        return new WorldBossResultPopup
        {
            Praise = praise,
            Grade = grade,
            SeasonBestObject = best.SceneObject,
            PracticeText = practice.SceneObject,
            ScoreText = page.Label(At.Top(388, 520, 66), Look.Title.At(56)),
            SeasonPassObjs = courage.SceneObject,
            SeasonPassCourageAmount = courage.Count,
            RewardViews = gifts.With(new RewardRow { Cell = () => gifts.Cell(At.Size(70, 70)) }),
            CloseButton = page.GoOn(),
        };
    });
}
