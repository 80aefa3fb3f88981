namespace Velmora.UI;

using Velmora.Engine;

public sealed class InvestorLine : Component
{
    public required Label Name { get; init; }

    public required Label Count { get; init; }

    public required Label Price { get; init; }
}
