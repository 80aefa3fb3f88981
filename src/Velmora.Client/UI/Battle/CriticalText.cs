namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>The word and the number of a critical hit, over a fight.</summary>
public sealed partial class CriticalText : FlyingText
{
    /// <summary>The star behind the number.</summary>
    public required Image Burst { get; init; }

    protected override Vector2 Body => Rect.Size * new Vector2(0.95f, 0.9f);

    /// <param name="place">In the world.</param>
    /// <param name="drift">How far the text moves before it fades.</param>
    /// <param name="text">The number.</param>
    /// <param name="state">The kind of news.</param>
    /// <param name="share">The share of the whole life that the hit takes: small ones make less noise.</param>
    /// <param name="isOurs">Whether one of ours was hurt.</param>
    public static void Show(
        Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state, float share = 1, bool isOurs = false) =>
        Show<CriticalText>(place, drift, text, state, Math.Clamp(0.6f + (share * 3), 0.6f, 0.85f)).Burst.Sprite =
            Assets.Load<Sprite>(isOurs ? "ui/burst/ours" : "ui/burst");
}
