namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SweepResultPopup
{
    [Template("UI/Prefabs/UI_SweepResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_SweepResultPopup", null, page =>
    {
        const int most = 6;
        var land = page.PassingLands();
        var stand = page.Add("Character", At.Bottom(112, 0, 0));
        stand.Rect.LocalScale = new(118, 118, 1);
        var stage = page.Label(At.Top(16, 620, 46), Look.Place.At(32));
        var road = page.FloatingBar(At.Top(72, 360, 20), Dye.Amber);
        var count = page.Label(At.Top(66, 120, 30, 252), Look.Title.At(20).To(Align.MiddleLeft));
        var board = page.Board(At.Top(106, 720, 124));
        var exp = board.Gained(At.TopLeft(26, 14, 134, 34), "icon/growth");
        var courage = board.Gained(At.TopLeft(26, 56, 134, 34), "contest/courage");
        var marks = board.Row(At.Fill(172, 0, 16, 4), 10, Align.MiddleCenter);
        var traces = Enumerable.Range(0, most).Select(_ =>
        {
            var cell = marks.Cell(At.Size(76, 76));
            cell.SetToUnknown();
            return cell.SceneObject;
        });
        var items = board.Grid(At.Fill(172, 0, 16, 4), 52, 52, 5, Align.MiddleCenter);
        var level = page.Add("Level", At.Bottom(95, 230, 38), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        var steps = page.Row(At.Bottom(18, 400, 70), 19);
        var ok = steps.MainButton(At.Size(200, 70), size: 26);
        ok.Says("UI_OK");
        return new SweepResultPopup
        {
            Background = land,
            Character = stand.With(new HeroStand { Tallest = 2.4f }),
            StageText = stage,
            AttackCountBar = road,
            AttackCountText = count,
            ExpText = exp,
            Items = items.With(new RewardRow { Cell = () => items.Cell(At.Size(52, 52)) }),
            LevelText = new(level.SceneObject, level.Label(At.Fill(16, 0, 16, 2), Look.Flag.At(20))),
            QuestionMarks = [.. traces],
            OkButton = ok,
            MainButton = steps.TextButton(At.Size(130, 54), "UI_MAIN", Dye.Heather),
            SeasonPassObjs = [courage.Whole],
            SeasonPassCourageAmount = courage,
        };
    });
}
