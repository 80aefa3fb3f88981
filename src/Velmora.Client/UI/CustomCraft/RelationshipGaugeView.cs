namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How well the smith knows the player.</summary>
public sealed class RelationshipGaugeView : Component
{
    public required Label RelationshipText { get; init; }

    public required Bar Slider { get; init; }

    public void Set(long current, long max)
    {
        RelationshipText.Text = Numbers.Of(current, max);
        Slider.Value = max > 0 ? (float)current / max : 0;
    }
}
