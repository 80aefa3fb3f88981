namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One number before and after.</summary>
public sealed class EnhancementOptionView : Component
{
    public required Label typeText { get; init; }

    public required Label currentText { get; init; }

    public required Label addText { get; init; }

    public required SceneObject starObject { get; init; }

    public required Button descriptionButton { get; init; }
}
