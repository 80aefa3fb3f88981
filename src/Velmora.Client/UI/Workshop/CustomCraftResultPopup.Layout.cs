namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CustomCraftResultPopup
{
    [Template("UI/Prefabs/UI_CustomCraftResultPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CustomCraftResultPopup", 700, 474, board =>
    {
        board.Rays(At.Top(-42, 330, 330));
        board.Banner("UI_CUSTOM_CRAFT_RESULT", width: 260);
        var top = board.Add("Top", At.Top(60, 120, 34, 160), new Image { Sprite = Dye.Moss.Of("flag"), TakesHits = false });
        var plate = board.Add(
            "Power", At.Top(240, 270, 46, 144), new Image { Sprite = Assets.Load<Sprite>("ui/plate"), TakesHits = false });
        var gifts = board.Row(At.Top(298, 800, 78), 10);
        gifts.Rect.LocalScale = new(0.8f, 0.8f, 1);
        return new CustomCraftResultPopup
        {
            CloseButton = board.TextButton(At.Bottom(28, 240, 60), "UI_OK"),
            View = board.With(new CustomCraftResultView
            {
                ItemView = board.Image(At.Top(40, 156, 156), null),
                ItemNameText = board.Label(At.Across(200, 36, 30, 30), Look.Title.At(25)),
                BaseStatText = board.Label(At.Top(241, 180, 44, -108), Look.Title.At(22).To(Align.MiddleRight)),
                OptionCpText = plate.Label(At.Fill(20, 2, 20, 5), Look.Title.At(21)),
                TopPercentText = top.Label(At.Fill(14, 0, 14, 1), Look.Flag.At(16)),
                TopFlag = top.SceneObject,
                OptionViews = [.. Enumerable.Range(0, Theatre.Stats).Select(_ => Theatre.Gift(gifts))],
                SkillView = Theatre.Gift(gifts, Theatre.SkillStar),
            }),
        };
    });
}
