namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who keeps the smith company.</summary>
public sealed partial class PetSelectionPopup : PopupWidget
{
    public required PetInventory petInventory { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
