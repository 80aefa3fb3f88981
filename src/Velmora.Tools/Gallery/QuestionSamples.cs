namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;

internal static class QuestionSamples
{
    private const string Market = "place/market", Forge = "place/forge";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<ItemCountableAndPricePopup>("town-offer", behind: Market),
        Drawn.Of<ItemCountableAndPricePopup>("town-offer-wanted", Miss, Market),
        Drawn.Of<ItemCountAndPricePopup>("town-offer-back", behind: Market), Drawn.Of<ItemFilterPopupBase>("town-filter", behind: Forge),
        Drawn.Of<ConfirmPopup>("town-confirm", behind: Market), Drawn.Of<CostTwoButtonPopup>("town-cost", behind: Market),
        Drawn.Of<PaymentPopup>("town-payment", behind: Forge), Drawn.Of<PaymentPopup>("town-payment-short", Lack, Forge),
        Drawn.Of<PaymentPopup>("town-payment-stones", Feed, Forge),
        Drawn.Of<PaymentPopup>("town-payment-poor", Poor, Forge), Drawn.Of<PaymentPopup>("town-payment-savings", Save, Forge),
        Drawn.Of<PaymentPopup>("town-payment-rivals", Meet, "place/arena"), Drawn.Of<PaymentPopup>("town-payment-rune", Open, Forge),
        Drawn.Of<InputBoxPopup>("town-input", behind: Market), Drawn.Of<SimpleTooltip>("town-hint", behind: Market),
        Drawn.Of<BuyItemInformationPopup>("town-made-nothing", Fail, Forge),
    ];

    private static void Fail(BuyItemInformationPopup made)
    {
        SampleTables.FillIn(TableSheets.Instance);
        var materials = SampleTables.All.Get<MaterialItemSheet>();
        made.Pop(
            ItemFactory.CreateItem(Goods.Row(10110000), new Libzarn.Action.Random(0)), 1, () => { }, isSuccess: false,
            (ItemFactory.CreateMaterial(materials[303304]), 12), (ItemFactory.CreateMaterial(materials[306011]), 3));
    }

    [Sample]
    private static void Fill(ItemCountableAndPricePopup offer)
    {
        SamplePlayer.Tell();
        UI.Model.ItemCountableAndPricePopup question = new() { IsSell = true };
        question.TitleText.Value = Goods.Name(600203);
        question.Item.Value = new(ItemFactory.CreateTradableMaterial(SampleTables.All.Get<MaterialItemSheet>()[600203]), 12, 1, 240);
        question.Price.Value = 640;
        offer.Pop(question);
    }

    /// <summary>The only piece for a place of the album.</summary>
    private static void Miss(ItemCountableAndPricePopup offer)
    {
        const int Piece = 10620001;
        UI.Model.ItemCountableAndPricePopup question = new() { IsSell = true };
        question.TitleText.Value = Goods.Name(Piece);
        question.Item.Value = new(Goods.Row(Piece).ToItem(), 1, 1, 1);
        question.Price.Value = 640;
        offer.Pop(question);
        offer.WorthText.Text = L10nManager.Localize("UI_SELL_WORTH", 610);
        offer.AlbumText.Text = L10nManager.Localize("UI_ALBUM_STILL_WANTS", Goods.Name(Piece));
    }

    [Sample]
    private static void Fill(ItemCountAndPricePopup offer)
    {
        SamplePlayer.Tell();
        UI.Model.ItemCountAndPricePopup question = new();
        question.TitleText.Value = L10nManager.Localize("UI_RETRIEVE");
        question.InfoText.Value = L10nManager.Localize("UI_RETRIEVE_INFO");
        question.PriceInteractable.Value = false;
        question.Item.Value = new(ItemFactory.CreateTradableMaterial(SampleTables.All.Get<MaterialItemSheet>()[600203]), 12, 1, 12);
        offer.Pop(question);
    }

    [Sample]
    private static void Fill(ItemFilterPopupBase filter)
    {
        foreach (var (row, chosen) in ((IReadOnlyList<ToggleControl>, int[])[])
            [(filter.GradeToggles, [4, 5]), (filter.ElementalToggles, [2]), (filter.ItemTypeToggles, [1])])
        {
            row[0].IsOn = false;
            foreach (var i in chosen)
            {
                row[i].IsOn = true;
            }
        }
    }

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

    [Sample]
    private static void Fill(SimpleTooltip hint)
    {
        var thing = new Box(hint.SceneObject).Cell(At.Center(96, 96));
        thing.Show(SampleTables.All.Get<MaterialItemSheet>()[600203]);
        hint.Show(ItemFactory.CreateMaterial(SampleTables.All.Get<MaterialItemSheet>()[600203]), thing.SceneObject);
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
