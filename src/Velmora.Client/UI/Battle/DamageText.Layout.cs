namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class DamageText
{
    [Template("UI/Prefabs/UI_DamageText")]
    private static SceneObject Create() => FloatingPieces.Float("UI_DamageText", 160, 50, (root, group) =>
    {
        var (labels, shadows) = root.Numbers(0, Look.Hit.Size);
        return new DamageText { Group = group, Labels = labels, Shadows = shadows };
    });
}
