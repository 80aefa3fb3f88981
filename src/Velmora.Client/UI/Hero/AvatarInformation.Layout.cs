namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Kind = Velmora.Model.Item.ItemSubType;

public static class AvatarInformationLayout
{
    /// <summary>What stays free at the right for the screen around it.</summary>
    public const float RightWidth = 268;

    public const float Top = 78, Margin = 16;

    /// <summary>The share of the screen that belongs to the bag.</summary>
    internal const float BagShare = 0.33f;

    /// <summary>Where the columns of a hero's things end.</summary>
    internal const float BelowSlots = 14 + (4 * SlotStep) + 6;

    private const float Slot = 70, SlotStep = 80;

    /// <summary>The places of a hero's equipment and costumes, in the order in which every window shows them.</summary>
    internal static readonly (Kind Kind, string Trace)[]
        Worn =
        [
            (Kind.Weapon, "weapon"), (Kind.Armor, "armor"), (Kind.Belt, "belt"), (Kind.Aura, "aura"), (Kind.Necklace, "necklace"),
            (Kind.Ring, "ring"), (Kind.Ring, "ring"), (Kind.Grimoire, "grimoire"),
        ],
        Dressed =
        [
            (Kind.FullCostume, "armor"), (Kind.HairCostume, "hair"), (Kind.Title, "album"), (Kind.EarCostume, "ear"),
            (Kind.EyeCostume, "eye"), (Kind.TailCostume, "tail"),
        ];

    private static readonly (Kind Kind, string Trace)[] Eaten =
        [(Kind.Food, "food"), (Kind.Food, "food"), (Kind.Food, "food"), (Kind.Food, "food"), (Kind.Food, "food")];

    private static readonly RuneType[] Runes =
        [RuneType.Stat, RuneType.Stat, RuneType.Stat, RuneType.Stat, RuneType.Skill, RuneType.Skill, RuneType.Skill, RuneType.Skill];

    /// <summary>Fills a page but for its right side, where the six numbers stand above what the page adds.</summary>
    public static AvatarInformation AvatarInformation(this Box page)
    {
        var middle = page.Add("Hero", At.Fill(0, Top, RightWidth + Margin, 0));
        middle.Rect.AnchorMin = new(BagShare, 0);
        var stand = middle.Add("Place", At.Bottom(112, 310, 0), new Fitting { Margin = 14 }).Add("Stand", At.Bottom(0, 0, 0));
        stand.Rect.LocalScale = new(128, 128, 1);
        var title = middle.Add("TitleSocket", At.Bottom(82, 204, 26));
        var inventory = page.Inventory(At.Fill(Margin, Top, 0, Margin));
        inventory.Rect.AnchorMax = new(BagShare, 1);
        var power = middle.PowerPlate(At.Bottom(Margin, 250, 62));
        var (stats, album) = Stats(page);
        return middle.With(new AvatarInformation
        {
            Inventory = inventory,
            Stand = stand.With(new HeroStand { Room = 1.22f }),
            TitleSocket = title.Rect,
            Cp = power,
            Stats = stats,
            CollectionEffectButton = album,
            EquipmentSlots = Slots(middle, ItemType.Equipment, Worn),
            CostumeSlots = Slots(middle, ItemType.Costume, Dressed),
            ConsumeSlots = Slots(middle, ItemType.Consumable, Eaten),
            RuneSlots = RuneSlots(middle),
        });
    }

    /// <summary>How strong the hero is, all in all.</summary>
    public static Label PowerPlate(this Box box, At at)
    {
        var number = box.Plate(at, "icon/power", string.Empty);
        new Box(number.Whole).Text(At.Across(9, 16, 78, 32), Look.Badge.At(12), "UI_CP");
        return number;
    }

    private static (AvatarStats Stats, Button Album) Stats(Box page)
    {
        var board = page.Board(At.TopRight(Margin, Top, RightWidth - 8, 146));
        var grid = board.Grid(At.Fill(20, 14, 12, 10), 110, 38, 2);
        var lines = new[] { "heart", "strike", "guard", "fury", "aim", "speed" }.Select(icon =>
        {
            var line = grid.Add("Stat", At.Size(110, 38));
            line.Image(At.Left(0, 32, 32), "icon/" + icon);
            return line.With(new StatLine
            {
                Name = line.Label(At.Fill(40, 0, 0, 22), Look.Quiet), Value = line.Label(At.Fill(40, 14, 0, 0), Look.Value.At(18)),
                Gain = line.Label(At.Size(0, 0), Look.Gain),
            });
        });
        var stats = board.With(new AvatarStats { StatViews = [.. lines] });
        return (stats, board.RoundButton(At.TopLeft(-23, -15, 42, 42), "icon/album").Named("UI_STATS_BONUS_TITLE"));
    }

    /// <summary>Two columns, left and right of the hero.</summary>
    private static At Place(int i, int count)
    {
        var left = (count + 1) / 2;
        var isLeft = i < left;
        var row = i % left;
        return isLeft ? At.TopLeft(12, 14 + (row * SlotStep), Slot, Slot) : At.TopRight(12, 14 + (row * SlotStep), Slot, Slot);
    }

    private static EquipmentSlots Slots(Box middle, ItemType type, (Kind Kind, string Trace)[] kinds)
    {
        var group = middle.Add($"{type}Slots", At.Fill());
        return group.With(new EquipmentSlots
        {
            Slots = [.. kinds.Select((kind, i) =>
            {
                var cell = group.Cell(Place(i, kinds.Length));
                Box slot = new(cell.SceneObject);
                return slot.With(new EquipmentSlot
                {
                    ItemType = type, ItemSubType = kind.Kind, ItemSubTypeIndex = 1 + kinds.Take(i).Count(other => other.Kind == kind.Kind),
                    Cell = cell, DefaultImage = "icon/" + kind.Trace,
                    LockImage = slot.LockCover(),
                });
            })],
        });
    }

    private static RuneSlots RuneSlots(Box middle)
    {
        var group = middle.Add("RuneSlots", At.Fill());
        return group.With(new RuneSlots
        {
            Slots = [.. Runes.Select((type, i) =>
            {
                var cell = group.Cell(Place(i, Runes.Length));
                Box slot = new(cell.SceneObject);
                var cover = slot.LockCover();
                var price = slot.Add(
                    "Price", At.Bottom(-8, 66, 22), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
                var marker = slot.Image(At.TopLeft(-7, -7, 26, 26), "icon/battle").SceneObject;
                marker.SetActive(false);
                return slot.With(new RuneSlotView
                {
                    RuneType = type, Cell = cell, LockObject = cover, LockPriceObject = price.SceneObject,
                    PriceIconImage = price.Image(At.Left(2, 20, 20), "icon/crystal"),
                    LockPrice = price.Label(At.Fill(20, 0, 5, 1), Look.Caption.At(13)),
                    LoadingObject = slot.Spinner(At.Center(40, 40)).SceneObject, SkillRuneMarker = marker,
                });
            })],
        });
    }
}
