namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MissText
{
    [Template("UI/Prefabs/UI_MissText")]
    private static SceneObject Create() => FloatingPieces.Float("UI_MissText", 132, 36, (root, group) => new MissText { group = group, images = [Missed(root, false), Missed(root, true)] });

    /// <summary>The feather flies away from the blow.</summary>
    private static Image Missed(Box root, bool isFoe)
    {
        var chip = root.Add("Missed", At.Fill());
        var image = chip.With(new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(isFoe ? At.Right(-8, 44, 44) : At.Left(-8, 44, 44), "icon/speed");
        chip.Text(isFoe ? At.Fill(12, 0, 34, 1) : At.Fill(34, 0, 12, 1), Look.Amount.At(19), "UI_MISS");
        return image;
    }
}
