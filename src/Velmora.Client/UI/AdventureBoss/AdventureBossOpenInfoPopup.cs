namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody has put up a bounty, and the tower is open.</summary>
public sealed partial class AdventureBossOpenInfoPopup : PopupWidget
{
    /// <summary>Only there while nothing else is going on.</summary>
    public required PushButton goToAdventureBossButton { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
