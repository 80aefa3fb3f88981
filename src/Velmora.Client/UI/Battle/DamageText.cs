namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>How much a blow took, or a cure gave.</summary>
public sealed partial class DamageText : HudWidget
{
    /// <summary>What the number tells: a foe was hurt, one of ours, or somebody was cured.</summary>
    public enum TextGroupState
    {
        Basic,
        Damage,
        Heal,
    }

    public required CanvasGroup group { get; init; }

    /// <summary>One for each kind of news.</summary>
    public required IReadOnlyList<Label> labels { get; init; }

    public required IReadOnlyList<Label> shadows { get; init; }

    /// <param name="place">In the world.</param>
    /// <param name="drift">Where it goes before it fades.</param>
    /// <param name="text">The number.</param>
    /// <param name="state">What it tells.</param>
    public static void Show(Vector3 place, Vector3 drift, string text, TextGroupState state)
    {
        var made = Create<DamageText>(activate: true);
        FloatingPieces.Tell(made.labels, made.shadows, (int)state, text);
        made.Leap(made.group, place, drift, 1.1f);
    }
}
