namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Stat;

public sealed partial class Collection
{
    private const int MostPlaces = 3;

    private const float Height = 110, Gap = 7;

    /// <summary>On a narrower screen the boards leave the owl no room.</summary>
    private const float Roomy = 1000;

    /// <summary>What the rows' board needs besides them, and each board at the most.</summary>
    private const float Around = 160, Board = 544;

    /// <summary>The head of the board that tells what the album gives, one of its lines, and the board of an empty album.</summary>
    private const float Head = 146, Line = 68, First = 380;

    private static readonly (ItemType Type, string Icon)[] Types =
        [
            (ItemType.Equipment, "icon/weapon"), (ItemType.Material, "icon/material"), (ItemType.Costume, "icon/masks"),
            (ItemType.Consumable, "icon/loaf"),
        ];

    private static readonly (StatType Stat, string Icon)[] Stats =
    [
        (StatType.NONE, "icon/star"), (StatType.HP, "icon/heart"), (StatType.ATK, "icon/strike"), (StatType.DEF, "icon/guard"),
        (StatType.HIT, "icon/aim"), (StatType.SPD, "icon/speed"),
        (StatType.CRI, "icon/fury"),
    ];

    private static readonly AnimatorDefinition Appears = new(
        new("Idle", 0),
        new("Show", 0.3f) { Trigger = "Show", Tracks = [new("Strip", TrackProperty.AnchoredX, new(0, 60), new(0.3f, 0, Ease.OutCubic))] });

    [Template("UI/Prefabs/UI_Collection")]
    private static SceneObject Create() => Kit.Screen("UI_Collection", "place/nook", page =>
    {
        var ground = page.Ground();
        var owl = ground.Person(FigureNames.Visitor("merchant"), -155, 44, 0.94f);
        Box keeper = new(owl.Transform.Parent!.SceneObject);
        keeper.Image(At.Center(290, 50, -6, 2), "fx/shadow").Transform.SiblingIndex = 0;
        ground.With(new Resident { Figure = owl });
        page.Fireflies();
        var back = page.Header("UI_MENU_COLLECTION");
        var effect = Effect(page.Panel(At.TopLeft(18, 78, 232, Board)));
        var album = page.Panel(At.TopRight(18, 78, 562, Board));
        var types = album.Tabs(At.TopLeft(38, 24, 214, 60), [.. Types.Select(type => type.Icon)])
            .Named("UI_EQUIPMENT", "UI_MATERIAL", "UI_COSTUME", "UI_CONSUMABLE");
        var order = album.Row(At.TopRight(24, 26, 270, 44), 6, Align.MiddleRight);
        var sort = order.DropDown(At.Size(158, 42));
        var direction = order.RoundButton(At.Size(44, 44), "icon/down");
        var filter = order.RoundButton(At.Size(44, 44), "icon/sieve");
        var stats = album.Medals(At.Across(90, 42, 24, 24), 42, 36, [.. Stats.Select(stat => stat.Icon)]);
        foreach (var stat in stats)
        {
            stat.Badge.AsDot();
        }

        var none = album.Nothing(At.Center(360, 150), "icon/album", "UI_COLLECTION_NONE");
        none.Whole.SetActive(false);
        return new Collection
        {
            BackButton = back,
            Keeper = keeper.SceneObject,
            ItemTypes = new([.. Types.Select((type, i) => (type.Type, (ToggleControl)types[i]))]),
            ItemTypeBadges = Types.Zip(types).ToDictionary(pair => pair.First.Type, pair => pair.Second.Badge(hints: true)),
            StatTabs = new([.. Stats.Select((stat, i) => (stat.Stat, (ToggleControl)stats[i]))]),
            CollectionEffect = effect,
            CollectionScroll = album.List(
                At.Fill(22, 142, 22, 24), new CollectionScroll { NoneObject = none.Whole, Cell = Cell, CellSize = Height, Spacing = Gap }),
            Rows = album.Rect,
            SortDropdown = sort,
            SortButton = direction,
            SortIcon = direction.SceneObject.Find("Face")!.GetAllInChildren<Image>()[^1],
            FilterButton = filter,
            CollectionMaterialInfo = Info(page),
        };
    });

