namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftSkillCell : Component
{
    public required Label NameText { get; init; }

    public required Label RatioText { get; init; }

    public required Button DetailButton { get; init; }
}
