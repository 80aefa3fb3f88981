namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

public sealed partial class CustomCraft
{
    private const float Outfit = 80;

    private static readonly (ItemSubType Type, string Icon)[] Kinds =
        [(ItemSubType.Weapon, "icon/weapon"), (ItemSubType.Armor, "icon/armor"), (ItemSubType.Belt, "icon/belt"), (ItemSubType.Necklace, "icon/necklace"), (ItemSubType.Ring, "icon/ring")];

    [Template("UI/Prefabs/UI_CustomCraft")]
    private static SceneObject Create() => Kit.Screen("UI_CustomCraft", "place/atelier", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header(string.Empty, out var title);
        title.Says("UI_WORKSHOP_CUSTOM_CRAFT");

        var easel = page.Middle("Easel", At.Center(400, 400, 0, 54));
        var (nothing, chosen) = (easel.Add("NotSelected", At.Fill()), easel.Add("Selected", At.Fill()));
        nothing.Text(Look.Title, At.Center(280, 90), "UI_WORKSHOP_CUSTOM_CRAFT_GUIDE").Wraps = true;
        var image = chosen.Add("Picture", At.Center(232, 232, 0, 14));
        var count = chosen.Add("Count", At.Bottom(48, 190, 30), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        var odd = chosen.Add("RandomOnly", At.Bottom(48, 250, 30), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        odd.Text(Look.Caption.At(14), At.Fill(10, 0, 10, 1), "UI_WORKSHOP_RANDOM_ONLY");
        odd.SceneObject.SetActive(false);

        var (looks, gauge, help, outfits, empty) = Looks(page);
        var board = page.Panel(At.DownRight(14, 320, 78, 16));
        var stats = Stats(board.Parchment(At.Across(26, 256, 20, 20)), page.Middle("Title", At.Top(78, 320, 46)).Banner(width: 246, y: 0));
        var button = board.CostButton(At.Along(20, 64, 20, 20)).Named("UI_WORKSHOP_CRAFT");
        var blocker = board.Add("Blocker", At.Along(20, 64, 20, 20), new Image { Sprite = Assets.Load<Sprite>("ui/veil") });
        blocker.SceneObject.SetActive(false);
        return new CustomCraft
        {
            closeButton = back,
            subTypeButtons = looks,
            conditionalCostButton = button,
            buttonBlockerObject = blocker.SceneObject,
            relationshipHelpButton = help,
            skillListButton = easel.RoundButton(At.Right(2, 50, 50, 60), "icon/grimoire"),
            outfitNameText = stats.outfitNameText,
            relationshipGaugeView = gauge,
            outfitScroll = outfits,
            requiredItemRecipeView = board.Needs(At.Along(112, 89), 4),
            selectedOutfitImage = image.Image(null, At.Fill()),
            notSelected = nothing.SceneObject,
            selectedView = chosen.SceneObject,
            selectedImageView = image.SceneObject,
            characterView = page.Add("Character", At.Center(0, 0, 0, -150)).Rect,
            craftedCountObject = count.SceneObject,
            craftedCountText = count.Label(Look.Caption.At(14), At.Fill(10, 0, 10, 1)),
            randomOnlyOutfitInfoObject = odd.SceneObject,
            outfitRatioInfoButton = easel.RoundButton(At.Right(2, 50, 50), "icon/masks"),
            emptyScrollObject = empty,
            speechBubbleObject = page.SpeechBubble(At.Bottom(88, 0, 0)),
            statView = stats,
        };
    });

    private static (CustomCraft.SubTypeButton[] Kinds, RelationshipGaugeView Gauge, Button Help, CustomOutfitScroll Outfits, SceneObject Empty) Looks(Box page)
    {
        var board = page.Panel(At.DownLeft(14, 300, 78, 16));
        var tabs = board.Tabs(At.Top(20, 256, 62), [.. Kinds.Select(kind => kind.Icon)]);
        var friend = board.Add("Relationship", At.Across(92, 46, 18, 18));
        var bar = friend.Bar(At.Fill(40, 14, 50, 14), Dye.Rose);
        friend.Image("bust/smith", At.Left(-4, 46, 46));
        var scroll = board.CellGrid(At.Fill(18, 150, 18, 18), out var content, Outfit, Outfit + 24);
        var empty = board.Nothing(At.Center(220, 150), "icon/design").Transform.Parent!.SceneObject;
        empty.SetActive(false);
        return (
            [.. Kinds.Select((kind, i) => new CustomCraft.SubTypeButton(kind.Type, tabs[i]))],
            friend.With(new RelationshipGaugeView
            {
                slider = bar,
                currentRelationshipText = friend.Label(Look.Caption.At(14.5f).To(Align.MiddleRight), At.Fill(40, 0, 128, 1)),
                maxRelationshipText = friend.Label(Look.Caption.At(14.5f).To(Align.MiddleLeft), At.Fill(138, 0, 50, 1)),
            }),
            friend.RoundButton(At.Right(0, 42, 42), "icon/scroll"), content.With(new CustomOutfitScroll { scroll = scroll, cellTemplate = () => View(content) }), empty);
    }

    private static CustomOutfitView View(Box grid)
    {
        var root = grid.Add("CustomOutfitView", At.Size(Outfit, Outfit + 24));
        var halo = root.Image("ui/tray/halo", At.Top(0, Outfit, Outfit));
        var cell = root.Cell(At.Top(0, Outfit, Outfit));
        Box tray = new(cell.SceneObject);
        var any = tray.Image("icon/masks", At.Center(54, 54));
        var locked = tray.Add("Disabled", At.Fill(4), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false });
        locked.Image("ui/lock", At.Center(62, 62));
        var need = root.Add("Relationship", At.Along(0, 22, 6, 6), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        need.Image("icon/heart", At.Left(5, 17, 17));
        var odd = tray.Image("icon/masks", At.BottomRight(-2, -2, 28, 28));
        return root.With(new CustomOutfitView
        {
            cell = cell,
            selectionObject = halo.SceneObject,
            disableObject = locked.SceneObject,
            randomOnlyObject = odd.SceneObject,
            noRowObject = any.SceneObject,
            requiredRelationshipText = need.Label(Look.Caption.At(13.5f), At.Fill(22, 0, 6, 1)),
            notificationImage = tray.Image("ui/tray/new", At.Fill()).SceneObject,
        });
    }

    private static CustomEquipmentStatView Stats(Box paper, Label name)
    {
        paper.Surface("ui/rule", At.Across(90, 3, 14, 14));
        paper.Text(Look.PaperQuiet, At.Across(100, 20, 16, 16), "UI_WORKSHOP_AT_BEST");
        paper.Surface("ui/rule", At.Across(206, 3, 14, 14));
        paper.Image("icon/clock", At.BottomLeft(12, 13, 26, 26));
        return paper.With(new CustomEquipmentStatView
        {
            outfitNameText = name,
            baseStatText = paper.Label(Look.PaperValue.At(28), At.Across(14, 38, 16, 120)),
            expText = paper.Label(Look.PaperQuiet.To(Align.MiddleRight), At.Across(22, 24, 150, 16)),
            cpText = paper.Label(Look.PaperValue.At(17), At.Across(54, 26, 16, 16)),
            maxMainStatText = paper.Label(Look.PaperTitle.At(20), At.Across(122, 28, 16, 16)),
            maxSubStatTextFirst = paper.Label(Look.PaperValue.At(15.5f), At.Across(152, 22, 16, 16)),
            maxSubStatTextSecond = paper.Label(Look.PaperValue.At(15.5f), At.Across(175, 22, 16, 16)),
            requiredBlockText = paper.Label(Look.PaperValue.At(15.5f), At.BottomLeft(44, 14, 100, 24)),
            requiredLevelText = paper.Label(Look.PaperValue.At(15.5f).To(Align.MiddleRight), At.BottomRight(16, 14, 90, 24)),
        });
    }
}
