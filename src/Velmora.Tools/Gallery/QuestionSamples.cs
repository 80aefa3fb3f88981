namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.UI;

internal static class QuestionSamples
{
    private const string Market = "place/market", Forge = "place/forge";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<ConfirmPopup>("town-confirm", behind: Market), Drawn.Of<CostTwoButtonPopup>("town-cost", behind: Market),
        Drawn.Of<PaymentPopup>("town-payment", behind: Forge), Drawn.Of<PaymentPopup>("town-payment-short", Lack, Forge),
        Drawn.Of<PaymentPopup>("town-payment-stones", Feed, Forge),
        Drawn.Of<PaymentPopup>("town-payment-poor", Poor, Forge), Drawn.Of<PaymentPopup>("town-payment-savings", Save, Forge),
        Drawn.Of<PaymentPopup>("town-payment-rivals", Meet, "place/arena"), Drawn.Of<PaymentPopup>("town-payment-rune", Open, Forge),
        Drawn.Of<InputBoxPopup>("town-input", behind: Market),
    ];

    [Sample]
    private static void Fill(ConfirmPopup question)
    {
        question.Title.Text = "Buy";
        question.Content.Text = L10nManager.Localize("UI_BUY_FORMAT", Goods.Row(10151001).GetLocalizedName(level: 7), "1,400 QMZ");
        question.ButtonYes.Text = "Buy";
        question.ButtonNo.Text = "Cancel";
    }

    [Sample]
    private static void Fill(CostTwoButtonPopup question)
    {
        question.ContentText.Text = L10nManager.Localize("UI_SHOP_UPDATESELLALL_POPUP");
        question.CostButton.Button.Text = "Renew all";
        question.CancelButton.Text = "Not now";
        question.CostButton.Ask(new Cost("icon/sap", 5));
    }

    [Sample]
    private static void Fill(PaymentPopup payment)
    {
        payment.TitleText.Text = "Price";
        payment.CostText.Text = "1,200";
        payment.CostIcon.Sprite = Assets.Load<Sprite>("icon/crystal");
        payment.ContentText.Text = L10nManager.Localize("UI_UNLOCK_RECIPES_FORMAT", 4);
        payment.ButtonYes.Text = "Open them";
        payment.ButtonNo.Text = "Not now";
        payment.OwnedText.Text = "You have 3,560";
    }

    private static void Poor(PaymentPopup payment)
    {
        SamplePlayer.Tell();
        payment.ShowCheckPaymentCrystal(3_560, 12_000, L10nManager.Localize("UI_UNLOCK_RECIPES_FORMAT", 4), () => { });
    }

    /// <summary>Long before there are runes.</summary>
    private static void Open(PaymentPopup payment)
    {
        SamplePlayer.Tell();
        payment.ShowCheckPaymentQMZ(
            640, 100, $"{L10nManager.Localize("UI_RUNE_SLOT_OPEN_STAT")}\n{L10nManager.Localize("UI_LOCK_RUNE_NOTI", 23)}", () => { });
    }

    private static void Meet(PaymentPopup payment)
    {
        SamplePlayer.Tell();
        payment.ShowCheckPaymentQMZ(640, 14, L10nManager.Localize("UI_ARENA_BOARD_REFRESH_KNOWN", 14), () => { });
    }

    private static void Save(PaymentPopup payment)
    {
        SamplePlayer.Tell();
        payment.ShowLackMonsterCollection(3);
    }

    private static void Feed(PaymentPopup payment)
    {
        SamplePlayer.Tell();
        payment.ShowLackRuneStone(SampleTables.All.Get<RuneListSheet>()[30001], 5);
    }

    [Sample]
    private static void Fill(InputBoxPopup question)
    {
        question.Content.Text = "What shall the new sword be called?";
        question.InputField.Text = "Old Heartwood's Sorrow";
        question.SubmitButton.Text = "That's it";
        question.CancelButton.Text = "Not now";
    }

    private static void Lack(PaymentPopup payment)
    {
        payment.TitleText.Text = "You need";
        payment.CostText.Text = "340";
        payment.ContentText.Text = L10nManager.Localize("UI_LACK_CRYSTAL");
        payment.ButtonNo.SceneObject.SetActive(false);
        payment.ButtonYes.Text = "Grind things";
        payment.OwnedText.Text = "You have 12";
    }
}
