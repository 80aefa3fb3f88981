namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A gift under a cloth.</summary>
public sealed class CoveredItemOptionView : Component
{
    public required Label _leftText { get; init; }

    public required Label _rightText { get; init; }

    public required Label _coverText { get; init; }

    public required SceneObject cover { get; init; }

    /// <summary>One for each time that the same gift came.</summary>
    public required IReadOnlyList<Image> _optionCountObjects { get; init; }
}
