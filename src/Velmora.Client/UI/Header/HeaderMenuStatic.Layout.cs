namespace Velmora.UI;

using Velmora.Engine;
using static HeaderMenuStatic.ToggleType;

public sealed partial class HeaderMenuStatic
{
    private const int MaterialCount = 4;

    private static readonly (HeaderMenuStatic.ToggleType Type, string Icon, string Key, bool Locks)[] Papers =
    [
        (CombinationSlots, "icon/workshop", "UI_CRAFTING_SLOTS", false), (Quest, "icon/quests", "UI_QUEST", true),
        (AvatarInfo, "icon/hero", "UI_CHARACTER", true),
        (Rank, "icon/cup", "UI_RANK", true), (Notice, "icon/horn", "UI_NOTICE", false), (Chat, "icon/talk", "UI_CHAT", true),
        (PortalReward, "icon/gift", "UI_PORTAL_REWARD", false), (InviteFriend, "icon/twins", "UI_INVITE_FRIENDS", false),
        (Settings, "icon/gear", "UI_SETTINGS", true), (Quit, "icon/masks", "UI_CHARACTER_SELECT", true),
    ];

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.MenuButton, MenuToggleDropdown),
        new(TutorialTargetType.CharacterButton, Find(ToggleType.AvatarInfo)!.Toggle),
        new(TutorialTargetType.MailButton, Find(ToggleType.Mail)!.Toggle),
        new(TutorialTargetType.CombinationSlotsButton, Find(ToggleType.CombinationSlots)!.Toggle),
        new(TutorialTargetType.PortalReward, Find(ToggleType.PortalReward)!.Toggle),
        new(TutorialTargetType.ActionPointHeaderMenu, ActionPoint) { Whole = ActionPoint.Counter.Whole },
        new(TutorialTargetType.ArenaTicket, ArenaTickets) { Whole = ArenaTickets.Whole },
    ];

    [Template("UI/Prefabs/UI_HeaderMenuStatic")]
    private static SceneObject Create() => Kit.Screen("UI_HeaderMenuStatic", null, page =>
    {
        var purse = page.Row(At.TopRight(152, 20, 700, 34), 24, Align.MiddleRight);
        Counter Amount(string icon, float width = 126, bool isShort = false)
        {
            var counter = purse.Counter(At.Size(width, 31), icon);
            counter.IsShort = isShort;
            return counter;
        }
        Counter Tickets(string icon) => purse.TicketCounter(At.Size(138, 31), icon);

        var hero = Hero(page);
        UIBackground beside = new();
        page.Add("Shade", At.Fill(), new Image { Colour = new(0.05f, 0.03f, 0.1f, 0.45f) }, beside).SceneObject.SetActive(false);
        var (menu, dropDown) = Menu(page);
        var mail = Round(page, At.TopRight(78, 10, 52, 52), "icon/mail");
        List<HeaderMenuStatic.ToggleInfo> toggles =
        [
            new(Mail, mail.Toggle.SceneObject, mail.Toggle, mail.Badge, Lock(mail.Toggle)), hero,
            .. Papers.Select((paper, i) => Paper(dropDown, i)),
        ];
        return new HeaderMenuStatic
        {
            ApPotion = Amount("icon/food", 96),
            ActionPoint = Strength(Tickets("icon/sap")),
            ArenaTickets = Tickets("icon/arena"),
            EventDungeonTickets = Tickets("icon/pass"),
            WorldBossTickets = Tickets("icon/boss"),
            InfiniteTowerTickets = Tickets("icon/lantern"),
            Hourglass = Amount("icon/hourglass", 104),
            RuneStone = Amount("icon/rune", 104),
            Mileage = Amount("icon/star", 110, isShort: true),
            MaterialAssets = [.. Enumerable.Range(0, MaterialCount).Select(_ => Amount("icon/dust", 110))],
            Qmz = Amount("icon/coin", 140),
            Crystal = Amount("icon/crystal", 116, isShort: true),
            Toggles = toggles,
            MenuToggleDropdown = menu.Toggle,
            BesideMenu = beside,
            MenuToggleNotifications = [menu.Badge],
            InventoryVFX = Flash(toggles[1]),
            WorkshopVFX = Flash(toggles[2]),
        };
    });

    /// <summary>The board of the menu has three entries in a row.</summary>
    private static float HeightFor(int entries) => 54 + (86 * ((entries + 2) / 3));

    /// <summary>The free refill has a gauge of its own behind the time below.</summary>
    private static ActionPoint Strength(Counter counter)
    {
        Box root = new(counter.SceneObject);
        var refill = root.Bar(At.Bottom(-17, 104, 15));
        refill.Transform.SiblingIndex = counter.Left!.Transform.SiblingIndex;
        return counter.SceneObject.Add(new ActionPoint { Counter = counter, Refill = refill, IsFull = root.Badge(At.TopRight(-6, -7)) });
    }

    /// <summary>The knob and the board that it lets down.</summary>
    private static ((ToggleControl Toggle, Badge Badge) Knob, Box Board) Menu(Box page)
    {
        var board = page.Panel(At.TopRight(14, 74, 336, HeightFor(9)));
        var menu = Round(page, At.TopRight(16, 10, 52, 52), "icon/menu");
        menu.Toggle.OnObject = board.SceneObject;
        return (menu, board.Grid(At.Fill(24, 26, 20, 20), 94, 84, 2));
    }

    /// <summary>In the lobby the way to the hero and his bag is the first of the signs at the foot of the screen.</summary>
    private static HeaderMenuStatic.ToggleInfo Hero(Box page)
    {
        var place = page.Add("AvatarInfo", At.BottomLeft(LobbyMenu.SignLeft, LobbyMenu.SignFoot, 79, 101));
        var (toggle, badge) = Round(place, At.Top(0, 63, 63), "icon/hero", hints: true);
        Reach(toggle, 8, 38);
        place.Text(At.Across(68, 20, -2, -2), Look.Caption.At(15), "UI_CHARACTER");
        return new(AvatarInfo, place.SceneObject, toggle, badge, Lock(toggle));
    }

    private static HeaderMenuStatic.ToggleInfo Paper(Box board, int i)
    {
        var (type, icon, key, locks) = Papers[i];
        var place = board.Add(type.ToString(), At.Size(94, 84));
        var (toggle, badge) = Round(place, At.Top(0, 56, 56), icon);
        Reach(toggle, 19, 28);
        place.Text(At.Along(4, 20, 0, 0), Look.Caption.At(13), key);
        return new(type, place.SceneObject, toggle, badge, locks ? Lock(toggle) : null);
    }

    private static LockCover Lock(ToggleControl toggle) => new Box(toggle.SceneObject).LockCover(round: true);

    private static (ToggleControl Toggle, Badge Badge) Round(Box box, At at, string icon, bool hints = false)
    {
        var root = box.Add("Toggle", at);
        var face = root.Add("Face", At.Fill());
        var medal = face.Add(new Image { Sprite = Dye.Plum.Of("medallion") }, At.Fill(), null, null);
        face.Image(At.Fill(3), icon);
        var toggle = root.With(new ToggleControl { Target = medal });
        root.With(new PressMotion { Face = face.Rect, Travel = 3 });
        return (toggle, root.Badge(At.TopRight(-5, -4), hints: hints));
    }

    /// <summary>Lets the name below a toggle be pressed, too.</summary>
    private static void Reach(ToggleControl toggle, float beside, float below) =>
        new Box(toggle.SceneObject).Add("Reach", At.Fill(-beside, 0, -beside, -below), new Image { Colour = Colour.Clear });

    private static Image Flash(HeaderMenuStatic.ToggleInfo toggle)
    {
        var flash = new Box(toggle.Toggle.SceneObject).Image(At.Fill(-18), "ui/rays/won");
        flash.Enabled = false;
        return flash;
    }
}
