namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everybody who offers something, the most generous first.</summary>
public sealed partial class AdventureBossFullBountyStatusPopup : PopupWidget
{
    public required ScrollView scrollView { get; init; }

    public required Func<BountyCell> cell { get; init; }

    public required BountyCell myBountyCell { get; init; }

    public required Button closeButton { get; init; }
}
