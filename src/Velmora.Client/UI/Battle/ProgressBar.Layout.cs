namespace Velmora.UI;

using Velmora.Engine;

public partial class ProgressBar
{
    [Template("UI/Prefabs/UI_ProgressBar")]
    private static SceneObject Create() => FloatingPieces.Float("UI_ProgressBar", 130, 18, (root, _) =>
    {
        var (trough, number) = root.Trough(At.Fill());
        return new ProgressBar { Slider = trough.Liquid(Dye.Leaf), Label = number };
    });
}
