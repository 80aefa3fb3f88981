namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Status
{
    private const float PlateWidth = 330, LifeWidth = 268, HomeWidth = 160, LessonWidth = 76;

    /// <summary>Where the name stands in a fight.</summary>
    private static readonly Sides BesideLife = new(50, 7, 136, 35);

    /// <summary>In the village the purse begins there, on a narrow screen sooner.</summary>
    private float Room => Math.Min(202, Rect.Size.X - 703);

    [Template("UI/Prefabs/UI_Status")]
    private static SceneObject Create() => Kit.Screen("UI_Status", null, page =>
    {
        var plate = page.Board(At.TopLeft(52, 17, PlateWidth, 66));
        var name = plate.Label(At.Fill(), Look.Caption.At(17).To(Align.MiddleLeft) with { Cuts = true });
        name.Rect.Fill(BesideLife);
        var life = plate.FloatingBar(At.TopLeft(48, 32, LifeWidth, 14), Dye.Leaf);
        life.Label = plate.Label(At.Fill(132, 8, 16, 35), Look.Caption.At(14).To(Align.MiddleRight));
        var lesson = plate.Bar(At.TopLeft(50, 51, LifeWidth - 4 - LessonWidth, 5));
        lesson.Label = new Box(lesson.SceneObject).Label(
            At.Right(-LessonWidth, LessonWidth - 4, 14), Look.Caption.At(12).To(Align.MiddleRight) with { Cuts = true });
        var face = page.Portrait(At.TopLeft(16, 8, 82, 82));
        var shield = page.Add(
            "Level", At.TopLeft(66, 60, 36, 37), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        var buffs = page.Buffs(At.TopLeft(106, 84, 240, 30), Align.MiddleLeft);
        var timer = page.Timer(At.TopLeft(106, 126, 92, 26));
        return new Status
        {
            Board = plate.SceneObject.Get<Image>()!,
            CharacterView = face,
            NameText = name,
            LevelText = shield.Label(At.Fill(2, 0, 2, 2), Look.Badge),
            HpBar = life,
            ExpText = plate.Label(At.TopLeft(56, 47, HomeWidth, 20), Look.Caption.At(14).To(Align.MiddleLeft)),
            ExpBar = lesson,
            BuffLayout = buffs,
            BattleTimerContainer = timer.Whole,
            BattleTimerView = timer,
            BuffTooltip = page.Tooltip(),
        };
    });
}
