namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A blow that hurts more than others.</summary>
public sealed partial class CriticalText : HudWidget
{
    public required CanvasGroup group { get; init; }

    /// <summary>One for each kind of news.</summary>
    public required IReadOnlyList<Label> labels { get; init; }

    public required IReadOnlyList<Label> shadows { get; init; }

    public static void Show(Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state)
    {
        var made = Create<CriticalText>(activate: true);
        FloatingPieces.Tell(made.labels, made.shadows, (int)state, text);
        made.Leap(made.group, place, drift, 1);
    }
}
