namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>Shows what was crafted: first the thing, and then its options one after another.</summary>
public sealed partial class CombinationResultScreen : ScreenWidget
{
    public required SceneObject TitleSuccessObject { get; init; }

    public required SceneObject TitleGreatSuccessObject { get; init; }

    public required SceneObject TitleFoodSuccessObject { get; init; }

    public required ResultItem Result { get; init; }

    /// <summary>The plate with the power; food has none.</summary>
    public required SceneObject PowerPlate { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> ItemStatOptionViews { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> ItemSkillOptionViews { get; init; }

    /// <summary>A golden star for each time that a stat was found.</summary>
    public required IReadOnlyList<Image> ItemStatIconViews { get; init; }

    /// <summary>A star of another colour for each skill.</summary>
    public required IReadOnlyList<Image> ItemSkillIconViews { get; init; }

    public required PushButton CloseButton { get; init; }

    public required Limelight Limelight { get; init; }

    public sealed record ResultItem(Label ItemNameText, Image ItemView, Label MainStatText, Label CpText);

    /// <param name="itemUsable">What was made.</param>
    /// <param name="subRecipeOptionCount">How many gifts it could have; with all of them it is a masterpiece.</param>
    public void Show(ItemUsable itemUsable, int? subRecipeOptionCount = null)
    {
        var equipment = itemUsable as Equipment;
        var info = equipment?.GetOptionInfo() ?? new(itemUsable);
        var isGreat = equipment is not null && info.OptionCountFromCombination == subRecipeOptionCount;
        TitleGreatSuccessObject.SetActive(isGreat);
        TitleSuccessObject.SetActive(!isGreat && equipment is not null);
        TitleFoodSuccessObject.SetActive(equipment is null);
        Result.ItemNameText.Text = itemUsable.GetLocalizedName();
        Result.ItemView.Sprite = itemUsable.GetIconSprite();
        Result.MainStatText.Text = equipment is null
            ? string.Empty
            : $"{info.MainStat.type} {info.MainStat.type.ValueToString(info.MainStat.totalValue)}";
        PowerPlate.SetActive(equipment is not null);

        var stats = EquipmentStatOptionHelper.GetStatOptions(equipment, info);
        Theatre.Set(ItemStatOptionViews, stats, (view, stat) => view.UpdateAsStatWithCount(stat.Type, stat.Value, stat.Count));
        Theatre.SetSkills(ItemSkillOptionViews, info);
        ItemStatIconViews.ShowFirst(stats.Sum(stat => stat.Count));
        ItemSkillIconViews.ShowFirst(info.SkillOptions.Count);
        Show(ignoreShowAnimation: true);
        Perform(Present(itemUsable.Grade, isGreat, Theatre.PowersOf(info)));
    }

    private Co Present(int grade, bool isGreat, IReadOnlyList<long> powers)
    {
        yield return Wait.Run(Theatre.Enter(
            Limelight, Result.ItemView, grade,
            ((SceneObject[])[TitleGreatSuccessObject, TitleSuccessObject, TitleFoodSuccessObject]).Select(title => title.Transform)));
        AudioController.Instance.PlaySfx(isGreat ? SfxCode.BgmGreatSuccess : SfxCode.BgmSuccess);
        yield return Wait.Run(Theatre.Uncover(
            this, ItemStatOptionViews.Concat(ItemSkillOptionViews), Result.CpText, powers, haste: Limelight.Haste));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close(ignoreCloseAnimation: true);
        // The button needs no action: after the gifts each press closes the window, and before that none does.
    }
}
