namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonDetailPopup
{
    private const int MostStats = 4;

    [Template("UI/Prefabs/UI_SummonDetailPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonDetailPopup", 740, 478, box =>
    {
        var view = box.Window(At.DownLeft(28, 344, 36, 28), "place/mirror");
        var character = view.Add("Character", At.Fill());
        var stand = character.Add("Stand", At.Bottom(84, 0, 0));
        stand.Rect.LocalScale = new(108, 108, 1);
        var alone = view.Add("Alone", At.Fill());
        alone.Image(At.Center(460, 460, 0, 20), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });

        var sheet = box.Add("Sheet", At.DownRight(30, 316, 44, 28));
        var options = sheet.Text(At.Across(86, 20), Look.Quiet, "UI_OPTIONS");
        var main = sheet.Text(At.Across(-10, 20, 78), Look.Quiet, "UI_WORKSHOP_BASE");
        var paper = sheet.Parchment(At.Along(0, 122));
        return new SummonDetailPopup
        {
            TitleText = box.Banner(width: 360),
            CombatPointText = sheet.Label(At.Across(38, 36, 78, 0), Look.Title.At(26).To(Align.MiddleLeft)),
            GradeText = sheet.Label(At.TopRight(2, 10, 110, 26), Look.Heading.At(16).To(Align.MiddleRight)),
            OptionsTitle = options.SceneObject,
            MainTitle = main.SceneObject,
            MainStatText = sheet.Label(At.Across(8, 30, 78, 0), Look.Heading.At(20)),
            RecipeOptionView = sheet.Column(At.Fill(0, 108, 0, 126), 0).RecipeOptions(
                At.Size(316, 36), MostStats, Look.Value.At(19), Look.Quiet),
            IconImages = [sheet.Image(At.TopLeft(0, 8, 66, 66), null), alone.Image(At.Center(190, 190, 0, 20), null)],
            CharacterView = character.SceneObject,
            Stand = stand.With(new HeroStand { Room = 1.5f }),
            IconView = alone.SceneObject,
            SkillTooltip = paper.SceneObject,
            SkillTitle = paper.Label(At.Across(10, 26, 18, 18), Look.PaperTitle),
            SkillContent = paper.Label(At.Fill(18, 40, 18, 10), Look.Paper.At(15.5f).To(Align.TopLeft)),
        };
    });
}
