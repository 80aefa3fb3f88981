namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.AdventureBoss;

public sealed class BountyCell : ListCell<(int Place, Investor Investor), object>
{
    public required PlaceMark rankText { get; init; }

    public required Label nameText { get; init; }

    public required Label countText { get; init; }

    public required Label qmzText { get; init; }

    public required SceneObject bonusObj { get; init; }

    public required Label bonusText { get; init; }

    /// <summary>The first place gets a bonus. Place 0 stands for none.</summary>
    public override void UpdateContent((int Place, Investor Investor) entry)
    {
        var (place, investor) = entry;
        rankText.Place = place > 0 ? place : null;
        (nameText.Text, countText.Text, bonusText.Text) = (investor.Name, $"{investor.Count}/{Investor.MaxInvestmentCount}", "× 1.2");
        qmzText.Text = investor.Count > 0 ? investor.Price.Whole() : "-";
        bonusObj.SetActive(place == 1);
    }
}
