namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MissText
{
    [Template("UI/Prefabs/UI_MissText")]
    private static SceneObject Create() => FloatingPieces.Float("UI_MissText", 160, 50, (root, group) =>
    {
        var (labels, shadows) = root.Numbers(0, 24);
        return new MissText { Group = group, Labels = labels, Shadows = shadows };
    });
}
