namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;

/// <summary>One thing that was summoned. It is unseen until its turn comes; a rare one brings its own light.</summary>
public sealed class SummonItemView : Component
{
    public required ItemCell Cell { get; init; }

    public required Animator Animator { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required Image Grade8Effect { get; init; }

    public required Image Grade7Effect { get; init; }

    public required Image Grade6Effect { get; init; }

    public required Image Grade5Effect { get; init; }

    public required Image Grade4Effect { get; init; }

    public required Image GradeEffect { get; init; }

    public required Label NameText { get; init; }

    public required Label InfoText { get; init; }

    public Label CountText => Cell.Count;

    /// <summary>Lights the thing by its grade; 0 gives no light.</summary>
    public void Shine(int grade)
    {
        Image[] effects = [Grade4Effect, Grade5Effect, Grade6Effect, Grade7Effect, Grade8Effect];
        for (var i = 0; i < effects.Length; i++)
        {
            effects[i].SceneObject.SetActive(Math.Min(grade, 8) == i + 4);
        }

        GradeEffect.SceneObject.SetActive(false);
    }

    public void SetData(ItemBase item, bool hideWithAlpha = false, bool showDetail = false)
    {
        Cell.Show(item);
        Cell.Explain(() => item);
        Present(
            item.Grade, lowest: 4, item.GetLocalizedName(useElementalIcon: false), item.GetLocalizedDescription(),
            hideWithAlpha, showDetail);
    }

    /// <summary>Shows summoned rune stones. Only the rarest shine, since stones are common.</summary>
    public void SetData(FungibleAssetValue value, bool hideWithAlpha = false, bool showDetail = false)
    {
        var ticker = value.Currency.Ticker;
        Cell.ShowCurrency(value);
        Present(
            Tickers.GetTickerGrade(ticker), lowest: 7, LocalizationExtensions.GetLocalizedFavName(ticker),
            L10nManager.Localize("UI_RUNE_STONE_USE"), hideWithAlpha, showDetail);
    }

    public void ShowWithAnimation()
    {
        CanvasGroup.Alpha = 1;
        Animator.Play("Show");
        var isRarest = Grade8Effect.SceneObject.ActiveSelf;
        GradeEffect.SceneObject.SetActive(isRarest || Grade7Effect.SceneObject.ActiveSelf);
        GradeEffect.Transform.LocalScale = isRarest ? Vector3.One : new(0.75f, 0.75f, 1);
    }

    private void Present(int grade, int lowest, string name, string info, bool hideWithAlpha, bool showDetail)
    {
        CanvasGroup.Alpha = hideWithAlpha ? 0 : 1;
        Shine(grade < lowest ? 0 : grade);
        NameText.SceneObject.SetActive(showDetail);
        NameText.Text = name;
        InfoText.Text = info;
    }
}
