namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Tutorial
{
    private const float Width = 760, Height = 112;

    [Template("UI/Prefabs/UI_Tutorial")]
    private static SceneObject Create() => Kit.Screen("UI_Tutorial", null, page =>
    {
        var night = page.Add("Night", At.Fill());
        var blocker = night.Add(new Image { Colour = Colour.Clear }, At.Fill(), null, null);
        var light = night.Spotlight();
        var next = page.Add("Next", At.Center(120, 120), new Image { Colour = Colour.Clear });
        CanvasGroup ground = new() { TakesHits = false };
        CanvasGroup glow = new() { TakesHits = false };
        var dialog = Dialog(page, ground);
        var picture = new Box(dialog.SceneObject).Image(At.Top(-118, 96, 96), null);
        picture.SceneObject.SetActive(false);
        var skip = new Box(dialog.SceneObject).TextButton(At.BottomRight(58, -23, 116, 42), "UI_SKIP", Dye.Heather);
        skip.SceneObject.Add(new CanvasGroup { IgnoresParents = true });
        return new Tutorial
        {
            Background = night.With(new GuideBackground { Mask = light.Opening.Rect, Background = blocker }),
            Button = next.With(new Button()),
            GuideArrow = Arrow(page, glow),
            Light = glow,
            GuideDialog = dialog,
            GuideImage = picture,
            SkipButton = skip,
            Ground = ground,
        };
    });

    private static GuideArrow Arrow(Box page, CanvasGroup glow)
    {
        var root = page.Add("GuideArrow", At.Center(120, 120), glow);
        Image Light(string picture) =>
            root.Add(new Image { Sprite = Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(), null, null);
        var square = Light("ui/aim");
        var circle = Light("ui/aim/round");
        var side = root.Add("Side", At.Fill());
        return root.With(new GuideArrow
        {
            Square = square, Circle = circle, Side = side.Rect, Hand = side.Image(At.Top(-84, 72, 72), "ui/pointer").Rect,
        });
    }

    private static GuideDialog Dialog(Box page, CanvasGroup ground)
    {
        var top = page.Add("Top", At.Top(224, Width, Height));
        var bottom = page.Add("Bottom", At.Bottom(26, Width, Height));
        var place = bottom.Add("Dialog", At.Fill());
        var sheet = place.StorySheet(At.Fill(), 190, Height - 22);
        Box figure = new(sheet.Figure.SceneObject);
        return place.With(new GuideDialog
        {
            TopContainer = top.Rect,
            BottomContainer = bottom.Rect,
            GroundContainer = page.Add("Ground", At.Bottom(13, 960, 68), ground).Rect,
            CanvasGroup = place.With(new CanvasGroup { TakesHits = false }),
            Sheet = sheet,
            EmojiList = [.. ((string[])["icon/heart", "icon/star", "icon/help"])
                .Select(icon => figure.Image(At.TopLeft(2, 6, 52, 52), icon).SceneObject)],
        });
    }
}
