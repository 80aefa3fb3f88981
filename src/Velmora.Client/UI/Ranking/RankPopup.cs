namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who is ahead in the whole game, and where one stands oneself.</summary>
public sealed partial class RankPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    /// <summary>Strength, stages, crafts, and pieces of equipment.</summary>
    public required IReadOnlyList<Tab> categoryToggles { get; init; }

    /// <summary>For the last of them: which kind of piece.</summary>
    public required IReadOnlyList<Tab> equipmentToggles { get; init; }

    public required SceneObject categoryDropdown { get; init; }

    /// <summary>List and champion; hidden as long as there is no list.</summary>
    public required SceneObject rankObject { get; init; }

    /// <summary>Whoever is first stands beside the list.</summary>
    public required RectTransform champion { get; init; }

    public required Label championName { get; init; }

    public required Label firstColumnText { get; init; }

    public required Label secondColumnText { get; init; }

    public required ScrollView rankScroll { get; init; }

    public required Func<RankCellPanel> cell { get; init; }

    public required RankCellPanel myInfoCell { get; init; }

    public required Spinner preloadingObject { get; init; }

    /// <summary>The merchant keeps the lists, and tells why there is none.</summary>
    public required SceneObject missingObject { get; init; }

    public required Label missingText { get; init; }

    public required PushButton refreshButton { get; init; }
}
