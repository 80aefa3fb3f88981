namespace Velmora.UI;

using Velmora.Model.Item;

/// <summary>A piece that nobody else has, in short.</summary>
public sealed partial class CustomCraftResultPopup : PopupWidget
{
    public required CustomCraftResultView view { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(Equipment resultEquipment) => Show();

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
