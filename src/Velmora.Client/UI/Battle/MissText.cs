namespace Velmora.UI;

using System.Numerics;
using Velmora.L10n;

/// <summary>The word for a blow that has missed, over a fight.</summary>
public sealed partial class MissText : FlyingText
{
    public static void Show(Vector3 place, Vector3 drift, DamageText.TextGroupState state) =>
        Show<MissText>(place, drift, L10nManager.Localize("UI_MISS"), state, 1);
}
