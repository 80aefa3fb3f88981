namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.UI.Model;

/// <summary>Explains a currency, the stones of a rune or the soul stones of a companion.</summary>
public sealed partial class FungibleAssetTooltip : NewVerticalTooltipWidget
{
    public required ItemTooltipDetail Detail { get; init; }

    public required ItemTooltipBuy Buy { get; init; }

    public required ItemTooltipSell Sell { get; init; }

    /// <summary>Puts it on the market.</summary>
    public required PushButton RegisterButton { get; init; }

    public required ScrollView Scrollbar { get; init; }

    public void Show(string ticker, string amount, System.Action? onClose)
    {
        Fill(ticker, amount, null);
        ShowBeside(onClose);
    }

    public void Show(FungibleAssetValue value, System.Action? onClose) => Show(value.Currency.Ticker, value.ToAmount(), onClose);

    public void Show(InventoryItem item, System.Action? onClose) => Show(item.FungibleAssetValue, onClose);

    /// <summary>Shows an amount that the player has, and may offer on the market.</summary>
    public void Show(InventoryItem item, System.Action onRegister, System.Action? onClose)
    {
        Fill(item.FungibleAssetValue.Currency.Ticker, item.FungibleAssetValue.ToAmount(), () =>
        {
            Close(true);
            onRegister();
        });
        RegisterButton.Interactable = item.Tradable.Value && item.Count.Value > 0;
        ShowBeside(onClose);
    }

    /// <summary>Shows another player's offer.</summary>
    public void ShowForSale(FungibleAssetValue value, decimal price, System.Action onBuy, System.Action? onClose = null)
    {
        Fill(value.Currency.Ticker, value.ToAmount(), null);
        Buy.SceneObject.SetActive(true);
        Buy.Set(null, price, Leaving(onBuy));
        ShowBeside(onClose);
    }

    /// <summary>Shows an offer of the player's own.</summary>
    public void ShowOwn(
        FungibleAssetValue value, int apStoneCount, System.Action onRetrieve, System.Action onRegister, System.Action? onClose = null)
    {
        Fill(value.Currency.Ticker, value.ToAmount(), null);
        Sell.SceneObject.SetActive(true);
        Sell.Set(null, apStoneCount, Leaving(onRetrieve), Leaving(onRegister));
        ShowBeside(onClose);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = () => Close();
    }

    private void Fill(string ticker, string amount, System.Action? onRegister)
    {
        Detail.Set(
            ticker, LocalizationExtensions.GetLocalizedFavName(ticker), Describe(ticker), amount,
            RestrictionHelper.CanRegisterTicker(ticker));
        Buy.SceneObject.SetActive(false);
        Sell.SceneObject.SetActive(false);
        RegisterButton.SceneObject.SetActive(onRegister is not null);
        RegisterButton.SetAction(onRegister);
        Scrollbar.Content.AnchoredPosition = default;
    }

    /// <summary>The description of a currency; for stones, also that of the rune or the companion.</summary>
    internal static string Describe(string ticker)
    {
        if (RuneFrontHelper.TryGetRuneData(ticker, out var rune))
        {
            SummonDetail young = new(rune.Id);
            return string.Join('\n', [
                L10nManager.Localize("UI_RUNE_STONE_USE"), Numbers.Level(1),
                .. young.RuneOption?.Stats.Select(entry => entry.Stat.OwnStatToString()) ?? [],
                .. young.Skill is { } skill ? [skill.Text] : Array.Empty<string>(),
            ]);
        }

        return TableSheets.Instance.PetSheet.Values.FirstOrDefault(pet => pet.SoulStoneTicker == ticker) is { } pet
            ? $"{L10nManager.Localize($"PET_DESCRIPTION_{pet.Id}")}\n{L10nManager.Localize("UI_SOUL_STONE_USE")}"
            : Tickers.GetItemId(ticker) is { } item ? L10nManager.LocalizeItemDescription(item) : string.Empty;
    }
}
