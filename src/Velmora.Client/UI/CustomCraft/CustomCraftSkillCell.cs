namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftSkillCell : Component
{
    public required Label nameText { get; init; }

    public required Label ratioText { get; init; }

    public required Button detailButton { get; init; }
}
