namespace Velmora.UI;

using Velmora.Engine;
using static Theatre;

public sealed partial class EnhancementResultScreen
{
    [Template("UI/Prefabs/UI_EnhancementResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_EnhancementResultScreen", "place/stage", page =>
    {
        var (thing, name, power) = Play(page);
        var gifts = Gifts(page);
        var steps = page.Add("Level", At.Center(200, 50, -104, -88));
        steps.Image(At.Center(30, 30), "icon/next");
        var before = steps.Label(At.Fill(0, 0, 122, 0), Look.Place.At(26).To(Align.MiddleRight));
        var after = steps.Label(At.Fill(122, 0, 0, 0), Look.Place.At(38).To(Align.MiddleLeft));
        return new EnhancementResultScreen
        {
            TitleSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_SUCCESS"),
            TitleCloserObject = Title(page, "UI_WORKSHOP_ENHANCE_CLOSER"),
            TitleGreatSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_GREAT_SUCCESS"),
            TitleFailSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_FAIL", isWon: false),
            Result = new(thing, name, before, after, power),
            LevelSteps = steps.SceneObject,
            WayToLevel = page.Label(At.Center(200, 50, -104, -88), Look.Place.At(20)),
            ItemMainStatView = Gift(gifts),
            ItemStatOptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Gift(gifts))],
            ItemSkillOptionViews = [.. Enumerable.Range(0, Skills).Select(_ => Gift(gifts))],
            CloseButton = Theatre.Close(page),
            Limelight = page.Limelight(Middle),
        };
    });
}
