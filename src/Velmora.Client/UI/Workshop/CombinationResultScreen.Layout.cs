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
            _titleSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_SUCCESS"),
            _titleGreatSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_GREAT_SUCCESS"),
            _titleFoodSuccessObject = Title(page, "UI_WORKSHOP_CRAFT_FOOD_SUCCESS"),
            _resultItem = new(name, thing, page.Label(At.Center(180, 44, -110, -88), Look.Title.At(24).To(Align.MiddleRight)), power),
            PowerPlate = (RectTransform)power.Whole.Transform,
            _itemStatOptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Gift(gifts))],
            _itemSkillOptionViews = [.. Enumerable.Range(0, Skills).Select(_ => Gift(gifts))],
            _itemOptionIconViews = [.. Enumerable.Range(0, Stats + Skills).Select(_ => found.Image(At.Size(26, 26), "icon/star"))],
            closeButton = Theatre.Close(page),
            limelight = page.Limelight(Middle),
        };
    });
}
