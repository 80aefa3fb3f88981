namespace Velmora.UI;

using Velmora.Engine;
using static Theatre;

public sealed partial class CustomCraftResultScreen
{
    [Template("UI/Prefabs/UI_CustomCraftResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CustomCraftResultScreen", "place/stage/empty", page =>
    {
        var (thing, name, power) = Play(page, plateWidth: 270);
        Title(page, "UI_WORKSHOP_CUSTOM_CRAFT_SUCCESS");
        var gifts = Gifts(page);
        var top = page.Add("Top", At.Center(130, 36, 190, 120), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        return new CustomCraftResultScreen
        {
            CloseButton = Theatre.Close(page),
            Limelight = page.Limelight(Middle),
            View = page.With(new CustomCraftResultView
            {
                ItemView = thing,
                ItemNameText = name,
                BaseStatText = page.Label(At.Center(180, 44, -110, -88), Look.Title.At(24).To(Align.MiddleRight)),
                OptionCpText = power,
                TopPercentText = top.Label(At.Fill(16, 0, 16, 1), Look.Flag),
                TopFlag = top.SceneObject,
                OptionViews = [.. Enumerable.Range(0, Stats).Select(_ => Gift(gifts))],
                SkillView = Gift(gifts, SkillStar),
            }),
        };
    });
}
