namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Shown while equipment is being ground: counts up the crystal that comes of it.</summary>
public sealed partial class GrindingLoadingScreen : WorkerScreen
{
    private const float Seconds = 5;

    /// <summary>What the stone will give.</summary>
    public required Label CrystalText { get; init; }

    public required RectTransform Wheel { get; init; }

    public void Take(BigInteger crystal)
    {
        SpeechBubble.Hide();
        CrystalText.Text = "0";
        Show();
        Wheel.Rotate(-360, 2).Ease(Ease.Linear).Loops(-1, LoopType.Restart);
        var shown = 0f;
        Tween.To(
            () => shown, share => CrystalText.Text = ((BigInteger)((double)crystal * (shown = share))).ToCurrencyNotation(), 1, Seconds)
            .OnComplete(() => CrystalText.Text = crystal.ToCurrencyNotation())
            .On(CrystalText);
        AnimateNPC(L10nManager.Localize("UI_GRIND_NPC_QUOTE"));
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Tween.KillAll(Wheel);
        Tween.KillAll(CrystalText);
    }
}
