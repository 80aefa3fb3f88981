namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The boss looks in for a moment, and is gone by itself.</summary>
public sealed partial class AdventureBossStartNotificationPopup : PopupWidget
{
    public required Image bossImage { get; init; }

    /// <summary>How long it still stays.</summary>
    public required Label continueText { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
