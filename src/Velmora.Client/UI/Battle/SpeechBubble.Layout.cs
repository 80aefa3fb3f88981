namespace Velmora.UI;

using Velmora.Engine;

public static class SpeechBubbles
{
    internal const float Widest = 240;

    [Template("UI/Prefabs/UI_SpeechBubble")]
    private static SceneObject Create()
    {
        Box root = new(SceneObject.Ui("UI_SpeechBubble"));
        At.Center(0, 0).Place(root.Rect);
        return root.Bubble(string.Empty).SceneObject;
    }

    /// <summary>A bubble that grows upwards from its tip, which stands at the given place.</summary>
    public static SpeechBubble SpeechBubble(this Box box, At at, string key = "") => box.Add("SpeechBubble", at, 0, 0).Bubble(key);

    private static SpeechBubble Bubble(this Box root, string key)
    {
        var body = root.Add(
            "Body", At.Bottom(12, Widest, 40),
            new VerticalGroup { Padding = new(14, 7, 14, 9), ControlsWidth = true, ControlsHeight = true },
            new FitContent { FitsWidth = true, FitsHeight = true });
        var quiet = Back("ui/tag");
        var loud = Back("ui/strip/chosen");
        loud.Enabled = false;
        var tip = body.Add(
            "Tip", At.Bottom(-11, 20, 14), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false },
            new LayoutItem { Ignored = true });
        tip.Rect.Pivot = new(0.5f, 0.15f);
        var whole = body.Label(At.Size(), Look.Paper.At(15));
        whole.Shrinks = false;
        whole.Colour = Colour.Clear;
        var typed = new Box(whole.SceneObject).Label(At.Fill(), Look.Paper.At(15));
        return root.With(new SpeechBubble
        {
            LocalizationKey = key,
            BubbleContainer = root.Rect,
            BubbleImages = [quiet, loud],
            ContentSize = body.Rect,
            TempText = whole,
            Width = whole.SceneObject.Add(new LayoutItem()),
            Tip = tip.Rect,
            RealText = typed,
        });

        Image Back(string picture)
        {
            Image image = new() { Sprite = Assets.Load<Sprite>(picture), TakesHits = false };
            body.Add("Back", At.Fill(), image, new LayoutItem { Ignored = true });
            return image;
        }
    }
}
