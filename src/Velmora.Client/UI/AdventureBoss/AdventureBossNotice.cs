namespace Velmora.UI;

using Velmora.Engine;

/// <summary>News of the tower: a look at what it is about, a few words, and below them what can be done.</summary>
internal static class AdventureBossNotice
{
    public const float Width = 520;

    /// <summary>The picture of the tower, to which the window adds its figures.</summary>
    public static Box Notice(this Box box, string key)
    {
        box.Banner(key, width: 290);
        var view = box.Window(At.Across(40, 214, 26, 26), "place/tower");
        view.Image(At.Center(420, 420), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        return view;
    }

    public static Label Words(this Box box, string key) =>
        box.Text(At.Across(262, 62, 28, 28), Look.Body.At(17).To(Align.MiddleCenter), key);
}
