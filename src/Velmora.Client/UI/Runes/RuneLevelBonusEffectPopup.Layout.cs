namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneLevelBonusEffectPopup
{
    private const float Height = 42;

    [Template("UI/Prefabs/UI_RuneLevelBonusEffectPopup")]
    private static SceneObject Create() => Kit.Popup("UI_RuneLevelBonusEffectPopup", 470, 462, box =>
    {
        box.Banner("UI_RUNE_LEVEL_BONUS", width: 260);
        box.Text(At.TopLeft(48, 44, 160, 24), Look.Quiet.At(15), "UI_RUNE_LEVEL_BONUS");
        box.Text(At.TopRight(48, 44, 160, 24), Look.Quiet.At(15).To(Align.MiddleRight), "UI_SKILL_EFFECT");
        return new RuneLevelBonusEffectPopup
        {
            Scroll = box.List(At.Fill(28, 74, 28, 30), new RuneLevelBonusEffectScroll { Cell = Tier, CellSize = Height, Spacing = 4 }),
        };
    });

    private static RuneLevelBonusEffectCell Tier() => ScrollLists.Cell(Height, root =>
    {
        root.Surface(At.Along(-4, 5), "ui/notch");
        var here = root.Add("Here", At.Fill(), new Image { Sprite = Dye.Wine.Of("block"), TakesHits = false });
        return new RuneLevelBonusEffectCell
        {
            FocusObject = here.SceneObject,
            BonusText = root.Label(At.Fill(20, 0, 220, 1), Look.Caption.At(17).To(Align.MiddleLeft)),
            RewardText = root.Label(At.Fill(160, 0, 20, 1), Look.Amount.At(17).To(Align.MiddleRight)),
        };
    });
}
