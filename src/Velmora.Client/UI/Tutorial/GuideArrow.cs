namespace Velmora.UI;

using Velmora.Engine;

public sealed class GuideArrow : Component
{
    /// <summary>Light around the target; one of them is seen, after its form.</summary>
    public required Image square { get; init; }

    public required Image circle { get; init; }

    public required IReadOnlyList<RectTransform> arrowTransform { get; init; }
}
