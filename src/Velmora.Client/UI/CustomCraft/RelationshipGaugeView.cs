namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How well the smith knows the player.</summary>
public sealed class RelationshipGaugeView : Component
{
    public required Label currentRelationshipText { get; init; }

    public required Label maxRelationshipText { get; init; }

    public required Bar slider { get; init; }

    public void Set(long current, long max)
    {
        (currentRelationshipText.Text, maxRelationshipText.Text) = (current.Parted(), $"/{max.Parted()}");
        slider.Value = max > 0 ? (float)current / max : 0;
    }
}
