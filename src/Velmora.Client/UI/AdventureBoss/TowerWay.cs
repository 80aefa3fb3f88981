namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData.AdventureBoss;

public sealed class TowerWay : Component
{
    public required Label FloorText { get; init; }

    public required Label MaxScore { get; init; }

    public required RewardRow RandomItems { get; init; }

    public required CostButton Button { get; init; }

    /// <summary>One light for each floor; lit for the floors that this climb passes.</summary>
    public required IReadOnlyList<Image> Floors { get; init; }

    /// <summary>The price of the climb, in potions.</summary>
    public int Cost { get; private set; }

    public void Show(IReadOnlyList<AdventureBossFloorSheet.Row> floors, int costOfFloor)
    {
        Cost = costOfFloor * floors.Count;
        FloorText.Text = floors.Count > 0 ? FloorNames.Of(floors[0].Floor, floors[^1].Floor) : string.Empty;
        var points = TableSheets.Instance.AdventureBossFloorPointSheet;
        MaxScore.Text = floors.Sum(floor => points.TryGetValue(floor.Id, out var row) ? row.MaxPoint : 0).Parted();
        Button.Ask(new Cost(CostType.ApPotion.Icon(), Cost, CostType.ApPotion.IsEnough(Cost)));
        RandomItems.Show(floors.SelectMany(BossRewards.MostRewards));
        for (var i = 0; i < Floors.Count; i++)
        {
            Floors[i].Sprite = Assets.Load<Sprite>(floors.Any(floor => floor.Floor == i + 1) ? "ui/stud/on" : "ui/stud/off");
        }
    }
}
