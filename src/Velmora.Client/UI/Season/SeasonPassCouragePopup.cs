namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What brings the hero further in the pass of courage.</summary>
public sealed partial class SeasonPassCouragePopup : Component
{
    public required Label arena { get; init; }

    public required Label worldboss { get; init; }

    public required Label advanture { get; init; }

    public required Button closeButton { get; init; }
}
