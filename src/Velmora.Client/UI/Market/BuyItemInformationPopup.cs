namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>Shows a thing that was bought on the market, or made, and what went into it.</summary>
public sealed partial class BuyItemInformationPopup : PopupWidget
{
    private System.Action? _onSubmit;

    public required VerticalGroup VerticalLayoutGroup { get; init; }

    public required Label ItemNameText { get; init; }

    public required ItemTooltipDetail ItemInformation { get; init; }

    /// <summary>All that is told of the thing.</summary>
    public required IReadOnlyList<SceneObject> ItemParts { get; init; }

    /// <summary>Stands in the place of the thing that did not come to be.</summary>
    public required Label FailureText { get; init; }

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
    /// <param name="isSuccess">Whether the thing came to be.</param>
    /// <param name="materials">What it was made of.</param>
    public void Pop(
        ItemBase item, int count, System.Action onSubmit, bool isSuccess = true, params IReadOnlyList<(ItemBase Item, int Count)> materials)
    {
        _onSubmit = onSubmit;
        ItemInformation.Set(item, count, levelLimit: false, displayExp: false);
        foreach (var part in ItemParts)
        {
            part.SetActive(isSuccess);
        }

        FailureText.SceneObject.SetActive(!isSuccess);
        SubmitButton.Text = L10nManager.Localize(isSuccess ? "UI_WORKSHOP_TAKE" : "UI_OK");
        MaterialView.SetActive(materials.Count > 0);
        MaterialItems.Show(materials, (cell, material) => cell.Show(material.Item, material.Count));
        EquipmentHeader.SetActive(item is Equipment);
        ConsumableHeader.SetActive(item is not Equipment);
        AudioController.Instance.PlaySfx(isSuccess ? SfxCode.Success : SfxCode.Failed);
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
        CloseWidget = () => { }; // what was bought is taken with a press
        SubmitWidget = () => Close();
        Cross.SetAction(() => Close());
        SubmitButton.SetAction(() => Close());
        TouchHandler.OnClick = () => Close();
    }
}
