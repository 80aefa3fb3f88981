namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

public sealed partial class CustomCraft
{
    private const float Tray = 80;

    private static readonly (ItemSubType Type, string Icon)[] Kinds =
        [
            (ItemSubType.Weapon, "icon/weapon"), (ItemSubType.Armor, "icon/armor"), (ItemSubType.Belt, "icon/belt"),
            (ItemSubType.Necklace, "icon/necklace"), (ItemSubType.Ring, "icon/ring"),
        ];

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        // The guide points at one cell, since there is no room for its words around the whole list.
        new(TutorialTargetType.CustomCraftOutfitScroll, _outfits.ElementAtOrDefault(1) ?? (Component)OutfitScroll),
        new(TutorialTargetType.CustomCraftInfo, OutfitRatioInfoButton),
        new(TutorialTargetType.CustomCraftRelationshipArea, RelationshipGaugeView),
    ];

    [Template("UI/Prefabs/UI_CustomCraft")]
    private static SceneObject Create() => Kit.Screen("UI_CustomCraft", "place/atelier", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header("UI_WORKSHOP_CUSTOM_CRAFT");

        var easel = page.Middle(At.Center(400, 400, 0, 54), "Easel");
        var nothing = easel.Add("NotSelected", At.Fill());
        var chosen = easel.Add("Selected", At.Fill());
        nothing.Text(At.Center(220, 130, -32, 8), Look.Title, "UI_WORKSHOP_CUSTOM_CRAFT_GUIDE").Wraps = true;
        var image = chosen.Add("Picture", At.Center(232, 232, 0, 14));
        var fitting = chosen.Add("Fitting", At.Center(330, 290, 0, -8), new Image { Colour = Colour.Clear });
        var light = fitting.Rays(At.Center(300, 300, 0, -6));
        var stand = fitting.Add("Stand", At.Bottom(14, 0, 0, -14));
        stand.Rect.LocalScale = new(100, 100, 1);
        var count = chosen.Add("Count", At.Bottom(17, 190, 30), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        var randomOnly = chosen.Add(
            "RandomOnly", At.Bottom(17, 280, 30), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        randomOnly.Text(At.Fill(10, 0, 10, 1), Look.Caption.At(14), "UI_WORKSHOP_RANDOM_ONLY");
        randomOnly.SceneObject.SetActive(false);

        var (kinds, gauge, help, outfits, empty) = Outfits(page);
        var board = page.Panel(At.DownRight(14, 320, 78, 16));
        var stats = Stats(board.Parchment(At.Across(26, 256, 20, 20)), page.ThingTitle(246));
        var button = board.StartButton(At.Along(12, 82, 13, 13), "UI_WORKSHOP_CRAFT");
        var blocker = board.Add("Blocker", At.Along(20, 64, 20, 20), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        blocker.SceneObject.SetActive(false);
        foreach (var (y, key) in ((float, string)[])[(48, "UI_WORKSHOP_SKILLS"), (-38, "UI_CHANCES")])
        {
            easel.Text(At.Right(24, 84, 22, y), Look.Caption.At(13.5f), key);
        }

        return new CustomCraft
        {
            CloseButton = back,
            SubTypeButtons = kinds,
            Board = board.SceneObject,
            NothingYet = page.NothingYet(),
            ConditionalCostButton = button,
            ButtonBlockerObject = blocker.SceneObject,
            RelationshipHelpButton = help,
            SkillListButton = easel.RoundButton(At.Right(41, 50, 50, 82), "icon/grimoire"),
            RelationshipGaugeView = gauge,
            OutfitScroll = outfits,
            RequiredItemRecipeView = board.Needs(At.Along(112, 89), 4),
            SelectedOutfitImage = image.Image(At.Fill(), null),
            FittingButton = fitting.With(new Button()),
            FittingLight = light,
            Stand = stand.With(new HeroStand()),
            NotSelected = nothing.SceneObject,
            SelectedView = chosen.SceneObject,
            CraftedCountObject = count.SceneObject,
            CraftedCountText = count.Label(At.Fill(10, 0, 10, 1), Look.Caption.At(14)),
            RandomOnlyOutfitInfoObject = randomOnly.SceneObject,
            OutfitRatioInfoButton = easel.RoundButton(At.Right(41, 50, 50, -4), "icon/chances"),
            EmptyScrollObject = empty,
            SpeechBubbleObject = page.SpeechBubble(At.Bottom(88, 0, 0)),
            StatView = stats,
        };
    });

    private static
        (CustomCraft.SubTypeButton[] Kinds, RelationshipGaugeView Gauge, Button Help, CustomOutfitScroll Outfits, SceneObject Empty)
        Outfits(
        Box page)
    {
        var board = page.Panel(At.DownLeft(14, 300, 78, 16));
        var tabs = board.Tabs(At.Top(20, 256, 62), [.. Kinds.Select(kind => kind.Icon)])
            .Named("UI_WEAPON", "UI_ARMOR", "UI_BELT", "UI_NECKLACE", "UI_RING");
        var relationship = board.Add("Relationship", At.Across(92, 46, 18, 18));
        var bar = relationship.Bar(At.Fill(40, 14, 50, 14), Dye.Rose);
        relationship.Image(At.Left(-4, 46, 46), "bust/smith");
        var scroll = board.CellGrid(At.Fill(18, 150, 18, 18), out var content, Tray, Tray + 24);
        var empty = board.Nothing(At.Center(220, 150), "icon/design").Whole;
        empty.SetActive(false);
        return (
            [.. Kinds.Select((kind, i) => new CustomCraft.SubTypeButton(kind.Type, tabs[i]))],
            relationship.With(new RelationshipGaugeView
            {
                Slider = bar,
                RelationshipText = relationship.Figures(At.Fill(40, 14, 50, 14)),
            }),
            relationship.RoundButton(At.Right(0, 42, 42), "icon/scroll"),
            content.With(new CustomOutfitScroll { Scroll = scroll, CellTemplate = () => View(content) }), empty);
    }

    private static CustomOutfitView View(Box grid)
    {
        var root = grid.Add("CustomOutfitView", At.Size(Tray, Tray + 24));
        var halo = root.Image(At.Top(0, Tray, Tray), "ui/tray/halo");
        var cell = root.Cell(At.Top(0, Tray, Tray));
        Box tray = new(cell.SceneObject);
        var any = tray.Image(At.Center(54, 54), "icon/chances");
        var locked = tray.Add("Disabled", At.Fill(4), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false });
        locked.Image(At.Center(62, 62), "ui/lock");
        var need = tray.Add("Relationship", At.Top(Tray + 2, Tray - 12, 22), new Image { Sprite = Assets.Load<Sprite>("ui/chip") });
        need.Image(At.Left(5, 17, 17), "icon/heart");
        var randomOnly = tray.Image(At.BottomRight(-2, -2, 28, 28), "icon/chances");
        return root.With(new CustomOutfitView
        {
            Cell = cell,
            SelectionObject = halo.SceneObject,
            DisableObject = locked.SceneObject,
            RandomOnlyObject = randomOnly.SceneObject,
            NoRowObject = any.SceneObject,
            RequiredRelationshipText = new(need.SceneObject, need.Label(At.Fill(22, 0, 6, 1), Look.Caption.At(13.5f))),
            NotificationImage = tray.Image(At.Fill(), "ui/tray/new").SceneObject,
        });
    }

    private static CustomEquipmentStatView Stats(Box paper, LabelledPart name)
    {
        paper.Surface(At.Across(90, 3, 14, 14), "ui/rule");
        paper.Text(At.Across(100, 20, 16, 16), Look.PaperQuiet, "UI_WORKSHOP_EXTRAS_AT_BEST");
        paper.Surface(At.Across(206, 3, 14, 14), "ui/rule");
        paper.Image(At.BottomLeft(12, 13, 26, 26), "icon/clock");
        return paper.With(new CustomEquipmentStatView
        {
            OutfitNameText = name,
            BaseStatText = paper.Label(At.Across(14, 38, 16, 120), Look.PaperValue.At(28)),
            ExpText = paper.Label(At.Across(22, 24, 150, 16), Look.PaperQuiet.To(Align.MiddleRight)),
            CpText = paper.Label(At.Across(54, 26, 16, 16), Look.PaperValue.At(17)),
            MaxMainStatText = paper.Label(At.Across(122, 28, 16, 16), Look.PaperTitle.At(20)),
            MaxSubStatTextFirst = paper.Label(At.Across(152, 22, 16, 16), Look.PaperValue.At(15.5f)),
            MaxSubStatTextSecond = paper.Label(At.Across(175, 22, 16, 16), Look.PaperValue.At(15.5f)),
            RequiredBlockText = paper.Label(At.BottomLeft(44, 14, 100, 24), Look.PaperValue.At(15.5f)),
            RequiredLevelText = paper.Label(At.BottomRight(16, 14, 90, 24), Look.PaperValue.At(15.5f).To(Align.MiddleRight)),
        });
    }
}
