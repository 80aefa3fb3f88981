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

    /// <summary>
    /// A panel over a popup, which is darkened meanwhile with all that surrounds it. Hidden at first. Only what was added to the popup
    /// before lies below it.
    /// </summary>
    public static (Box Veil, Box Panel) Over(this Box popup, float width, float height)
    {
        var veil = popup.Add("Over", At.Center(3000, 2000), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.62f) });
        veil.SceneObject.SetActive(false);
        return (veil, veil.Panel(At.Center(width, height)));
    }
}
