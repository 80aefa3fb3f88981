namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBoss
{
    private const int FloorCount = 20;

    private const float FloorHeight = 170, FloorWidth = 425, PosterWidth = 304, RecordWidth = 284;

    [Template("UI/Prefabs/UI_AdventureBoss")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBoss", "place/tower", page =>
    {
        var tower = page.Add("Window", At.Fill(), new ClipRect()).Add("Tower", At.Bottom(0, FloorWidth, FloorHeight * FloorCount, 6));
        AdventureBossFloor[] floors = [.. Enumerable.Range(0, FloorCount).Select(i => Floor(tower, i))];
        page.Add("Dusk", At.Center(1600, 120, 0, 260), new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false }).Rect.LocalScale = new(1, -1, 1);
        var back = page.Header(string.Empty, out var title);
        title.Says("UI_ADVENTURE_BOSS");

        var poster = page.Panel(At.TopLeft(16, 112, PosterWidth, 512));
        var name = poster.Banner(dye: Dye.Ember, width: 218);
        var picture = poster.Parchment(At.Across(34, 152, 22, 22)).Add("Boss", At.Bottom(2, 168, 168));
        var sum = poster.Add("Bounty", At.Across(192, 50, 22, 22));
        sum.Image("icon/coin", At.Left(8, 48, 48));
        var raffle = poster.Add("Raffle", At.Across(242, 26, 30, 22));
        raffle.Image("icon/gift", At.Left(8, 26, 26));
        var lines = poster.Column(At.Across(276, 142, 18, 18), 4);
        var offer = poster.Button(At.BottomLeft(20, 24, 162, 52), Dye.Heather, " ", "contest/wanted", 17);

        var record = page.Panel(At.TopRight(16, 112, RecordWidth, 408));
        var time = record.ProgressBar(At.Across(30, 15, 28, 28));
        var (reached, sums) = (record.Add("Reached", At.Across(88, 62, 22, 22)), record.Column(At.Across(158, 58, 26, 22), 2));
        reached.Text(Look.Quiet, At.TopLeft(6, 0, 110, 20), "UI_ADVENTURE_BOSS_REACHED");
        reached.Text(Look.Quiet, At.TopLeft(108, 0, 130, 20), "UI_CONTEST_SCORE");
        record.Heading(At.Across(222, 22, 22, 22)).Says("UI_CONTEST_REWARDS");
        var more = record.Row(At.Along(18, 48, 20, 20), 12);
        return new AdventureBoss
        {
            towerRect = tower.Rect,
            floors = floors,
            backButton = back,
            bossName = name,
            bossImageParent = picture.Rect,
            totalBounty = sum.Label(Look.Title.At(36).To(Align.MiddleLeft), At.Fill(68, 0, 0, 2)),
            randomRewardText = raffle.Label(Look.Body.At(15).To(Align.MiddleLeft), At.Fill(42, 0, 0, 0)),
            investors = [.. Enumerable.Range(0, 3).Select(_ => Investor(lines, isMine: false))],
            myBounty = Investor(lines, isMine: true),
            addBountyButton = offer,
            viewAllButton = poster.TextButton("UI_ADVENTURE_BOSS_VIEW_ALL", At.BottomRight(20, 24, 94, 52), Dye.Heather),
            remainingBlockTimeSlider = time,
            remainingBlockTime = record.Timer(At.Top(52, 220, 27)),
            clearFloor = reached.Label(Look.Title.At(42).To(Align.MiddleLeft), At.TopLeft(4, 14, 100, 54)),
            score = reached.Label(Look.Value.At(20), At.TopLeft(108, 22, 132, 40)),
            participantsCount = Sum(sums, "icon/hero"),
            usedApPotion = Sum(sums, "icon/food"),
            baseItemViews = record.Rewards(At.Across(251, 54, 16, 16), 54, 7),
            rewardRemainTimeText = record.Label(Look.Quiet.At(13).To(Align.MiddleCenter), At.Across(309, 18, 18, 18)),
            rewardInfoButton = more.RoundButton(At.Size(48, 48), "icon/chest"),
            previousSeasonButton = more.RoundButton(At.Size(48, 48), "icon/quests"),
            participantBonusButton = more.RoundButton(At.Size(48, 48), "icon/gift"),
            enterButton = Enter(page),
        };
    });

    private static PushButton Enter(Box page)
    {
        var enter = page.MainButton(At.BottomRight(16, 16, RecordWidth, 92), " ", "icon/battle", 30);
        enter.Icon!.Rect.SizeDelta = new(62, 62);
        enter.Label!.Says("UI_ADVENTURE_BOSS_ENTER").Margins = new(64, 0, 0, 2);
        return enter;
    }

    private static Label Sum(Box column, string icon)
    {
        var line = column.Add("Sum", At.Size(RecordWidth - 60, 26));
        line.Image(icon, At.Left(2, 26, 26));
        return line.Label(Look.Body.At(15.5f).To(Align.MiddleLeft), At.Fill(38, 0, 0, 0));
    }

    private static InvestorLine Investor(Box lines, bool isMine)
    {
        var line = lines.Add("Investor", At.Size(PosterWidth - 40, isMine ? 36 : 30));
        if (isMine)
        {
            line.Surface("ui/strip/chosen", At.Fill());
        }

        var (name, count, price) = isMine ? (Look.PaperTitle, Look.PaperQuiet, Look.PaperValue) : (Look.Heading, Look.Quiet, Look.Value);
        return line.With(new InvestorLine
        {
            Name = line.Label(name.At(16), At.Fill(12, 0, 130, 0)),
            Count = line.Label(count.To(Align.MiddleCenter), At.Right(86, 40, 26)),
            Price = line.Label(price.At(17).To(Align.MiddleRight), At.Right(12, 78, 28)),
        });
    }

    private static AdventureBossFloor Floor(Box tower, int i)
    {
        var floor = tower.Add($"Floor{i + 1}", At.Bottom(i * FloorHeight, FloorWidth, FloorHeight));
        var (open, shut) = (floor.Add("Open", At.Fill()), floor.Add("Lock", At.Fill()));
        open.Image("tower/awake", At.Fill());
        shut.Image("tower/asleep", At.Fill());
        shut.Image("ui/lock", At.Center(66, 66, 0, 4));
        var (won, next) = (open.Add("Clear", At.Fill()), open.Add("NotClear", At.Fill()));
        won.Add("Medal", At.Center(70, 70, 0, 2), new Image { Sprite = Dye.Leaf.Of("medallion"), TakesHits = false }).Image("icon/check", At.Fill(12));
        var guard = next.Image(null, At.Bottom(24, 126, 126));
        var (light, price) = (shut.Image("ui/rays/won", At.Center(230, 230, 0, 4)), Price(floor));
        var plate = floor.Add("Name", At.Bottom(-5, 92, 27), new Image { Sprite = Dye.Heather.Of("flag"), TakesHits = false });
        light.Transform.SiblingIndex = 1;
        var effect = floor.Image("ui/rays/won", At.Center(260, 260));
        effect.SceneObject.SetActive(false);
        return floor.With(new AdventureBossFloor
        {
            floorText = plate.Label(Look.Flag.At(15), At.Fill(12, 0, 12, 2)),
            floorOpen = open.SceneObject,
            floorClear = won.SceneObject,
            floorNotClear = next.SceneObject,
            guard = guard,
            floorLock = shut.SceneObject,
            openNameImage = price.Root.SceneObject,
            openNameText = price.Name,
            unlockButton = price.Button,
            goldUnlockCount = price.Coins,
            goldenDustUnlockCount = price.Dust,
            indicatorObj = floor.Spinner(At.Center(72, 72, 0, 4)),
            lockEffect = light.SceneObject,
            unlockEffect = effect.SceneObject,
        });
    }

    /// <summary>Hangs before the first floor that can be bought.</summary>
    private static (Box Root, Label Name, Button Button, Label Coins, Label Dust) Price(Box floor)
    {
        var root = floor.Board(At.Center(216, 104, 0, 8));
        var name = root.Label(Look.Heading.At(18).To(Align.MiddleCenter), At.Across(9, 26, 12, 12));
        var button = root.Button(At.Bottom(12, 188, 48), Dye.Heather);
        Box face = new(button.Face.SceneObject);
        face.Image("icon/coin", At.Left(10, 28, 28));
        face.Image("icon/dust", At.Left(98, 30, 30));
        return (root, name, button, face.Label(Look.Amount.At(17).To(Align.MiddleLeft), At.Left(42, 54, 30)), face.Label(Look.Amount.At(17).To(Align.MiddleLeft), At.Left(132, 50, 30)));
    }
}
