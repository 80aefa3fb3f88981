namespace Velmora.UI;

using System.Numerics;

/// <summary>The word and the number of a critical hit, over a fight.</summary>
public sealed partial class CriticalText : FlyingText
{
    protected override Vector2 Body => Rect.Size * new Vector2(0.95f, 0.9f);

    /// <param name="place">In the world.</param>
    /// <param name="drift">How far the text moves before it fades.</param>
    /// <param name="text">The number.</param>
    /// <param name="state">The kind of news.</param>
    /// <param name="share">The share of the whole life that the hit takes: small ones make less noise.</param>
    public static void Show(Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state, float share = 1) =>
        Show<CriticalText>(place, drift, text, state, Math.Clamp(0.6f + (share * 3), 0.6f, 0.85f));
}
