namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CriticalText
{
    [Template("UI/Prefabs/UI_CriticalText")]
    private static SceneObject Create() => FloatingPieces.Float("UI_CriticalText", 204, 128, (root, group) =>
    {
        Image star = new() { Sprite = Assets.Load<Sprite>("ui/burst"), TakesHits = false };
        var burst = root.Add("Burst", At.Fill(), star);
        burst.Rect.LocalEulerAngles = new(0, 0, 7);
        burst.Text(At.Across(18, 26), Look.Caption.At(19), "UI_CRITICAL");
        var (labels, shadows) = burst.Numbers(new(0, 34, 0, 22), 50);
        return new CriticalText { Burst = star, Group = group, Labels = labels, Shadows = shadows };
    });
}
