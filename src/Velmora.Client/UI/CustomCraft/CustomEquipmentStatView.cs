namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the piece will be at least, and what it may be at best.</summary>
public sealed class CustomEquipmentStatView : Component
{
    public required Label outfitNameText { get; init; }

    public required Label baseStatText { get; init; }

    public required Label expText { get; init; }

    public required Label cpText { get; init; }

    public required Label requiredBlockText { get; init; }

    public required Label requiredLevelText { get; init; }

    public required Label maxMainStatText { get; init; }

    public required Label maxSubStatTextFirst { get; init; }

    public required Label maxSubStatTextSecond { get; init; }
}
