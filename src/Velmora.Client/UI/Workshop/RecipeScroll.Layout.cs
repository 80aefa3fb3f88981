namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.Stat;

internal static class RecipeScrollLayout
{
    private const float Gap = 8;

    private static readonly (ItemSubType Type, string Icon)[] Equipment =
        [
            (ItemSubType.Weapon, "icon/weapon"), (ItemSubType.Armor, "icon/armor"), (ItemSubType.Belt, "icon/belt"),
            (ItemSubType.Necklace, "icon/necklace"), (ItemSubType.Ring, "icon/ring"), (ItemSubType.EquipmentMaterial, "icon/gift"),
        ];

    private static readonly (StatType Type, string Icon)[] Food =
        [
            (StatType.HP, "icon/heart"), (StatType.ATK, "icon/strike"), (StatType.DEF, "icon/guard"), (StatType.CRI, "icon/fury"),
            (StatType.HIT, "icon/aim"), (StatType.SPD, "icon/speed"),
        ];

    /// <summary>On a board: kinds on the rod, the order below them, then the recipes.</summary>
    public static RecipeScroll RecipeScroll(this Box board)
    {
        var equipment = board.Add("EquipmentTab", At.Top(20, 268, 62));
        var food = board.Add("ConsumableTab", At.Top(20, 268, 62));
        var arms = equipment.Tabs(At.Fill(), [.. Equipment.Select(kind => kind.Icon)]).Named(
            "UI_WEAPON", "UI_ARMOR", "UI_BELT", "UI_NECKLACE", "UI_RING", "UI_EVENT_DUNGEON");
        var dishes = food.Tabs(At.Fill(), [.. Food.Select(kind => kind.Icon)]);
        food.SceneObject.SetActive(false);
        var view = board.CellGrid(
            At.Fill(), out var content, RecipeCellLayout.Size, RecipeCellLayout.Size + RecipeCellLayout.Foot, Gap);
        Place(view.Rect, isOpenAllShown: false);
        var nothing = board.Nothing(At.Center(220, 150), "icon/hammer");
        nothing.Whole.SetActive(false);
        return board.With(new RecipeScroll
        {
            CellTemplate = () => content.RecipeCell(At.Size()),
            Viewport = view.Rect,
            EquipmentTab = equipment.SceneObject,
            ConsumableTab = food.SceneObject,
            EquipmentCategoryToggles = [.. Equipment.Select(
                (kind, i) => new RecipeScroll.EquipmentCategoryToggle(arms[i], kind.Type, arms[i].Badge(hints: true)))],
            ConsumableCategoryToggles = [.. Food.Select((kind, i) => new RecipeScroll.ConsumableCategoryToggle(dishes[i], kind.Type))],
            Sorting = Order(board),
            EmptyObjectText = nothing,
            OpenAllRecipes = OpenAll(board),
            EventTab = Schedule(board), // the last, since its tag lies over the others
        });
    }

    /// <summary>The recipes end above the button that opens all of them.</summary>
    public static void Place(RectTransform recipes, bool isOpenAllShown) =>
        At.Fill(18, 142, 18, isOpenAllShown ? 70 : 18).Place(recipes);

    private static RecipeScroll.SortArea Order(Box board)
    {
        var area = board.Add("SortArea", At.Across(90, 40, 18, 18));
        var turn = area.RoundButton(At.Right(0, 40, 40), null);
        return new(
            area.SceneObject, area.DropDown(At.Fill(0, 2, 48, 2)), turn,
            new Box(turn.SceneObject.Find("Face")!).Image(At.Center(22, 22), "icon/down"));
    }

    /// <summary>Stands in place of the tabs while an event runs.</summary>
    private static RecipeScroll.EventScheduleTab Schedule(Box board)
    {
        var area = board.Add("EventScheduleTab", At.Across(24, 56, 18, 18));
        var period = area.Period(At.Across(0, 24), board.Add("Tag", At.Fill()).Tooltip());
        var left = area.Timer(At.Bottom(-2, 120, 25));
        area.SceneObject.SetActive(false);
        return new(area.SceneObject, period, left);
    }

    private static RecipeScroll.OpenAllRecipeArea OpenAll(Box board)
    {
        var area = board.Add("OpenAllRecipeArea", At.Along(10, 56, 12, 12), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        var button = area.Button(At.Fill(6), Dye.Heather, size: 17);
        button.Says("UI_WORKSHOP_OPEN_ALL_RECIPES");
        var hollow = new Box(button.Face.SceneObject)
            .Add("Hollow", At.Right(10, 92, 32), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull"), TakesHits = false });
        hollow.Image(At.Left(3, 28, 28), "icon/crystal");
        button.Label!.Margins = new(4, 0, 98, 0);
        area.SceneObject.SetActive(false);
        return new(area.SceneObject, button, hollow.Label(At.Fill(32, 0, 8, 1), Look.Amount.At(16)));
    }
}
