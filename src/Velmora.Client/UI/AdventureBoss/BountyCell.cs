namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.AdventureBoss;

public sealed class BountyCell : ListCell<(int Place, string Name, Investor Investor), object>
{
    public required PlaceMark RankText { get; init; }

    public required Label NameText { get; init; }

    public required Label CountText { get; init; }

    public required Label QmzText { get; init; }

    public required SceneObject BonusObj { get; init; }

    public required Label BonusText { get; init; }

    /// <summary>The first place gets a bonus. Place 0 stands for none.</summary>
    public override void UpdateContent((int Place, string Name, Investor Investor) entry)
    {
        var (place, name, investor) = entry;
        RankText.Place = place > 0 ? place : null;
        NameText.Text = name;
        CountText.Text = $"{investor.Count}/{Investor.MaxInvestmentCount}";
        BonusText.Text = "× 1.2";
        QmzText.Text = investor.Count > 0 ? investor.Price.Whole() : "0";
        BonusObj.SetActive(place == 1);
    }
}
