namespace Velmora.UI;

using Velmora.Engine;

/// <summary>All companions, and what the chosen one can do.</summary>
public sealed partial class QelCollection : Widget
{
    public required Button backButton { get; init; }

    /// <summary>To the shop outside the game.</summary>
    public required Button qelButton { get; init; }

    public required PetSlotScroll scroll { get; init; }

    public required Puppet petSkeletonGraphic { get; init; }

    public required PetInfoView infoView { get; init; }

    public required Label descriptionText { get; init; }

    /// <summary>A kind of companion that is still on its way.</summary>
    public required Button lockedButton { get; init; }

    public required PushButton levelUpButton { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelUpNotification { get; init; }

    public required ToggleControl allButton { get; init; }

    public required ToggleControl petButton { get; init; }

    public void UpdateView()
    {
    }
}
