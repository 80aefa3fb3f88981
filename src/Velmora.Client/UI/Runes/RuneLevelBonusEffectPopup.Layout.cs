namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RuneLevelBonusEffectPopup
{
    [Template("UI/Prefabs/UI_RuneLevelBonusEffectPopup")]
    private static SceneObject Create() => Kit.Popup("UI_RuneLevelBonusEffectPopup", 470, 462, box =>
    {
        box.Banner(width: 260).Says("UI_RUNE_LEVEL_BONUS");
        box.Scroll(At.Fill(28, 48, 28, 30), out var content, 4);
        return new RuneLevelBonusEffectPopup { closeButton = box.Close(), scroll = content.With(new RuneLevelBonusEffectScroll { cell = () => Tier(content) }) };
    });

    private static RuneLevelBonusEffectCell Tier(Box content)
    {
        var root = content.Add("Tier", At.Size(400, 42));
        root.Surface(At.Along(-4, 5), "ui/notch");
        var here = root.Add("Here", At.Fill(), new Image { Sprite = Dye.Heather.Of("block"), TakesHits = false });
        return root.With(new RuneLevelBonusEffectCell
        {
            focusObject = here.SceneObject,
            bonusText = root.Label(At.Fill(20, 0, 220, 1), Look.Caption.At(17).To(Align.MiddleLeft)),
            rewardText = root.Label(At.Fill(160, 0, 20, 1), Look.Amount.At(17).To(Align.MiddleRight)),
        });
    }
}
