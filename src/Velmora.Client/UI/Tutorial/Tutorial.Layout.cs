namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Tutorial
{
    private const float Width = 760, Height = 112;

    [Template("UI/Prefabs/UI_Tutorial")]
    private static SceneObject Create() => Kit.Screen("UI_Tutorial", null, page =>
    {
        var light = page.Spotlight();
        var next = page.Add("Next", At.Center(120, 120), new Image { Colour = Colour.Clear });
        return new Tutorial
        {
            background = page.With(new GuideBackground { mask = light.Opening.Rect, background = light.Night }),
            button = next.With(new Button()),
            arrow = Arrow(page),
            guideImage = page.Image(At.Center(420, 300), null),
            guideDialog = Dialog(page),
            skipButton = page.TextButton(At.TopRight(18, 16, 120, 44), "UI_SKIP", Dye.Heather),
        };
    });

    private static GuideArrow Arrow(Box page)
    {
        var root = page.Add("GuideArrow", At.Center(120, 120));
        Image Light(string picture) => root.Add(new Image { Sprite = Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(), null, null);
        return root.With(new GuideArrow { square = Light("ui/aim"), circle = Light("ui/aim/round"), arrowTransform = [root.Image(At.Top(-84, 72, 72), "ui/pointer").Rect] });
    }

    private static GuideDialog Dialog(Box page)
    {
        var (top, bottom) = (page.Add("Top", At.Top(224, Width, Height)), page.Add("Bottom", At.Bottom(26, Width, Height)));
        var place = bottom.Add("Dialog", At.Fill());
        var sheet = place.StorySheet(At.Fill(), 190, Height - 22);
        Box figure = new(sheet.Figure.SceneObject);
        return place.With(new GuideDialog
        {
            topContainer = top.Rect,
            bottomContainer = bottom.Rect,
            canvasGroup = place.With(new CanvasGroup()),
            sheet = sheet,
            commaList = [sheet.More],
            emojiList = [.. ((string[])["icon/heart", "icon/fury", "icon/help"]).Select(icon => figure.Image(At.TopRight(2, 6, 52, 52), icon).SceneObject)],
        });
    }
}
