namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Lists all that the mill would give for the chosen equipment.</summary>
public sealed partial class GrindRewardPopup : PopupWidget
{
    private readonly List<ItemCell> _cells = [];

    public required PushButton CloseButton { get; init; }

    public required ScrollView Scroll { get; init; }

    public required Func<ItemCell> CellTemplate { get; init; }

    public void Show(
        IReadOnlyList<FungibleAssetValue> favRewards, IReadOnlyList<(ItemBase Item, int Count)> itemRewards,
        bool ignoreShowAnimation = false)
    {
        _cells.Fill<ItemCell, Action<ItemCell>>(
            CellTemplate,
            [
                .. favRewards.Select(value => (Action<ItemCell>)(cell => cell.Show(value))),
                .. itemRewards.Select(reward => (Action<ItemCell>)(cell => cell.Show(reward.Item, reward.Count))),
            ],
            (cell, show) => show(cell));
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseButton.Press;
        CloseButton.SetAction(() => Close());
    }
}
