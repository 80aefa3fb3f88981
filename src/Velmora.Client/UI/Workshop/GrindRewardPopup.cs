namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>Lists all that the mill would give for the chosen equipment.</summary>
public sealed partial class GrindRewardPopup : PopupWidget
{
    private readonly List<GrindRewardCell> _cells = [];

    public required PushButton CloseButton { get; init; }

    public required ScrollView Scroll { get; init; }

    public required Func<GrindRewardCell> CellTemplate { get; init; }

    public void Show(
        IReadOnlyList<FungibleAssetValue> favRewards, IReadOnlyList<(ItemBase Item, int Count)> itemRewards,
        bool ignoreShowAnimation = false)
    {
        _cells.Fill<GrindRewardCell, Action<GrindRewardCell>>(
            CellTemplate,
            [
                .. favRewards.Select(value => (Action<GrindRewardCell>)(cell =>
                {
                    cell.Reward.ShowCurrency(value);
                    cell.NameText.Text = value.GetLocalizedName();
                })),
                .. itemRewards.Select(reward => (Action<GrindRewardCell>)(cell =>
                {
                    cell.Reward.Show(reward.Item, reward.Count);
                    cell.Reward.Explain(() => reward.Item);
                    cell.NameText.Text = reward.Item.GetLocalizedName(useElementalIcon: false);
                })),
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
