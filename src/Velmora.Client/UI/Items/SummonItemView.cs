namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>One thing that was summoned. It is unseen until its turn comes; a rare one brings its own light.</summary>
public sealed class SummonItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Animator animator { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Image grade8Effect { get; init; }

    public required Image grade7Effect { get; init; }

    public required Image grade6Effect { get; init; }

    public required Image grade5Effect { get; init; }

    public required Image grade4Effect { get; init; }

    public required Image gradeEffect { get; init; }

    public required Image optionTag { get; init; }

    public required Label nameText { get; init; }

    public required Label infoText { get; init; }

    public Label countText => cell.Count;

    /// <summary>Lights the thing by its grade; 0 gives no light.</summary>
    public void Shine(int grade)
    {
        Image[] effects = [grade4Effect, grade5Effect, grade6Effect, grade7Effect, grade8Effect];
        for (var i = 0; i < effects.Length; i++)
        {
            effects[i].SceneObject.SetActive(Math.Min(grade, 8) == i + 4);
        }

        gradeEffect.SceneObject.SetActive(false);
    }

    public void SetData(ItemBase item, bool hideWithAlpha = false, bool showDetail = false)
    {
        cell.Show(item);
        cell.SetAction(() => ItemTooltip.Find(item.ItemType).Show(item, string.Empty, interactable: false, onSubmit: null));
        optionTag.SceneObject.SetActive(item is Equipment equipment && equipment.HasSkill());
        Present(
            item.Grade, lowest: 4, item.GetLocalizedName(useElementalIcon: false), $"ITEM_DESCRIPTION_{item.Id}",
            hideWithAlpha, showDetail);
    }

    /// <summary>Stones are common: only the rarest shine.</summary>
    public void SetData(FungibleAssetValue value, bool hideWithAlpha = false, bool showDetail = false)
    {
        var ticker = value.Currency.Ticker;
        cell.Show(value);
        cell.SetAction(() => Widget.Find<FungibleAssetTooltip>().Show(value, null));
        optionTag.SceneObject.SetActive(false);
        Present(
            Tickers.GetTickerGrade(ticker), lowest: 7, LocalizationExtensions.GetLocalizedFavName(ticker), "UI_RUNE_STONE_USE",
            hideWithAlpha, showDetail);
    }

    public void ShowWithAnimation()
    {
        canvasGroup.Alpha = 1;
        animator.Play("Show");
        gradeEffect.SceneObject.SetActive(grade7Effect.SceneObject.ActiveSelf || grade8Effect.SceneObject.ActiveSelf);
    }

    private void Present(int grade, int lowest, string name, string infoKey, bool hideWithAlpha, bool showDetail)
    {
        canvasGroup.Alpha = hideWithAlpha ? 0 : 1;
        Shine(grade < lowest ? 0 : grade);
        nameText.SceneObject.SetActive(showDetail);
        (nameText.Text, infoText.Text) = (name, L10nManager.Localize(infoKey));
    }
}
