namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What something costs, and where to get it when there is too little.</summary>
public sealed partial class PaymentPopup : PopupWidget
{
    public required Image costIcon { get; init; }

    public required Label costText { get; init; }

    /// <summary>Points at the way to more of it.</summary>
    public required SceneObject attractArrowObject { get; init; }

    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required PushButton buttonYes { get; init; }

    public required PushButton buttonNo { get; init; }

    public required Button buttonClose { get; init; }

    public required SceneObject titleBorder { get; init; }
}
