namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>One piece of work from nearby; hourglasses end it at once.</summary>
public sealed partial class CombinationSlotPopup : PopupWidget
{
    private CombinationSlotState? _slotState;

    public enum CraftType
    {
        CombineEquipment,
        CombineConsumable,
        Enhancement,
    }

    /// <summary>The board; its height follows its content.</summary>
    public required RectTransform Board { get; init; }

    public required ItemCell ItemView { get; init; }

    public required Bar ProgressBar { get; init; }

    public required Label ItemNameText { get; init; }

    public required Label TimeText { get; init; }

    public required CostButton RapidCombinationButton { get; init; }

    public required UIBackground BgButton { get; init; }

    public required IReadOnlyList<Information> Informations { get; init; }

    public void Show(CombinationSlotState state, bool ignoreShowAnimation = false)
    {
        _slotState = state;
        if (state.Result is { ItemUsable: { } item } result)
        {
            ItemView.Show(item);
            ItemNameText.Text = item.GetItemNameInCombinationSlot();
            ShowOptions(result, item);
            UpdateTime();
        }

        Show(ignoreShowAnimation);
    }

    public static CraftType GetCombinationType(AttachmentActionResult? result) => result switch
    {
        CombinationConsumable5.ResultModel { ItemUsable: Equipment } => CraftType.CombineEquipment,
        CombinationConsumable5.ResultModel => CraftType.CombineConsumable,
        ItemEnhancementResult => CraftType.Enhancement,
        _ => throw new ArgumentOutOfRangeException(nameof(result), result?.GetType().FullName, "No work leaves this."),
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        RapidCombinationButton.OnPaid(() =>
        {
            Find<CombinationSlotsPopup>().Hurry(_slotState!);
            Close();
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ =>
        {
            UpdateTime();
            if (_slotState?.WorkCompleteBlockIndex <= Game.Instance.Agent.BlockIndex)
            {
                Close();
            }
        }));
    }

    private void UpdateTime()
    {
        if (_slotState is { } slot)
        {
            var left = Math.Max(slot.WorkCompleteBlockIndex - Game.Instance.Agent.BlockIndex, 1);
            ProgressBar.Value = CombinationSlot.ShareLeft(slot);
            TimeText.Text = L10nManager.Localize("UI_REMAINING_TIME", left.BlockRangeToCountdown(limitUnit: true));
            RapidCombinationButton.Conditional().SetCost(CostType.Hourglass, slot.GetOpenCost());
            RapidCombinationButton.Conditional().Interactable = !slot.IsAlmostDone();
        }
    }

    public sealed record Information(
        CraftType Type, SceneObject OptionContainer, IReadOnlyList<Option> MainStatViews, IReadOnlyList<Option> StatOptions,
        IReadOnlyList<Option> SkillOptions);

    public sealed record Option(SceneObject Line, Label Name, Label Value);
}
