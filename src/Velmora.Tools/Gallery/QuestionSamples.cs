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
        Drawn.Of<ArenaTicketPurchasePopup>("town-ticket-arena", behind: "place/arena"),
        Drawn.Of<SimpleTooltip>("town-hint", behind: Market),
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
    private static void Fill(SimpleTooltip hint)
    {
        var thing = new Box(hint.SceneObject).Cell(At.Center(96, 96));
        thing.Show(SampleTables.All.Get<MaterialItemSheet>()[600203]);
        hint.Show(ItemFactory.CreateMaterial(SampleTables.All.Get<MaterialItemSheet>()[600203]), thing.SceneObject);
    }
}
