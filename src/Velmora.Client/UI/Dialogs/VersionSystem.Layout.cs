namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class VersionSystem
{
    [Template("UI/Prefabs/UI_VersionSystem")]
    private static SceneObject Create() => Kit.Screen("UI_VersionSystem", null, page =>
    {
        var look = Look.Quiet.At(10) with { Letters = Look.Quiet.Letters with { Fill = new(0.76f, 0.66f, 0.87f, 0.6f) } };
        return new VersionSystem { InformationText = page.Label(At.BottomLeft(8, 0, 620, 13), look) };
    });
}
