namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What the courier has brought from the market.</summary>
public sealed partial class BuyItemInformationPopup : PopupWidget
{
    private System.Action? _onSubmit;

    public required VerticalGroup verticalLayoutGroup { get; init; }

    public required Label itemNameText { get; init; }

    public required ItemTooltipDetail itemInformation { get; init; }

    public required Label materialText { get; init; }

    public required IReadOnlyList<ItemCell> materialItems { get; init; }

    public required PushButton submitButton { get; init; }

    public required SceneObject materialView { get; init; }

    public required UIBackground touchHandler { get; init; }

    public required SceneObject consumableHeader { get; init; }

    public required SceneObject equipmentHeader { get; init; }

    public required Label cpText { get; init; }

    /// <param name="item">What was bought.</param>
    /// <param name="count">How many.</param>
    /// <param name="onSubmit">Called when the popup closes, in whichever way.</param>
    public void Pop(ItemBase item, int count, System.Action onSubmit)
    {
        _onSubmit = onSubmit;
        itemInformation.Set(item, count, levelLimit: false, displayExp: false);
        materialView.SetActive(false);
        equipmentHeader.SetActive(item is Equipment);
        consumableHeader.SetActive(item is not Equipment);
        AudioController.instance.PlaySfx(SfxCode.Success);
        Show();
        Layout.Now(verticalLayoutGroup.Rect);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        (var submit, _onSubmit) = (_onSubmit, null);
        submit?.Invoke();
    }

    public void TutorialActionClickCombinationResultPopupSubmitButton() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Close();
        submitButton.SetAction(() => Close());
        touchHandler.OnClick = () => Close();
    }
}
