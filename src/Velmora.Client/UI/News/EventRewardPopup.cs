namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What is going on just now, each in its own tab.</summary>
public sealed partial class EventRewardPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Label titleText { get; init; }

    public required IReadOnlyList<SideTab> tabToggles { get; init; }

    public required Label eventPeriodText { get; init; }

    public required Label descriptionText { get; init; }

    public required Cover eventImage { get; init; }

    public required PatrolRewardModule patrolRewardModule { get; init; }

    /// <summary>Ways to the places where the event happens.</summary>
    public required IReadOnlyList<PushButton> actionButtons { get; init; }

    public required PushButton receiveButton { get; init; }

    public required Spinner receiveButtonIndicator { get; init; }
}
