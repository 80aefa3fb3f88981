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

    public required ItemCell itemView { get; init; }

    public required Bar progressBar { get; init; }

    public required Label itemNameText { get; init; }

    public required Label timeText { get; init; }

    public required CostButton rapidCombinationButton { get; init; }

    public required UIBackground bgButton { get; init; }

    public required IReadOnlyList<Information> _informations { get; init; }

    public void Show(CombinationSlotState state, bool ignoreShowAnimation = false)
    {
        _slotState = state;
        if (state.Result is { itemUsable: { } item } result)
        {
            itemView.Show(item);
            itemNameText.Text = item.GetItemNameInCombinationSlot();
            ShowOptions(result, item);
            UpdateTime();
        }

        Show(ignoreShowAnimation);
    }

    public static CraftType GetCombinationType(AttachmentActionResult? result) => result switch
    {
        CombinationConsumable5.ResultModel { itemUsable: Equipment } => CraftType.CombineEquipment,
        CombinationConsumable5.ResultModel => CraftType.CombineConsumable,
        ItemEnhancementResult => CraftType.Enhancement,
        _ => throw new ArgumentOutOfRangeException(nameof(result), result?.GetType().FullName, "No work leaves this."),
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        rapidCombinationButton.Conditional().OnSubmitSubject.Subscribe(_ =>
        {
            Find<CombinationSlotsPopup>().Hurry(_slotState!);
            Close();
        }).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateTime()));
    }

    private void UpdateTime()
    {
        if (_slotState is { } slot)
        {
            var left = Math.Max(slot.WorkCompleteBlockIndex - Game.instance.Agent.BlockIndex, 1);
            progressBar.Value = CombinationSlot.ShareDone(slot);
            timeText.Text = L10nManager.Localize("UI_REMAINING_TIME", left.BlockRangeToTimeSpanString(limitUnit: true));
            rapidCombinationButton.Conditional().SetCost(CostType.Hourglass, slot.GetOpenCost());
            rapidCombinationButton.Conditional().Interactable = !slot.IsAlmostDone();
        }
    }

    public sealed record Information(
        CraftType Type, SceneObject OptionContainer, IReadOnlyList<Option> MainStatViews, IReadOnlyList<Option> StatOptions,
        IReadOnlyList<Option> SkillOptions);

    public sealed record Option(SceneObject Line, Label Name, Label Value);
}
