namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Lookup;
using static Velmora.Lookup.ItemSubTypeFilter;
using static Velmora.Lookup.ShopSortFilter;

internal static class ShopViewLayout
{
    private const float Edge = 24, Foot = 64;

    /// <summary>The kinds of goods, each with the signs of what it is divided into.</summary>
    private static readonly (string Sign, (string Sign, ItemSubTypeFilter Filter)[] Parts, ShopSortFilter[] Sorts)[] Kinds =
    [
        (
            "icon/weapon",
            [("icon/weapon", Weapon), ("icon/armor", Armor), ("icon/belt", Belt), ("icon/necklace", Necklace), ("icon/ring", Ring)],
            [CP, Price, Class, Crystal, CrystalPerPrice, EquipmentLevel, OptionCount]),
        ("icon/loaf", [("icon/heart", Food_HP), ("icon/strike", Food_ATK), (
            "icon/fury", Food_CRI), ("icon/guard", Food_DEF), ("icon/speed", Food_SPD), ("icon/aim", Food_HIT)], [CP, Price, Class]),
        ("icon/hair", [("icon/hair", FullCostume), ("icon/quests", Title)], [CP, Price, Class]),
        (
            "icon/material", [
                ("icon/hourglass", Hourglass), ("icon/food", ApStone), ("icon/hammer", NormalMaterial), ("icon/dust", Circle),
                ("icon/scroll", Scroll),
            ],
            [UnitPrice, Price]),
        ("icon/rune", [("icon/rune", RuneStone)], [UnitPrice, Price]),
        ("icon/paw", [("icon/paw", PetSoulStone)], [UnitPrice, Price]),
    ];

    public static BuyView BuyView(this Box board, CartView cart, SignButton filters, SceneObject stall)
    {
        var tabs = board.Tabs(At.TopLeft(36, 22, Kinds.Length * 54, 58), [.. Kinds.Select(kind => kind.Sign)])
            .Named("UI_EQUIPMENT", "UI_CONSUMABLE", "UI_COSTUME", "UI_MATERIAL", "UI_RUNES", "UI_SOUL_STONES");
        var field = board.Field(At.Across(22, 42, 384, Edge), string.Empty);
        var placeholder = field.Placeholder!.Says("UI_SEARCH");
        field.TextLabel.Margins = placeholder.Margins = new(0, 0, 62, 0);
        Box search = new(field.SceneObject);
        var order = board.RoundButton(At.TopRight(Edge, 90, 40, 40), null);
        var shelves = board.Shelves(136);
        var sort = board.DropDown(At.TopRight(Edge + 46, 90, 176, 40));
        return board.With(new BuyView
        {
            NextPageButton = shelves.Next,
            PreviousPageButton = shelves.Previous,
            PageText = shelves.Page,
            EmptyText = shelves.Empty,
            GridLayoutGroup = shelves.Grid,
            ShelfContainer = shelves.Planks,
            Shelf = shelves.Plank,
            Cell = shelves.Cell,
            CartView = cart,
            Stall = stall,
            ItemTypeFilters = [.. Kinds.Select((kind, i) => Filter(board, tabs[i], kind.Parts, kind.Sorts))],
            SortDropdown = sort,
            SortOrderButton = order,
            SortOrderIcon = new Box(order.SceneObject.Find("Face")!).Image(At.Fill(9), "icon/down"),
            InputField = field,
            InputPlaceholder = placeholder,
            SearchButton = Sign(search, 6, "icon/lens"),
            ResetButton = Sign(search, 38, "icon/cross"),
            CustomFiltersButton = filters,
            LevelLimitToggle = Wearable(board),
            ShowCartButton = Basket(board),
            Loading = board.Spinner(At.Center(64, 64, 0, 20)),
        });
    }

    public static SellView SellView(this Box board)
    {
        var shelves = board.Shelves(84, 118);
        return board.With(new SellView
        {
            NextPageButton = shelves.Next,
            PreviousPageButton = shelves.Previous,
            PageText = shelves.Page,
            EmptyText = shelves.Empty,
            GridLayoutGroup = shelves.Grid,
            ShelfContainer = shelves.Planks,
            Shelf = shelves.Plank,
            Cell = shelves.Cell,
            KindFilter = Half(0).DropDown(At.Fill(0, 0, 4, 0)),
            SortFilter = Half(0.5f).DropDown(At.Fill(4, 0, 0, 0)),
        });

        Box Half(float from)
        {
            var half = board.Add("Half", At.Across(26, 42, from == 0 ? Edge : 0, from == 0 ? 0 : Edge));
            half.Rect.AnchorMin = new(from, 1);
            half.Rect.AnchorMax = new(from + 0.5f, 1);
            return half;
        }
    }

