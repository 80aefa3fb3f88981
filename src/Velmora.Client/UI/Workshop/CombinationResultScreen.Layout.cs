namespace Velmora.UI;

using Velmora.Engine;
using static Theatre;

public sealed partial class CombinationResultScreen
{
    [Template("UI/Prefabs/UI_CombinationResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CombinationResultScreen", "place/stage", page =>
    {
        var (thing, name, power) = Play(page);
        var gifts = Gifts(page);
        var found = page.Row(At.Center(200, 26, 0, -14), 6);
        return new CombinationResultScreen
        {
            TitleSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_SUCCESS"),
            TitleGreatSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_GREAT_SUCCESS"),
            TitleFoodSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_FOOD_SUCCESS"),
            Result = new(name, thing, page.Label(At.Center(180, 44, -110, -88), Look.Title.At(24).To(Align.MiddleRight)), power),
            PowerPlate = power.Whole,
            ItemStatOptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Gift(gifts))],
            ItemSkillOptionViews = [.. Enumerable.Range(0, Skills).Select(_ => Gift(gifts, SkillStar))],
            ItemStatIconViews = [.. Enumerable.Range(0, Stats).Select(_ => found.Image(At.Size(26, 26), StatStar))],
            ItemSkillIconViews = [.. Enumerable.Range(0, Skills).Select(_ => found.Image(At.Size(26, 26), SkillStar))],
            CloseButton = Theatre.Close(page),
            Limelight = page.Limelight(Middle),
        };
    });
}
