namespace Velmora.UI;

using Velmora.Engine;

public sealed class SkillView : Component
{
    public required RectTransform informationArea { get; init; }

    public required Label nameText { get; init; }

    public required Label powerText { get; init; }

    public required Label chanceText { get; init; }

    public required Button skillDescriptionButton { get; init; }
}
