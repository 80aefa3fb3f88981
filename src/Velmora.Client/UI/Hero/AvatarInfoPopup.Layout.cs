namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AvatarInfoPopup
{
    private const float Slot = 70;

    [Template("UI/Prefabs/UI_AvatarInfoPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AvatarInfoPopup", "place/dressing", page =>
    {
        page.Fireflies();
        var hero = page.AvatarInformation();
        Box middle = new(hero.SceneObject);
        var presets = middle.Presets(At.Top(4, 196, 62));
        presets[0].Tab.Transform.Parent!.SceneObject.Add(new Fitting { Margin = 86 });
        var back = page.Header(" ", out var name);

        var board = page.Panel(At.TopRight(16, 232, 260, 392));
        board.Heading(At.Across(15, 22, 24, 24)).Says("UI_COSTUME");
        Lay(board.Grid(At.TopLeft(24, 39, 228, 150), Slot, Slot, 9), 0.93f, hero.costumeSlots.slots);
        board.Heading(At.Across(180, 22, 24, 24)).Says("UI_RUNE");
        Lay(board.Grid(At.TopLeft(24, 204, 316, 150), Slot, Slot, 12), 0.67f, hero.runeSlots.slots);

        var foot = board.Row(At.Along(14, 62, 18, 18), 2);
        var other = Sign(foot, "UI_GUEST_LOOK").RoundButton(At.Top(0, 44, 44), null);
        var mill = Sign(foot, "UI_MILL").Medals(At.Top(0, 44, 44), 44, 0, "icon/hammer")[0];
        mill.Group = null;
        mill.SetSilently(false);
        return new AvatarInfoPopup
        {
            information = hero,
            nicknameText = name,
            adventureButton = presets[0],
            arenaButton = presets[1],
            raidButton = presets[2],
            closeButton = back,
            qelSlotButton = other,
            qelImage = new Box(other.SceneObject.Find("Face")!).Image(At.Fill(8), "icon/masks"),
            activeQelButton = Sign(foot, "UI_SHOW_GUEST").RoundButton(At.Top(0, 44, 44), "icon/hero"),
            activeCostumeButton = Sign(foot, "UI_SHOW_COSTUME").RoundButton(At.Top(0, 44, 44), "icon/armor"),
            grindModeToggle = mill,
            grindModePanel = middle.Add("Grind", At.Fill()).SceneObject,
            statusObject = hero.stats.SceneObject,
            equipmentSlotObject = hero.equipmentSlots.SceneObject,
            activeSprite = Dye.Amber.Of("medallion")!,
            disableSprite = Dye.Plum.Of("medallion")!,
            qelSlotDefaultSprite = Assets.Load<Sprite>("icon/masks")!,
        };
    });

    private static Box Sign(Box foot, string key)
    {
        var sign = foot.Add("Sign", At.Size(54, 62));
        sign.Text(At.Along(0, 17, -2, -2), Look.Caption.At(12), key);
        return sign;
    }

    /// <summary>Here all that is worn is seen at once, so these lie beside the hero instead of around him.</summary>
    private static void Lay(Box grid, float size, IEnumerable<Component> slots)
    {
        grid.Rect.LocalScale = new(size, size, 1);
        foreach (var slot in slots)
        {
            slot.Transform.SetParent(grid.Rect, keepWorldPlace: false);
        }
    }
}
