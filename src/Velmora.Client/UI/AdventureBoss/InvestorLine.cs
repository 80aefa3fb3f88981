namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.AdventureBoss;

public sealed class InvestorLine : Component
{
    public required Label Name { get; init; }

    public required Label Count { get; init; }

    public required Label Price { get; init; }

    public void Show(string name, int count, string price)
    {
        Name.Text = name;
        Count.Text = $"{count}/{Investor.MaxInvestmentCount}";
        Price.Text = price;
    }
}
