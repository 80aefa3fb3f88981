namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One piece of work from nearby; hourglasses end it at once.</summary>
public sealed partial class CombinationSlotPopup : PopupWidget
{
    public enum CraftType
    {
        CombineEquipment,
        CombineConsumable,
        Enhancement,
    }

    public required ItemCell itemView { get; init; }

    public required Bar progressBar { get; init; }

    public required Label itemNameText { get; init; }

    public required Label requiredBlockIndexText { get; init; }

    public required Label requiredTimeText { get; init; }

    public required Label timeText { get; init; }

    public required CostButton rapidCombinationButton { get; init; }

    public required UIBackground bgButton { get; init; }

    public required IReadOnlyList<Information> _informations { get; init; }

    public sealed record Information(CraftType Type, SceneObject OptionContainer, IReadOnlyList<Option> MainStatViews, IReadOnlyList<Option> StatOptions, IReadOnlyList<Option> SkillOptions);

    public sealed record Option(SceneObject Line, Label Name, Label Value);
}
