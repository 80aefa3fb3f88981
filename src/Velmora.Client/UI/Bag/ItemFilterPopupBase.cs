namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which of many things are to be seen.</summary>
public partial class ItemFilterPopupBase : PopupWidget
{
    /// <summary>The first of each row lets everything through.</summary>
    public required IReadOnlyList<ToggleControl> gradeToggles { get; init; }

    public required IReadOnlyList<ToggleControl> elementalToggles { get; init; }

    public required IReadOnlyList<ToggleControl> itemTypeToggles { get; init; }

    public required IReadOnlyList<ToggleControl> upgradeLevelToggles { get; init; }

    public required IReadOnlyList<ToggleControl> optionCountToggles { get; init; }

    public required IReadOnlyList<ToggleControl> withSkillToggles { get; init; }

    public required TextField _searchInputField { get; init; }

    public required PushButton _deselectAllButton { get; init; }

    public required PushButton _okButton { get; init; }
}
