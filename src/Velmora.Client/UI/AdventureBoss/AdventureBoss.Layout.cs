namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBoss
{
    private const int FloorCount = 30;

    private const float FloorHeight = 170, FloorWidth = 425, PosterWidth = 304, RecordWidth = 284;

    private const float GuardSize = 126, GuardTop = 24 + GuardSize, BarHeight = 64, FlagTop = 22;

    [Template("UI/Prefabs/UI_AdventureBoss")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBoss", "place/tower", page =>
    {
        var window = page.Add("Window", At.Fill(), new ClipRect());
        var tower = window.Add("Tower", At.Bottom(0, FloorWidth, FloorHeight * FloorCount, 6));
        var walls = tower.Add("Floors", At.Fill());
        var names = tower.Add("Names", At.Fill());
        AdventureBossFloor[] floors = [.. Enumerable.Range(0, FloorCount).Select(i => Floor(walls, names, i))];
        page.Add(
            "Dusk", At.Center(1600, 120, 0, 260),
            new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false }).Rect.LocalScale = new(1, -1, 1);
        var back = page.Header("UI_ADVENTURE_BOSS");

        var poster = page.Panel(At.TopLeft(16, 112, PosterWidth, 512));
        var name = poster.Banner(width: 218);
        var picture = poster.Parchment(At.Across(34, 166, 22, 22)).Add("Boss", At.Bottom(4, 178, 178));
        var sum = poster.Add("Bounty", At.Across(204, 50, 22, 22));
        sum.Image(At.Left(8, 50, 50), "icon/coin");
        var raffle = poster.Add("Raffle", At.Across(254, 26, 30, 22));
        raffle.Image(At.Left(8, 26, 26), "icon/gift");
        raffle.Text(At.Fill(42, 0, 104, 0), Look.Quiet.At(15), "UI_ADVENTURE_BOSS_RAFFLE");
        var offer = poster.Button(At.BottomLeft(20, 24, 162, 52), Dye.Heather, " ", "contest/wanted", 17);

        var record = page.Panel(At.TopRight(16, 86, RecordWidth, 424));
        var time = record.ProgressBar(At.Across(30, 15, 28, 28));
        var reached = record.Add("Reached", At.Across(86, 62, 22, 22));
        reached.Text(At.TopLeft(2, 0, 106, 20), Look.Quiet, "UI_ADVENTURE_BOSS_REACHED");
        reached.Text(At.TopLeft(110, 0, 130, 20), Look.Quiet, "UI_CONTEST_SCORE");
        var rewards = record.Heading(At.Across(197, 24, 22, 22), "UI_CONTEST_REWARDS");
        var more = record.Row(At.Along(37, 66, 10, 10), 2);
        return new AdventureBoss
        {
            TowerWindow = window.Rect,
            TowerRect = tower.Rect,
            Floors = floors,
            BackButton = back,
            BossName = name,
            BossImageParent = picture.Rect,
            TotalBounty = sum.Label(At.Fill(68, 0, 0, 2), Look.Title.At(36).To(Align.MiddleLeft)),
            RandomRewardText = raffle.Label(At.Right(4, 100, 26), Look.Value.At(17).To(Align.MiddleRight)),
            Investors = [.. Enumerable.Range(0, 3)
                .Select(i => Investor(poster.Add("Investor", At.Across(284 + (i * 28), 28, 18, 18)), onPaper: false))],
            MyBounty = Investor(poster.Surface(At.Across(376, 38, 18, 18), "ui/strip/chosen"), onPaper: true),
            AddBountyButton = offer,
            ViewAllButton = poster.TextButton(At.BottomRight(20, 24, 94, 52), "UI_ADVENTURE_BOSS_VIEW_ALL", Dye.Heather),
            RemainingBlockTimeSlider = time,
            RemainingBlockTime = record.Timer(At.Top(52, 220, 27)),
            ClearFloor = reached.Label(At.TopLeft(0, 14, 98, 54), Look.Title.At(30).To(Align.MiddleLeft)),
            Score = reached.Label(At.TopLeft(110, 22, 130, 40), Look.Value.At(20)),
            ParticipantsCount = Sum(record, 148, "icon/hero", "UI_ADVENTURE_BOSS_CLIMBERS"),
            UsedApPotion = Sum(record, 171, "icon/food", "UI_AP_POTION"),
            RewardRemainTimeText = record.Label(At.Across(294, 24, 16, 16), Look.Quiet.At(14).To(Align.MiddleCenter)),
            RewardsHeading = rewards.Whole,
            BaseItemViews = record.Rewards(At.Across(224, 66, 16, 16), 64, 8),
            RewardInfoButton = Sign(more, 78, "icon/chest", "UI_CONTEST_REWARDS"),
            PreviousSeasonButton = Sign(more, 116, "icon/quests", "UI_ADVENTURE_BOSS_REPORT"),
            ParticipantBonusButton = Sign(more, 66, "icon/gift", "UI_ADVENTURE_BOSS_BONUS"),
            EnterButton = Enter(page),
        };
    });

    private static PushButton Enter(Box page)
    {
        var enter = page.MainButton(At.BottomRight(16, 16, RecordWidth, 92), icon: "icon/battle", size: 30).Says("UI_ADVENTURE_BOSS_ENTER");
        enter.Icon!.Rect.SizeDelta = new(62, 62);
        enter.Label!.Margins = new(64, 0, 0, 2);
        return enter;
    }

    private static Button Sign(Box row, float width, string icon, string key)
    {
        var sign = row.SignButton(At.Size(width, 66), icon, size: 44);
        sign.Label.Says(key);
        return sign.Button;
    }

    private static InvestorLine Investor(Box line, bool onPaper) => line.With(new InvestorLine
    {
        Name = line.Label(At.Fill(12, 0, 130, 0), (onPaper ? Look.PaperTitle.At(16) : Look.Heading.At(15)) with { Cuts = true }),
        Count = line.Label(At.Right(86, 40, 26), (onPaper ? Look.PaperQuiet : Look.Quiet).To(Align.MiddleCenter)),
        Price = line.Label(At.Right(12, 78, 28), (onPaper ? Look.PaperValue : Look.Value).At(17).To(Align.MiddleRight)),
    });

    private static Label Sum(Box record, float y, string icon, string key)
    {
        var line = record.Add("Sum", At.Across(y, 23, 26, 26));
        line.Image(At.Left(0, 22, 22), icon);
        line.Text(At.Fill(30, 0, 104, 0), Look.Quiet.At(14), key);
        return line.Label(At.Right(0, 104, 23), Look.Value.At(15).To(Align.MiddleRight));
    }

    private static AdventureBossFloor Floor(Box walls, Box names, int i)
    {
        var floor = walls.Add($"Floor{i + 1}", At.Bottom(i * FloorHeight, FloorWidth, FloorHeight));
        var open = floor.Add("Open", At.Fill());
        var shut = floor.Add("Lock", At.Fill());
        open.Image(At.Fill(), "tower/awake");
        shut.Image(At.Fill(), "tower/asleep");
        shut.Image(At.Center(66, 66, 0, 4), "ui/lock");
        var won = open.Add("Clear", At.Fill());
        var next = open.Add("NotClear", At.Fill());
        won.Add("Medal", At.Center(70, 70, 0, 2), new Image { Sprite = Dye.Leaf.Of("medallion"), TakesHits = false })
            .Image(At.Fill(12), "icon/check");
        var guard = next.Image(At.Bottom(GuardTop - GuardSize, GuardSize, GuardSize), null);
        guard.Transform.LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1);
        var light = shut.Image(At.Center(230, 230, 0, 4), "ui/rays/won");
        var price = Price(floor);
        var plate = names.Add( // on the ledge above, which belongs to the next floor
            "Name", At.Bottom(((i + 1) * FloorHeight) + FlagTop - 27, 92, 27), new Image { Sprite = Dye.Heather.Of("flag"), TakesHits = false });
        light.Transform.SiblingIndex = 1;
        var effect = floor.Image(At.Center(260, 260), "ui/rays/won");
        effect.SceneObject.SetActive(false);
        return floor.With(new AdventureBossFloor
        {
            FloorText = plate.Label(At.Fill(12, 0, 12, 2), Look.Flag.At(15)),
            FloorOpen = open.SceneObject,
            FloorClear = won.SceneObject,
            FloorNotClear = next.SceneObject,
            Guard = guard,
            Flag = plate.SceneObject,
            FloorLock = shut.SceneObject,
            OpenNameImage = price.Root.SceneObject,
            OpenNameText = price.Name,
            UnlockButton = price.Button,
            GoldUnlockCount = price.Coins,
            GoldenDustUnlockCount = price.Dust,
            IndicatorObj = floor.Spinner(At.Center(72, 72, 0, 4)),
            LockEffect = light.SceneObject,
            UnlockEffect = effect.SceneObject,
        });
    }

    /// <summary>The price of the next floors, before the first of them.</summary>
    private static (Box Root, Label Name, Button Button, Label Coins, Label Dust) Price(Box floor)
    {
        var root = floor.Board(At.Center(216, 104, 0, 8));
        var name = root.Label(At.Across(9, 26, 12, 12), Look.Heading.At(18).To(Align.MiddleCenter));
        var button = root.Button(At.Bottom(12, 188, 48), Dye.Heather);
        Box face = new(button.Face.SceneObject);
        face.Image(At.Left(10, 28, 28), "icon/coin");
        face.Text(At.Left(76, 32, 30), Look.Caption.At(14).To(Align.MiddleCenter), "UI_ADVENTURE_BOSS_EITHER");
        face.Image(At.Left(108, 30, 30), "icon/dust");
        return (root, name, button, face.Label(At.Left(42, 36, 30), Look.Amount.At(17).To(Align.MiddleLeft)), face.Label(
            At.Left(142, 40, 30), Look.Amount.At(17).To(Align.MiddleLeft)));
    }
}
