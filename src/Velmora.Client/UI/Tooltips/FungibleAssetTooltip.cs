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
    public required ItemTooltipDetail detail { get; init; }

    public required ItemTooltipBuy buy { get; init; }

    public required ItemTooltipSell sell { get; init; }

    /// <summary>Puts it on the market.</summary>
    public required PushButton registerButton { get; init; }

    public required ScrollView scrollbar { get; init; }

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
        registerButton.Interactable = item.Tradable.Value && item.Count.Value > 0;
        ShowBeside(onClose);
    }

    /// <summary>Shows another player's offer.</summary>
    public void ShowForSale(FungibleAssetValue value, decimal price, System.Action onBuy, System.Action? onClose = null)
    {
        Fill(value.Currency.Ticker, value.ToAmount(), null);
        buy.SceneObject.SetActive(true);
        buy.Set(null, price, Leaving(onBuy));
        ShowBeside(onClose);
    }

    /// <summary>Shows an offer of the player's own.</summary>
    public void ShowOwn(
        FungibleAssetValue value, int apStoneCount, System.Action onRetrieve, System.Action onRegister, System.Action? onClose = null)
    {
        Fill(value.Currency.Ticker, value.ToAmount(), null);
        sell.SceneObject.SetActive(true);
        sell.Set(null, apStoneCount, Leaving(onRetrieve), Leaving(onRegister));
        ShowBeside(onClose);
    }

    private void Fill(string ticker, string amount, System.Action? onRegister)
    {
        detail.Set(
            ticker, LocalizationExtensions.GetLocalizedFavName(ticker), Describe(ticker), amount,
            RestrictionHelper.CanRegisterTicker(ticker));
        buy.SceneObject.SetActive(false);
        sell.SceneObject.SetActive(false);
        registerButton.SceneObject.SetActive(onRegister is not null);
        registerButton.SetAction(onRegister);
        scrollbar.Content.AnchoredPosition = default;
    }

    /// <summary>The description of a currency; for stones, also that of the rune or the companion.</summary>
    internal static string Describe(string ticker)
    {
        if (RuneFrontHelper.TryGetRuneData(ticker, out var rune))
        {
            SummonDetail young = new(rune.Id);
            return string.Join('\n', [L10nManager.Localize("UI_RUNE_STONE_USE"), .. young.StatTexts, .. young.Skill is { } skill
                ? [skill.Text]
                : Array.Empty<string>()]);
        }

        return TableSheets.Instance.PetSheet.Values.FirstOrDefault(pet => pet.SoulStoneTicker == ticker) is { } pet
            ? $"{L10nManager.Localize("UI_SOUL_STONE_USE")}\n{L10nManager.Localize($"PET_DESCRIPTION_{pet.Id}")}"
            : ticker.ToUpperInvariant() switch
            {
                "CRYSTAL" or "FAV_CRYSTAL" or "FAV__CRYSTAL" => L10nManager.Localize("ITEM_DESCRIPTION_9999998"),
                "QMZ" => L10nManager.Localize("ITEM_DESCRIPTION_9999999"),
                _ => string.Empty,
            };
    }
}
