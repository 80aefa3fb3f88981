namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Shows a thing that was bought on the market.</summary>
public sealed partial class BuyItemInformationPopup : PopupWidget
{
    private System.Action? _onSubmit;

    public required VerticalGroup VerticalLayoutGroup { get; init; }

    public required Label ItemNameText { get; init; }

    public required ItemTooltipDetail ItemInformation { get; init; }

    public required Label MaterialText { get; init; }

    public required IReadOnlyList<ItemCell> MaterialItems { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required SceneObject MaterialView { get; init; }

    public required UIBackground TouchHandler { get; init; }

    public required SceneObject ConsumableHeader { get; init; }

    public required SceneObject EquipmentHeader { get; init; }

    public required Label CpText { get; init; }

    /// <param name="item">What was bought.</param>
    /// <param name="count">How many.</param>
    /// <param name="onSubmit">Called when the popup closes, in whichever way.</param>
    public void Pop(ItemBase item, int count, System.Action onSubmit)
    {
        _onSubmit = onSubmit;
        ItemInformation.Set(item, count, levelLimit: false, displayExp: false);
        MaterialView.SetActive(false);
        EquipmentHeader.SetActive(item is Equipment);
        ConsumableHeader.SetActive(item is not Equipment);
        AudioController.Instance.PlaySfx(SfxCode.Success);
        Show();
        Layout.Now(VerticalLayoutGroup.Rect);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        var submit = _onSubmit;
        _onSubmit = null;
        submit?.Invoke();
    }

    public void TutorialActionClickCombinationResultPopupSubmitButton() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Close();
        SubmitButton.SetAction(() => Close());
        TouchHandler.OnClick = () => Close();
    }
}
