namespace Velmora.UI;

using Velmora.Engine;

public sealed class CollectionStat : Component
{
    public required Label nameText { get; init; }

    public required IReadOnlyList<Label> statTexts { get; init; }
}
