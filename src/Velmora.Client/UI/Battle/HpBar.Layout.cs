namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class HpBar
{
    internal const float Height = 20;

    /// <summary>How far the level reaches over the bar, to the left, up and down.</summary>
    internal const float Overhang = 7;

    [Template("UI/Prefabs/UI_HpBar")]
    private static SceneObject Create() => FloatingPieces.Float("UI_HpBar", 150, 58, (root, _) =>
    {
        var (trough, number) = root.Trough(At.Along(6, 18, 18));
        At.Along(6, 18, left: 28, right: 4).Place(number.Rect); // beside the level
        var level = root.Add(
            "Level", At.BottomLeft(-6, -2, 34, 34), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        return new HpBar
        {
            AdditionalSlider = trough.Liquid(Dye.Water),
            Slider = trough.Liquid(Dye.Leaf),
            Label = number,
            LentLife = trough.Burst(At.Center(), "HpBarVFX"),
            LevelText = level.Label(At.Fill(2, 0, 2, 2), Look.Caption.At(14)),
            BuffLayout = root.Buffs(At.Across(-10, 30, 18), Align.MiddleLeft),
        };
    });
}
