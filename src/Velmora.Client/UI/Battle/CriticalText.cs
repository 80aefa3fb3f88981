namespace Velmora.UI;

using System.Numerics;

/// <summary>The word and the number of a critical hit, over a fight.</summary>
public sealed partial class CriticalText : FlyingText
{
    /// <summary>The room of the word and the number below it.</summary>
    protected override Vector2 Body => Rect.Size * new Vector2(0.65f, 0.45f);

    public static void Show(Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state) =>
        Show<CriticalText>(place, drift, text, state, 1);
}
