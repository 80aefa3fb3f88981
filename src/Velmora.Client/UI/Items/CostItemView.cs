namespace Velmora.UI;

using Velmora.Engine;

/// <summary>So many of a thing, and what one of them costs.</summary>
public sealed class CostItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Image costIcon { get; init; }

    public required Label countText { get; init; }

    public required Label costText { get; init; }
}
