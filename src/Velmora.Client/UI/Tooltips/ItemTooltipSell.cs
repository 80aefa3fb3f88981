namespace Velmora.UI;

using Velmora.Engine;

public sealed class ItemTooltipSell : Component
{
    public required Label timer { get; init; }

    public required CostButton retrieveButton { get; init; }

    public required CostButton registerButton { get; init; }
}
