namespace Velmora.UI;

using Velmora.Engine;
using Velmora.LiveAssets;
using Velmora.Model.Item;

public sealed partial class AvatarInfoPopup
{
    private const float Slot = 70;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.InventoryFirstCell, Weapons.FirstOrDefault() ?? (Component)Information.Inventory.Scroll),
        new(TutorialTargetType.InventorySecondCell, Weapons.ElementAtOrDefault(1) ?? (Component)Information.Inventory.Scroll),
        new(
            TutorialTargetType.InventoryEquipWeapon,
            Information.EquipmentSlots.Slots.First(slot => slot.ItemSubType == ItemSubType.Weapon)),
    ];

    [Template("UI/Prefabs/UI_AvatarInfoPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AvatarInfoPopup", "place/dressing", page =>
    {
        page.Fireflies();
        var hero = page.AvatarInformation();
        page.GroundBelow(hero.Stand.Transform, new(0.539f, 0.178f));
        Box middle = new(hero.SceneObject);
        var presets = middle.Presets(At.Top(4, 196, 62));
        presets[0].Tab.Group!.SceneObject.Add(new Fitting { Margin = 86 });
        var back = page.Header(out var name);
        At.Across(13, 46, 78, 16).Place(name.Rect); // this window covers the counters of the header bar

        var board = page.Panel(At.TopRight(16, 232, 260, 392));
        board.Heading(At.Across(18, 22, 24, 24), "UI_COSTUME");
        Lay(board.Grid(At.TopLeft(24, 46, 228, 150), Slot, Slot, 9), 0.93f, hero.CostumeSlots.Slots);
        board.Heading(At.Across(204, 22, 24, 24), "UI_RUNE");
        Lay(board.Grid(At.TopLeft(13, 234, 300, 150), Slot, Slot, 5), 0.8f, hero.RuneSlots.Slots);

        hero.Inventory.Scroll.Rect.Fill(new(14, 88, 9, 76));
        Box bag = new(hero.Inventory.SceneObject);
        var grind = bag.Button(At.Bottom(16, 190, 52), Dye.Heather, icon: "icon/hammer").Says("UI_MILL");
        grind.Lock(GameConfig.RequiredStage.Grind);
        var dress = bag.Button(At.Bottom(16, 190, 52), Dye.Heather, icon: "icon/hero").Says("UI_CHARACTER");
        dress.SceneObject.SetActive(false);
        var mill = page.Add("Mill", At.Fill());
        mill.Rect.AnchorMin = new(AvatarInformationLayout.BagShare, 0);
        var millroom = mill.Add("Room", At.Fill(), new RoomyPage { Width = 760 });
        millroom.SceneObject.SetActive(false);
        var grinding = Grind.Module(millroom, page, hero.Inventory, isBesideBag: true);
        var wall = page.Add("MillWall", At.Fill(), new Cover
        {
            Sprite = Assets.Load<Sprite>("place/mill"), Stand = (grinding.Wheel, new(0.5f, 0.628f)), TakesHits = false,
        });
        wall.Rect.SiblingIndex = 0;
        wall.SceneObject.SetActive(false);
        return new AvatarInfoPopup
        {
            Information = hero,
            NicknameText = name,
            AdventureButton = presets[0],
            ArenaButton = presets[1],
            RaidButton = presets[2],
            CloseButton = back,
            QelSlotButton = board.RoundButton(At.TopRight(-10, -12, 46, 46), "icon/hero"),
            GrindButton = grind,
            DressButton = dress,
            GrindModule = grinding,
            MillWall = wall.SceneObject,
            Wardrobe = [hero.SceneObject, hero.Stats.SceneObject, board.SceneObject],
        };
    });

    /// <summary>
    /// Lays slots into a grid beside the hero. Around him there is no room for them, since this window shows all that he wears at once.
    /// </summary>
    private static void Lay(Box grid, float size, IEnumerable<Component> slots)
    {
        grid.Rect.LocalScale = new(size, size, 1);
        foreach (var slot in slots)
        {
            slot.Transform.SetParent(grid.Rect, keepWorldPlace: false);
        }
    }
}
