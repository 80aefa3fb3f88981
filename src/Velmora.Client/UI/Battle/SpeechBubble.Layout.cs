namespace Velmora.UI;

using Velmora.Engine;

public static class SpeechBubbles
{
    private const float Widest = 220;

    [Template("UI/Prefabs/UI_SpeechBubble")]
    private static SceneObject Create()
    {
        Box root = new(SceneObject.Ui("UI_SpeechBubble"));
        At.Center(0, 0).Place(root.Rect);
        return root.Bubble(string.Empty).SceneObject;
    }

    /// <summary>Grows upwards from its place, which is the tip.</summary>
    public static SpeechBubble SpeechBubble(this Box box, At at, string key = "") => box.Add("SpeechBubble", at, 0, 0).Bubble(key);

    private static SpeechBubble Bubble(this Box root, string key)
    {
        var body = root.Add(
            "Body", At.Bottom(12, Widest, 40), new VerticalGroup { Padding = new(14, 7, 14, 9), ControlsWidth = true, ControlsHeight = true },
            new FitContent { FitsWidth = true, FitsHeight = true });
        var quiet = Back("ui/tag");
        var loud = Back("ui/strip/chosen");
        loud.Enabled = false;
        var tip = body.Add("Tip", At.Bottom(-11, 20, 14), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false }, new LayoutItem { Ignored = true });
        tip.Rect.Pivot = new(0.5f, 0.15f);
        var look = Look.Paper.At(15) with { Wraps = false };
        var whole = body.Label(At.Size(), look);
        (whole.Shrinks, whole.Colour) = (false, Colour.Clear);
        var typed = new Box(whole.SceneObject).Label(At.Fill(), look);
        return root.With(new SpeechBubble
        {
            localizationKey = key,
            bubbleContainer = root.Rect,
            bubbleImages = [quiet, loud],
            contentSize = body.Rect,
            tempText = whole,
            realText = typed,
        });

        Image Back(string picture)
        {
            Image image = new() { Sprite = Assets.Load<Sprite>(picture), TakesHits = false };
            body.Add("Back", At.Fill(), image, new LayoutItem { Ignored = true });
            return image;
        }
    }
}