    /// <summary>A basket that takes the place of the keeper.</summary>
    public static CartView CartView(this Box page, At at)
    {
        const float cell = 64;
        var board = page.Panel(at);
        board.Banner("UI_CART", width: 200);
        var grid = board.Grid(At.Top(38, (4 * cell) + 24, (5 * cell) + 32), cell, cell, 8);
        var price = board.Add("Price", At.Bottom(82, 276, 40));
        price.Text(At.Fill(0, 0, 120, 0), Look.Heading.At(18), "UI_TOTAL");
        price.Image(At.Right(86, 32, 32), "icon/coin");
        return board.With(new CartView
        {
            CartItems = [.. Enumerable.Range(0, 20).Select(_ => grid.ShopCartItemView(cell))],
            PriceText = price.Label(At.Right(0, 84, 40), Look.Amount.At(22).To(Align.MiddleRight)),
            HideCartButton = board.TextButton(At.BottomLeft(26, 22, 122, 54), "UI_CANCEL", Dye.Heather).TurnsBack(),
            BuyButton = board.TextButton(At.BottomRight(26, 22, 166, 54), "UI_BUY"),
        });
    }

    private static Button Sign(Box field, float right, string icon)
    {
        var sign = field.Add("Sign", At.Right(right, 30, 30), new Image { Colour = Colour.Clear });
        sign.Image(At.Fill(1), icon);
        return sign.With(new Button());
    }

    private static CheckLine Wearable(Box board)
    {
        var check = board.Check(At.BottomLeft(Edge + 4, 18, 170, 40));
        check.Label.Says("UI_WEARABLE");
        return check;
    }

    private static PushButton Basket(Box board)
    {
        var button = board.Button(At.BottomRight(Edge, 16, 150, 46), Dye.Heather, icon: "icon/basket", size: 18);
        button.Says("UI_CART");
        return button;
    }

    private static ItemTypeFilter Filter(Box board, Tab tab, (string Sign, ItemSubTypeFilter Filter)[] parts, ShopSortFilter[] sorts)
    {
        var row = board.Add(
            "Parts", At.TopLeft(Edge + 6, 90, parts.Length * 45, 40), new HorizontalGroup { Spacing = 5 }, new RadioGroup());
        row.SceneObject.SetActive(false);
        var group = row.SceneObject.Get<RadioGroup>()!;
        return new(
            tab, row.SceneObject, [.. parts.Select(part => Part(row, group, part.Sign))], [.. parts.Select(part => part.Filter)], sorts);
    }

    private static ToggleControl Part(Box row, RadioGroup group, string sign)
    {
        var part = row.Add("Part", At.Size(40, 40));
        var medal = part.Add(new Image { Sprite = Dye.Plum.Of("medallion") }, At.Fill(), null, null);
        var chosen = part.Add("Chosen", At.Fill(), new Image { Sprite = Dye.Wine.Of("medallion"), TakesHits = false });
        part.Image(At.Fill(7), sign);
        return part.With(new ToggleControl { Target = medal, OnObject = chosen.SceneObject, Group = group });
    }

    /// <summary>Planks from here down to the foot of the board, and the pages below them.</summary>
    private static Parts Shelves(this Box board, float top, float foot = Foot)
    {
        const float gap = 8;
        var planks = board.Add("Shelves", At.Fill(Edge, top, Edge, foot), new VerticalGroup { ControlsWidth = true, ExpandsWidth = true });
        var grid = board.Add("Goods", At.Fill(Edge, top, Edge, foot), new GridGroup
        {
            CellSize = new(ShopItemViewLayout.Width, ShopItemViewLayout.Height),
            Spacing = new(gap, 0),
            Alignment = Align.TopCenter,
        });
        var pages = board.Add("Pages", At.Bottom(foot - 46, 138, 42));
        return new(
            pages.RoundButton(At.Right(0, 42, 42), "icon/next"),
            pages.RoundButton(At.Left(0, 42, 42), "icon/back"),
            pages.Label(At.Fill(44, 0, 44, 1), Look.Amount.At(20)),
            board.Label(At.Fill(Edge, top, Edge, foot), Look.Body.At(20)),
            grid.SceneObject.Get<GridGroup>()!,
            planks.Rect,
            Plank,
            grid.ShopItemView);

        RectTransform Plank()
        {
            var row = planks.Add("Row", At.Size(null, ShopItemViewLayout.Height));
            row.Surface(At.Across(ShopItemViewLayout.Board, 15, -6, -6), "ui/shelf");
            return row.Rect;
        }
    }

    private sealed record Parts(
        Button Next, Button Previous, Label Page, Label Empty, GridGroup Grid, RectTransform Planks, Func<RectTransform> Plank,
        Func<ShopItemView> Cell);
}
