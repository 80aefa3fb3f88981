namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Blind
{
    [Template("UI/Prefabs/UI_Blind")]
    private static SceneObject Create() => Kit.Screen("UI_Blind", null, page =>
        new Blind
        {
            Image = page.Add(new Image { Colour = 0x0c0719 }, At.Fill(), null, null),
            Content = page.Label(At.Center(760, 220), Look.Place.At(34) with { Wraps = true }),
        });
}
