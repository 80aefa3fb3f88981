namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemTooltipBuy : Component
{
    public required Label timer { get; init; }

    public required CostButton button { get; init; }
}
