namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.LiveAssets;

public sealed partial class LobbyMenu
{
    /// <summary>The signs at the foot of the screen; the first one, to the hero, belongs to the header bar.</summary>
    public const float SignLeft = 18, SignFoot = 18, SignStep = 82;

    /// <summary>Where the hero's goals begin.</summary>
    public const float GoalsTop = 112;

    private const float Sign = 63, EventSign = 48;

    /// <summary>
    /// How far from the edges of the screen the words on the free ground between the signs and the way to battle begin and end. The picture
    /// of who speaks stands out to the left.
    /// </summary>
    private const float Free = SignLeft + (6 * SignStep) + 66, Beyond = 306;

    /// <summary>On a wide screen the village keeps its feet above the signs, and its names below the goals.</summary>
    private const float Below = 0.33f;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.CombinationButton, BtnCombination.Button),
        new(TutorialTargetType.HackAndSlashButton, BtnQuest.Button),
        new(TutorialTargetType.GuidedQuestButton, GuidedQuest.WorldQuestCell),
        new(TutorialTargetType.PatrolRewardMenu, BtnPatrolReward),
        new(TutorialTargetType.EventRewardMenu, BtnEventReward),
        new(TutorialTargetType.ArenaMenu, BtnRanking.Button),
        new(TutorialTargetType.WorldBossButton, BtnWorldBoss.Button),
    ];

    [Template("UI/Prefabs/UI_LobbyMenu")]
    private static SceneObject Create() => Kit.Screen("UI_LobbyMenu", "place/lobby", page =>
    {
        var (smithy, stall) = Houses(page);
        var character = Character(page);
        var crafts = Crafts(page);
        var ground = Ground(page);
        var stand = ground.Add("Player", At.Top(197, 140, 28, 4));
        var hero = Touch(ground, At.Bottom(108, 150, 292));
        var pet = Touch(ground, At.Bottom(134, 90, 96, PetStand.Right));
        pet.SceneObject.Add(new PetStand());
        var battle = Battle(page);
        Box board = new(battle.Transform.SceneObject);
        var pills = board.Column(At.TopLeft(14, -62, 190, 72), 4, Align.BottomLeft);
        var boss = Pill(pills, 132, 0, "icon/boss", Dye.Ember, "UI_ADVENTURE_BOSS", ShortcutHelper.ShortcutActionForAdventureBoss);
        var dungeon = Pill(pills, 52, 48, "icon/pass", Dye.Heather, "UI_EVENT_DUNGEON", ShortcutHelper.ShortcutActionForEventDungeon);
        var words = page.Add("Words", At.Along(SignFoot + 18, 0, Free, Beyond));
        var workshop = Place(page, words, 1, "icon/workshop", "UI_MENU_WORKSHOP");

        var qel = Place(page, words, 4, "icon/paw", "UI_MENU_COMPANIONS");
        var album = Place(page, words, 5, "icon/album", "UI_MENU_COLLECTION");
        var face = boss.SceneObject.GetAllInChildren<Image>()[^1];
        var events = page.Row(At.TopRight(6, 70, 470, 92), 4, Align.MiddleRight);
        var season = Event(events, "icon/horn", "UI_MENU_SEASON");
        var stake = Event(events, "icon/acorn", "UI_MENU_STAKING");
        return new LobbyMenu
        {
            BtnQuest = Menu(battle, sign => new MainMenu { Type = MenuType.Quest, Sign = sign }),
            BtnCombination = Menu(workshop, sign => new MainMenu { Type = MenuType.Combination, Sign = sign }),
            BtnRanking = Arena(Place(page, words, 2, "icon/arena", "UI_MENU_ARENA")),
            BtnWorldBoss = WorldBoss(Place(page, words, 3, "icon/boss", "UI_MENU_WORLD_BOSS", hints: false)),
            BtnQel = Menu(qel, sign => new QelMenu { Type = MenuType.Qel, Sign = sign }),
            BtnCollection = Menu(album, sign => new CollectionMenu { Type = MenuType.Collection, Sign = sign }),
            BtnStaking = Staking(stake),
            BtnSeasonPass = SeasonPass(Event(events, "contest/courage", "UI_MENU_SEASON_PASS")),
            BtnPatrolReward = Patrol(Event(events, "icon/lantern", "UI_MENU_PATROL")),
            BtnEventReward = Menu(
                Event(events, "icon/gift", "UI_MENU_EVENT"), sign => new EventRewardMenu { Type = MenuType.EventReward, Sign = sign }),
            BtnQmk = Menu(Event(events, "icon/twins", "UI_MENU_PARTNERS"), sign => new QmkMenu { Type = MenuType.Qmk, Sign = sign }),
            QuestExclamationMark = battle.Badge,
            CombinationExclamationMark = workshop.Badge,
            EventDungeonContainer = dungeon.SceneObject,
            EventDungeonTicketsText = dungeon.Label(At.Right(16, 40, 30), Look.Amount.At(15).To(Align.MiddleRight)),
            EventDungeonExclamationMark = dungeon.Badge(At.TopRight(-7, -7), hints: true),
            AdventureBossMark = boss.SceneObject,
            AdventureBossFace = face,
            BraskSeasonContainer = season.SceneObject,
            BraskSeasonButton = season.Button,
            BraskScheduleText = Rim(season),
            GuidedQuest = page.GuidedQuest(18, GoalsTop),
            HeroFigure = character,
            PlayerButton = hero,
            FaceButton = Touch(page, At.TopLeft(14, 6, 290, 88)),
            PetButton = pet,
            SmithButton = smithy,
            MerchantButton = stall,
            CraftsText = crafts.Text,
            CraftsPill = crafts.Pill,
            Player = stand.Rect,
            PlayerPosition = ground.Add("PlayerPosition", At.Top(197, 140, 28, 4)).Rect,
            TitleSocket = stand.Add("Title", At.Fill()).Rect,
        };
    });

    private static Box Ground(Box page) => page.LowGround(Below);

    /// <summary>The smith at his anvil and the merchant at his stall.</summary>
    internal static void Villagers(Box page)
    {
        var ground = Ground(page);
        ground.With(new Resident { Figure = ground.Person(FigureNames.Visitor("smith"), -256, 146, 0.74f) });
        ground.With(new Resident { Figure = ground.Person(FigureNames.Visitor("merchant"), 245, 130, 0.676f) });
    }

    /// <summary>Smithy and stall bear their names, and can be pressed anywhere.</summary>
    private static (Button Smithy, Button Stall) Houses(Box page)
    {
        var ground = Ground(page);
        var smithy = House(At.Bottom(120, 333, 298, -354), At.Top(62, 122, 30, 67), "UI_MENU_WORKSHOP").House;
        var (stall, name) = House(At.Bottom(122, 383, 295, 369), At.Top(62, 122, 30, -18), "UI_SHOP");
        name.Lock(GameConfig.RequiredStage.Shop);
        return (smithy, stall);

        (Button House, Box Sign) House(At at, At sign, string key)
        {
            var house = Touch(ground, at);
            var board = new Box(house.SceneObject).Board(sign);
            board.Text(At.Fill(10, 0, 10, 1), Look.Caption.At(16), key);
            return (house, board);
        }
    }

    /// <summary>How many places in the workshop are busy, shown at the anvil.</summary>
    private static (Label Text, SceneObject Pill) Crafts(Box page)
    {
        var pill = Ground(page).Add("Crafts", At.Bottom(216, 62, 24, -127), new Image { Sprite = Assets.Load<Sprite>("ui/pill") });
        pill.Image(At.Left(-6, 28, 28), "icon/hammer");
        pill.With(new Button()).SetAction(() => Find<CombinationSlotsPopup>().Show());
        return (pill.Label(At.Fill(22, 0, 8, 1), Look.Amount.At(14)), pill.SceneObject);
    }

    /// <summary>The hero stands on the path, his pet beside him, and leaves hang before them.</summary>
    private static LobbyCharacter Character(Box page)
    {
        Villagers(page);
        page.Fireflies();
        page.Snowfall();
        var ground = Ground(page);
        var stand = ground.Add("Hero", At.Center(0, 0, 3.6f, -206));
        var pet = ground.Add("Pet", At.Center(0, 0, PetStand.Right, -188), new PetStand());
        stand.Rect.LocalScale = new(118, 118, 1);
        pet.Rect.LocalScale = new(74, 74, 1);
        page.Add("Front", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>("place/lobby/front"), TakesHits = false, Below = Below });
        return stand.With(new LobbyCharacter { Hero = stand.With(new HeroStand { Room = 1.45f }), PetPlace = pet.Rect });
    }

    /// <summary>The large amber button in the lower right corner.</summary>
    private static SignButton Battle(Box page)
    {
        var button = page.MainButton(At.BottomRight(18, 14, 274, 102), icon: "icon/battle", size: 36).Says("UI_MENU_BATTLE");
        button.Icon!.Rect.SizeDelta = new(74, 74);
        button.Label!.Margins = new(76, 0, 0, 2);
        Box setting = new(button.Whole);
        SignButton sign = new()
        {
            Button = button, Label = button.Label, Icon = button.Icon, Badge = setting.Badge(At.TopRight(-4, -5), hints: true),
            Cover = setting.LockCover(),
        };
        return setting.With(sign);
    }

    /// <summary>On the upper rim of the button: what else there is to fight.</summary>
    private static Box Pill(Box column, float name, float count, string icon, Dye dye, string key, Action<Widget> go)
    {
        var pill = column.Add("Pill", At.Size(name + count + 44, 32), new Image { Sprite = Assets.Load<Sprite>("ui/pill") });
        pill.With(new Button()).SetAction(() => go(Widget.Find<LobbyMenu>()));
        pill.Add(new Image { Sprite = dye.Of("medallion"), TakesHits = false }, At.Left(-8, 38, 38), null, null);
        pill.Image(At.Left(-3, 28, 28), icon);
        pill.Text(At.Left(34, name, 30), Look.Caption.At(14).To(Align.MiddleLeft), key);
        return pill;
    }

    private static Button Touch(Box page, At at) => page.Add("Touch", at, new Image { Colour = Colour.Clear }).With(new Button());

    /// <summary>A sign whose words stand beside all signs, where they cover nobody, with its picture.</summary>
    private static SignButton Place(Box page, Box words, int i, string icon, string key, bool hints = true)
    {
        var sign = Named(
            page.SignButton(
                At.BottomLeft(SignLeft + (i * SignStep), SignFoot + 16, Sign + 16, Sign + 22), icon, size: Sign, hints: hints),
            key);
        var bubble = sign.Bubble = words.SpeechBubble(At.BottomRight(0, 0), key + "_SPEECH_"); // not below the hero
        bubble.Room = words.Rect;
        bubble.Tip.SceneObject.SetActive(false);
        bubble.ContentSize.Pivot = new(1, 0);
        var board = bubble.ContentSize.SceneObject;
        board.Get<VerticalGroup>()!.Padding = new(26, 7, 14, 9); // the picture covers the left end
        new Box(board)
            .Add(
                "Who", At.Left(-26, 38, 38), new Image { Sprite = Dye.Plum.Of("medallion"), TakesHits = false },
                new LayoutItem { Ignored = true })
            .Image(At.Fill(3), icon);
        return sign;
    }

    private static SignButton Event(Box row, string icon, string key) =>
        Named(row.SignButton(At.Size(EventSign + 34, EventSign + 30), icon, size: EventSign), key);

    private static SignButton Named(SignButton sign, string key)
    {
        sign.Label.Says(key);
        return sign;
    }

    private static T Menu<T>(SignButton sign, Func<SignButton, T> menu)
        where T : MainMenu => sign.SceneObject.Add(menu(sign));

    /// <summary>A line below the name of a sign.</summary>
    private static Label Note(SignButton sign) =>
        new Box(sign.SceneObject).Label(
            At.Across(sign.Button.Rect.Size.Y + 21, 17, -6, -6),
            Look.Caption.At(12) with { Letters = Look.Caption.Letters with { Fill = 0xffcf7a } });

    /// <summary>A time on the lower rim of a sign. Languages that write units out get a wider chip.</summary>
    private static LabelledPart Rim(SignButton sign)
    {
        var chip = new Box(sign.Button.SceneObject).Add(
            "Time", At.Bottom(-6, 52, 16), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false },
            new HorizontalGroup
            {
                Padding = new(4, 0, 4, 1), ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true, ExpandsHeight = true,
            },
            new LayoutItem { Width = new(52, -1, -1) }, new FitContent { FitsWidth = true, Widest = 88 });
        return new(chip.SceneObject, chip.Label(At.Size(44, 15), Look.Caption.At(11.5f)));
    }

    private static LabelledPart Tickets(Box button, string picture)
    {
        var pill = button.Add("Tickets", At.Top(-11, 46, 21), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        pill.Image(At.Left(-3, 25, 25), picture);
        return new(pill.SceneObject, pill.Label(At.Fill(21, 0, 7, 1), Look.Caption.At(13.5f)));
    }

    private static ArenaMenu Arena(SignButton sign) => Menu(sign, _ =>
    {
        var season = Note(sign);
        var final = Note(sign);
        var tickets = Tickets(new(sign.Button.SceneObject), "icon/arena");
        var reset = Rim(sign);
        final.Says("UI_CHAMPIONSHIP");
        return new ArenaMenu
        {
            Type = MenuType.Ranking,
            Sign = sign,
            TicketContainer = tickets.Whole,
            TicketCount = tickets,
            ResetTimeContainer = reset.Whole,
            TicketResetTime = reset,
            SeasonText = season,
            SeasonObject = season.SceneObject,
            ChampionshipObject = final.SceneObject,
        };
    });

    private static WorldBossMenu WorldBoss(SignButton sign) => Menu(sign, _ =>
    {
        Box button = new(sign.Button.SceneObject);
        var awake = button.Add("OnSeason", At.Fill(), new Image { Sprite = Dye.Ember.Of("medallion"), TakesHits = false });
        var asleep = button.Add("OffSeason", At.Fill(), new Image { Sprite = Dye.Plum.Of("medallion"), TakesHits = false });
        awake.Image(At.Fill(10), "icon/boss");
        asleep.Image(At.Fill(10), "icon/boss").Colour = new(0.7f, 0.62f, 0.8f);
        awake.Rect.SiblingIndex = 1;
        asleep.Rect.SiblingIndex = 1; // below the lock
        var tickets = Tickets(button, "icon/boss");
        var time = Rim(sign);
        var reward = button.Image(At.TopLeft(-10, -8, 30, 30), "icon/chest");
        return new WorldBossMenu
        {
            Type = MenuType.WorldBoss,
            Sign = sign,
            OnSeason = awake.SceneObject,
            OnSeasonOutlineRect = awake.Rect,
            OffSeason = asleep.SceneObject,
            OffSeasonOutlineRect = asleep.Rect,
            TicketContainer = tickets.Whole,
            TicketText = tickets,
            TimeBlock = time,
            TimeContainer = time.Whole,
            SeasonRewardIcon = reward,
        };
    });

    private static StakingMenu Staking(SignButton sign) => Menu(sign, _ =>
    {
        Box button = new(sign.Button.SceneObject);
        var level = button.Add(
            "Level", At.TopLeft(-11, -6, 38, 18), new Image { Sprite = Assets.Load<Sprite>("ui/badge/calm"), TakesHits = false });
        var begin = button.Image(At.BottomRight(-6, -4, 22, 22), "icon/plus");
        var time = Rim(sign);
        return new StakingMenu
        {
            Type = MenuType.Staking,
            Sign = sign,
            NotStakingObj = begin.SceneObject,
            LevelText = level.Label(At.Fill(3, 0, 3, 1), Look.Caption.At(12)),
            LevelTextParent = level.SceneObject,
            StakedQmzText = Note(sign),
            ClaimableTimeContainer = time.Whole,
            ClaimableTimeBlock = time,
        };
    });

    private static PatrolRewardMenu Patrol(SignButton sign) => Menu(sign, _ =>
    {
        Box button = new(sign.Button.SceneObject);
        var shine = button.Image(At.Fill(-14), "ui/rays/won");
        shine.Transform.SiblingIndex = 0;
        var veil = button.Add("Dimmed", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil/round"), TakesHits = false });
        return new PatrolRewardMenu
        {
            Type = MenuType.PatrolReward,
            Sign = sign,
            RewardIcon = sign.Icon,
            Effect03 = shine,
            DimmedObjects = [veil.SceneObject],
            PatrollingObject = veil.Image(At.Fill(11), "icon/clock").SceneObject,
            ClaimingObject = veil.Spinner(At.Fill(9)).SceneObject,
            DimmedText = Note(sign),
            AnimationSprite = Assets.Load<Sprite>("icon/gift")!,
        };
    });

    private static SeasonPassMenu SeasonPass(SignButton sign) => Menu(sign, _ =>
    {
        Box button = new(sign.Button.SceneObject);
        var time = Rim(sign);
        return new SeasonPassMenu
        {
            Type = MenuType.SeasonPass,
            Sign = sign,
            IconRoot = sign.Icon.SceneObject,
            NameText = [sign.Label],
            TimeContainer = time.Whole,
            TimeText = time,
            PremiumIcon = button.Image(At.TopLeft(-6, -5, 20, 20), "icon/star"),
            PremiumPlusIcon = button.Image(At.TopLeft(8, -10, 20, 20), "icon/star"),
            Dim = button.Add("Dim", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil/round"), TakesHits = false }).SceneObject,
        };
    });
}
