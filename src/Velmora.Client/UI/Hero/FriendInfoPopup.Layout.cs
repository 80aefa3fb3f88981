namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using static AvatarInformationLayout;
using Kind = Velmora.Model.Item.ItemSubType;

public sealed partial class FriendInfoPopup
{
    private const int Runes = 8;

    private const float Slot = 64;

    [Template("UI/Prefabs/UI_FriendInfoPopup")]
    private static SceneObject Create() => Kit.Popup("UI_FriendInfoPopup", 826, 532, box =>
    {
        var view = box.Window(At.DownLeft(26, 386, 34, 26), "place/mirror");
        var stand = view.Add("Stand", At.Bottom(92, 0, 0));
        stand.Rect.LocalScale = new(104, 104, 1);
        var power = view.Plate(At.Bottom(10, 220, 54), "icon/power", string.Empty);
        new Box(power.Whole).Text(At.Across(7, 16, 78, 32), Look.Badge.At(12), "UI_CP");
        var sheet = box.Add("Sheet", At.DownRight(26, 374, 34, 26));
        var presets = sheet.Presets(At.Top(10, 190, 62, 24));
        var stats = sheet.Grid(At.Across(74, 128, 6, 0), 118, 60, 6);
        var costumes = sheet.Grid(At.Across(218, 58), 57, 57, 6, Align.TopCenter);
        var runes = sheet.Grid(At.Across(316, 140), Slot, Slot, 8, Align.TopCenter);
        runes.SceneObject.Get<GridGroup>()!.Columns = Runes / 2;
        sheet.Surface(At.Across(204, 6), "ui/notch");
        sheet.Heading(At.Across(284, 24), "UI_RUNE");
        var name = box.Banner(width: 330);
        name.Label.Cuts = true;
        return new FriendInfoPopup
        {
            NicknameText = name,
            TitleSocket = view.Add("TitleSocket", At.Bottom(66, 204, 26)).Rect,
            Stand = stand.With(new HeroStand { Room = 1.15f }),
            CpText = power,
            EquipmentSlots = view.With(
                new EquipmentSlots { Slots = [.. Worn.Select((kind, i) => Place(view, Around(i), ItemType.Equipment, kind))] }),
            CostumeSlots = costumes.With(
                new EquipmentSlots { Slots = [.. Dressed.Select(kind => Place(costumes, At.Size(57, 57), ItemType.Costume, kind))] }),
            RuneSlots = runes.With(new RuneSlots
            {
                Slots = [.. Enumerable.Range(0, Runes).Select(i => Rune(runes, i < Runes / 2 ? RuneType.Stat : RuneType.Skill))],
            }), AvatarStats = stats.With(new AvatarStats { StatViews =
            [
                .. new[] { "heart", "strike", "guard", "fury", "aim", "speed" }
                    .Select(icon => stats.Stat(At.Size(118, 60), "icon/" + icon)),
            ] }),
            AdventureButton = presets[0],
            ArenaButton = presets[1],
            RaidButton = presets[2],
        };
    });

    /// <summary>Four at each side of the hero.</summary>
    private static At Around(int i) => i < 4 ? At.TopLeft(12, 16 + (i * 73), Slot, Slot) : At.TopRight(12, 16 + ((i - 4) * 73), Slot, Slot);

    private static EquipmentSlot Place(Box box, At at, ItemType type, (Kind Kind, string Trace) kind)
    {
        var cell = box.Cell(at);
        Box slot = new(cell.SceneObject);
        return slot.With(new EquipmentSlot
        {
            ItemType = type, ItemSubType = kind.Kind, Cell = cell, DefaultImage = "icon/" + kind.Trace, LockImage = slot.LockCover(),
        });
    }

    private static RuneSlotView Rune(Box box, RuneType type)
    {
        var cell = box.Cell(At.Size(Slot, Slot));
        Box slot = new(cell.SceneObject);
        var cover = slot.LockCover();
        var price = slot.Add("Price", At.Bottom(-8, 60, 22));
        var marker = slot.Image(At.TopLeft(-6, -6, 24, 24), "icon/battle").SceneObject;
        marker.SetActive(false);
        return slot.With(new RuneSlotView
        {
            RuneType = type,
            Cell = cell,
            LockObject = cover,
            LockPriceObject = price.SceneObject,
            PriceIconImage = price.Image(At.Left(0, 20, 20), null),
            LockPrice = price.Label(At.Fill(), Look.Caption),
            LoadingObject = slot.Spinner(At.Center(40, 40)).SceneObject,
            SkillRuneMarker = marker,
        });
    }
}
