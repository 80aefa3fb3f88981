namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>A piece that nobody else has.</summary>
public sealed partial class CustomCraftResultScreen : ScreenWidget
{
    public required CustomCraftResultView view { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(Equipment resultEquipment)
    {
        ItemOptionInfo info = new(resultEquipment);
        (view.itemView.Sprite, view.itemNameText.Text) = (resultEquipment.GetIconSprite(), resultEquipment.GetLocalizedName());
        view.baseStatText.Text = $"{info.MainStat.type} {info.MainStat.type.ValueToString(info.MainStat.totalValue)}";
        view.topPercentText.Transform.Parent!.SceneObject.SetActive(false);
        Theatre.Set(view.optionViews, info.StatOptions, (sheet, stat) => sheet.UpdateAsStatWithCount(stat.type, stat.value, stat.count));
        Theatre.SetSkills([view.skillView], info);
        Show(ignoreShowAnimation: true);
        StartRoutine(Theatre.Uncover(this, [.. view.optionViews, view.skillView], view.optionCpText, [0, info.CP]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
