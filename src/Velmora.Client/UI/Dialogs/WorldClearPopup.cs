namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A land is won from its first stone to its last.</summary>
public sealed partial class WorldClearPopup : PopupWidget
{
    public required Image land { get; init; }

    public required Label worldIdText { get; init; }

    public required Label worldNameText { get; init; }

    public required PushButton closeButton { get; init; }

    public bool Displaying => IsActive();

    public void Show(int worldId, string worldName, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
