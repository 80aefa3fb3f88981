namespace Velmora.UI;

using Velmora.Engine;

public static class Windows
{
    /// <summary>A look into a place, in a rim of brass. What is added to it stands in that place.</summary>
    public static Box Window(this Box box, At at, string place)
    {
        var frame = box.Board(at);
        var view = frame.Add("View", At.Fill(6), new SoftMask { Sprite = Assets.Load<Sprite>("ui/pane")! });
        view.Add("Place", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>(place), Until = Cover.Lamplight, TakesHits = false });
        return view;
    }
}
