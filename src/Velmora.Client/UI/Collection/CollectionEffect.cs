namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All that the full rows give together.</summary>
public sealed class CollectionEffect : Component
{
    public required IReadOnlyList<StatLine> statViews { get; init; }

    public required Label activeCount { get; init; }

    public required Label maxCount { get; init; }

    public required SceneObject content { get; init; }

    public required SceneObject empty { get; init; }
}
