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
            _titleSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_SUCCESS"),
            _titleGreatSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_GREAT_SUCCESS"),
            _titleFailSuccessObject = Title(page, "UI_WORKSHOP_ENHANCE_FAIL", isWon: false),
            _resultItem = new(thing, name, before, after, power),
            _itemMainStatView = Gift(gifts),
            _itemStatOptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Gift(gifts))],
            _itemSkillOptionViews = [.. Enumerable.Range(0, Skills).Select(_ => Gift(gifts))],
            closeButton = Theatre.Close(page),
            wearButton = page.TextButton(At.Bottom(18, 190, 62, 230), "UI_EQUIP", Dye.Heather),
            limelight = page.Limelight(Middle),
        };
    });
}