    private static CollectionEffect Effect(Box panel)
    {
        var count = panel.Label(At.TopLeft(20, 26, 92, 54), Look.Place.At(44).To(Align.MiddleRight));
        var most = panel.Label(At.TopLeft(118, 40, 90, 34), Look.Value.At(22));
        panel.Text(At.Across(80, 20, 16, 16), Look.Quiet.To(Align.MiddleCenter), "UI_COLLECTION_COUNT");
        panel.Surface(At.Across(108, 6, 24, 24), "ui/notch");
        var list = panel.Column(At.Fill(26, 124, 18, 20), 6);
        var empty = panel.Nothing(At.Center(184, 170, 0, -30), "icon/album", "UI_COLLECTION_FIRST");
        return panel.With(new CollectionEffect
        {
            ActiveCount = count,
            MaxCount = most,
            Content = list.SceneObject,
            Empty = empty.Whole,
            StatViews = [.. Stats.Skip(1).Select(stat => list.Stat(At.Size(186, 62), stat.Icon, stat.Stat.GetAcronym()))],
        });
    }

    private static CollectionCell Cell() => ScrollLists.Cell(Height, root =>
    {
        CanvasGroup group = new();
        Animator animator = new() { Definition = Appears };
        root.With(group);
        root.With(animator);
        var strip = root.Surface(At.Fill(), "ui/strip");
        var row = strip.Row(At.Fill(10, 28, 170, 1), 5, Align.MiddleLeft);
        var button = strip.TextButton(At.BottomRight(10, 8, 152, 42), "UI_ACTIVATE");
        var wait = strip.Add("Waiting", At.BottomRight(10, 8, 152, 42), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        var turns = wait.Spinner(At.Center(34, 34));
        var word = wait.Text(At.Fill(6), Look.Caption.At(14), "UI_ANOTHER_FIRST");
        wait.SceneObject.SetActive(false);
        var full = strip.Add("Full", At.DownRight(10, 152, 8, 9));
        full.Image(At.Bottom(0, 40, 40), "icon/check");
        return new CollectionCell
        {
            Animator = animator,
            CanvasGroup = group,
            NameText = strip.Label(At.Across(7, 24, 14, 170), Look.Heading.At(17)),
            CollectionItemViews = [.. Enumerable.Range(0, CollectionPieces.MostItems).Select(_ => row.CollectionItem(63))],
            ActiveButton = button,
            ProgressText = strip.Label(At.BottomRight(10, 14, 152, 28), Look.Quiet.At(17).To(Align.MiddleCenter)),
            CompleteObject = full.SceneObject,
            Incomplete = strip.CollectionStat(At.TopRight(10, 8, 152, 26), Look.Heading.To(Align.MiddleCenter)),
            Complete = full.CollectionStat(At.Across(0, 26), Look.Heal.At(19)),
            LoadingButton = new(wait.SceneObject, wait.With(new Button()), turns.SceneObject, word.SceneObject),
        };
    });

    /// <summary>Lies over what the rows give while one thing is looked at.</summary>
    private static CollectionMaterialInfo Info(Box page)
    {
        var paper = page.Parchment(At.TopLeft(14, 76, 262, 492));
        var thing = paper.TooltipItem(At.TopLeft(18, 54, 96, 96)); // its light falls behind the words
        var words = paper.Label(At.Across(188, 24, 18, 18), Look.Paper.At(16).To(Align.TopLeft));
        words.SceneObject.Add(new FitContent { FitsHeight = true });
        paper.With(new BoardFit { Content = words.Rect, Around = 402, Most = 546 });
        var places = paper.Column(At.Along(18, 146, 18, 18), 6);
        var element = paper.Image(At.TopLeft(126, 91, 22, 22), null);
        var info = paper.With(new CollectionMaterialInfo
        {
            CloseButton = paper.RoundButton(At.TopRight(-14, -12, 42, 42), "icon/cross").TurnsBack(),
            ItemNameText = paper.Label(At.Across(16, 28, 18, 32), Look.PaperTitle.At(20)),
            ItemView = thing,
            GradeText = paper.Label(At.TopLeft(126, 51, 126, 20), Look.PaperQuiet),
            SubTypeText = paper.Label(At.TopLeft(126, 70, 126, 20), Look.PaperQuiet),
            RequiredAmount = paper.Label(At.TopLeft(126, 114, 126, 22), Look.PaperValue.At(17)),
            CurrentAmount = paper.Label(At.TopLeft(126, 134, 126, 20), Look.PaperQuiet),
            ElementalImage = element,
            ElementalText = paper.Label(At.TopLeft(153, 92, 99, 20), Look.PaperQuiet),
            SkillRequired = paper.Label(At.Across(160, 20, 18, 18), Look.PaperQuiet),
            Description = words,
            AcquisitionPlaceButtons =
            [
                .. Enumerable.Range(0, MostPlaces).Select(_ => places.Button(At.Size(226, 44), Dye.Heather, size: 16)),
            ],
        });
        paper.Text(At.Along(172, 20, 18, 18), Look.PaperQuiet, "UI_WHERE_TO_FIND");
        paper.SceneObject.SetActive(false);
        return info;
    }
}
