namespace Velmora.UI;

using R3;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>Finishes all works at once, for hourglasses.</summary>
public sealed partial class CombinationSlotAllPopup : PopupWidget
{
    private IReadOnlyList<CombinationSlotState> _slotStateList = [];

    public required CostButton RapidCombinationButton { get; init; }

    public required UIBackground BgButton { get; init; }

    public required IReadOnlyList<ItemCell> ItemViews { get; init; }

    /// <summary>The board; its height follows its content.</summary>
    public required RectTransform Board { get; init; }

    public void Show(IReadOnlyList<CombinationSlotState> stateList, bool ignoreShowAnimation = false)
    {
        _slotStateList = stateList;
        UpdateView();
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RapidCombinationButton.OnPaid(() =>
        {
            Find<CombinationSlotsPopup>().Hurry(_slotStateList);
            Close();
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ =>
        {
            UpdateView();
            if (_slotStateList.Count == 0)
            {
                Close();
            }
        }));
    }

    /// <summary>Works may end while the popup is open.</summary>
    private void UpdateView()
    {
        _slotStateList = [.. _slotStateList.Where(state => !state.IsAlmostDone())];
        ItemViews.Show(
            [.. _slotStateList.Select(state => state.Result?.ItemUsable).OfType<ItemUsable>()], (view, item) => view.Show(item));
        Board.SizeDelta = Board.SizeDelta with { Y = Around + (Line * ((_slotStateList.Count + Columns - 1) / Columns)) };
        RapidCombinationButton.Conditional().SetCost(CostType.Hourglass, _slotStateList.Sum(CraftSends.GetOpenCost));
        RapidCombinationButton.Conditional().Interactable = _slotStateList.Count > 0;
    }
}
