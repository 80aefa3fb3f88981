namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Shown while equipment is being ground, with the crystal that comes of it.</summary>
public sealed partial class GrindingLoadingScreen : WorkerScreen
{
    /// <summary>What the stone will give.</summary>
    public required Label CrystalText { get; init; }

    public required RectTransform Wheel { get; init; }

    public void Take(FungibleAssetValue crystal)
    {
        SpeechBubble.Hide();
        CrystalText.Text = crystal.ToAmount();
        Show();
        Wheel.Rotate(-360, 2).Ease(Ease.Linear).Loops(-1, LoopType.Restart);
        AnimateNPC(L10nManager.Localize("UI_GRIND_NPC_QUOTE"));
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Tween.KillAll(Wheel);
    }
}
