namespace Velmora.UI;

using System.Numerics;

/// <summary>How much a blow took, or a cure gave.</summary>
public sealed partial class DamageText : FlyingText
{
    /// <summary>What the number tells: a foe was hurt, one of ours, or somebody was cured.</summary>
    public enum TextGroupState
    {
        Basic,
        Damage,
        Heal,
    }

    public static void Show(Vector3 place, Vector3 drift, string text, TextGroupState state) =>
        Show<DamageText>(place, drift, text, state, 1.1f);
}
