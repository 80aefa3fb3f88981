namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Two who look at each other before they fight.</summary>
public sealed partial class ArenaBattlePreparation : Widget
{
    /// <summary>Over this stage comes the hero's own panel when he wants to change what he wears.</summary>
    public required RectTransform information { get; init; }

    public required Button gearButton { get; init; }

    public required RectTransform playerStand { get; init; }

    public required RectTransform enemyStand { get; init; }

    public required Label playerName { get; init; }

    public required Label enemyName { get; init; }

    public required Label playerCp { get; init; }

    public required Label enemyCp { get; init; }

    /// <summary>How much stronger the hero is, or weaker.</summary>
    public required Label difference { get; init; }

    public required CostButton startButton { get; init; }

    /// <summary>Turns behind the button as long as it can be pressed.</summary>
    public required Spinner particles { get; init; }

    /// <summary>Where the spent ticket and the spent strength fly to.</summary>
    public required RectTransform ticketIconPos { get; init; }

    public required RectTransform actionPointIconPos { get; init; }

    public required Button closeButton { get; init; }

    public required SceneObject coverToBlockClick { get; init; }

    /// <summary>Stands where the button would be, and says why there is none.</summary>
    public required Label blockStartingText { get; init; }
}
