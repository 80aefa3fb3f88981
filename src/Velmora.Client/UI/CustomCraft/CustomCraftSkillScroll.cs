namespace Velmora.UI;

using Velmora.Engine;

public sealed class CustomCraftSkillScroll : Component
{
    public required Func<CustomCraftSkillCell> CellTemplate { get; init; }
}
