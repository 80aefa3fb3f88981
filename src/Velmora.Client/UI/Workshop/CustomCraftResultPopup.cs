namespace Velmora.UI;

using Velmora.Device;
using Velmora.Model.Item;

/// <summary>A piece that nobody else has, in short.</summary>
public sealed partial class CustomCraftResultPopup : PopupWidget
{
    public required CustomCraftResultView view { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(Equipment resultEquipment)
    {
        var powers = view.Show(resultEquipment);
        Show();
        AudioController.instance.PlaySfx(SfxCode.CustomCraftJudge1);
        StartRoutine(Theatre.Uncover(this, [.. view.optionViews, view.skillView], view.optionCpText, powers));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
