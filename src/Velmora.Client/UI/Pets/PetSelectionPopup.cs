namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who keeps the smith company.</summary>
public sealed partial class PetSelectionPopup : PopupWidget
{
    public required PetInventory petInventory { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>Who has no companion is not asked.</summary>
    public void Show(CraftInfo craftInfo, Action<int?> onSelected, bool ignoreShowAnimation = false) => onSelected(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
