namespace Velmora.UI;

using Velmora.Engine;

public static class FramedPictures
{
    /// <summary>A picture behind brass. It fills its frame whatever its own form is.</summary>
    public static Cover Framed(this Box box, At at, string? picture = null)
    {
        var root = box.Add("Framed", at);
        var view = root.Add("View", At.Fill(1), new ClipRect());
        var cover = view.Add(
            new Cover { Sprite = picture is null ? null : Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(), null, null);
        root.Add("Brass", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/frame"), TakesHits = false });
        return cover;
    }
}
