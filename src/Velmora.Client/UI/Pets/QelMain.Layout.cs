namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QelMain
{
    private const float Width = 316, Height = 404;

    [Template("UI/Prefabs/UI_QelMain")]
    private static SceneObject Create() => Kit.Screen("UI_QelMain", "place/mirror", page =>
    {
        page.Night(0.4f);
        page.Fireflies();
        var back = page.Header("UI_QEL_TITLE");
        var (pets, den) = Way(page, -1, "place/den");
        den.Companion(At.Bottom(132, 0, 0), 1.35f);
        var (connect, door) = Way(page, 1, "place/tree/door");
        Name(den, "UI_PETS_TITLE");
        Name(door, "UI_QEL_CONNECT");
        var call = new Box(pets.SceneObject).Badge(At.TopRight(-7, -7, 28, 28));
        call.Show();
        var linked = door.Gained(At.Top(16, 136, 34), "icon/check", "UI_QMK_BADGE_LINKED");
        return new QelMain
        {
            BackButton = back, CollectionButton = pets, QelConnectButton = connect, Notification = call.SceneObject,
            ConnectedObject = linked.Whole,
        };
    });

    private static (Button Button, Box View) Way(Box page, int side, string place)
    {
        var root = page.Add("Way", At.Center(Width, Height, side * ((Width / 2) + 16), -30));
        var view = root.Window(At.Fill(), place);
        return (root.With(new Button()), view);
    }

    private static void Name(Box view, string key)
    {
        view.Surface(At.Along(0, 120), "ui/dusk");
        view.Text(At.Along(26, 44, 14, 14), Look.Title.At(31), key);
    }
}
