namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Battle
{
    private const float PennantTop = 61, RodTop = 10, BesideMenu = 128;

    [Template("UI/Prefabs/UI_Battle")]
    private static SceneObject Create() => Kit.Screen("UI_Battle", null, page =>
    {
        var line = page.Add("LineEffect", At.Fill());
        var waves = page.Waves(At.Top(16, 252, 46));
        var rod = page.Surface(At.Top(RodTop, 148, 12), "ui/rod");
        rod.SceneObject.SetActive(false);
        var stage = page.Pennant(At.Top(PennantTop, 116, 36));
        var floors = Floors(page, stage);
        var buttons = page.Add("Buttons", At.Fill());
        var (speed, lockButton) = Speed(buttons);
        var feet = page.Add("Task", At.BottomLeft(18, 11, 340, 44)); // below the hero's feet
        var tasks = feet.GuidedQuest(0, 0, sheets: 1, width: 340);
        return new Battle
        {
            Pennant = (RectTransform)stage.Whole.Transform,
            Rod = rod.SceneObject,
            StageText = stage,
            GuidedQuest = tasks,
            Tasks = feet.With(new CanvasGroup { TakesHits = false }), // in a fight its sheet leads nowhere
            BossStatus = Boss(page),
            EnemyPlayerStatus = Boss(page),
            AccelToggle = speed,
            AccelToggleRectTransform = speed.Rect,
            AccelToggleLockButton = lockButton,
            Buttons = buttons.Rect,
            ExitToggle = Round(buttons, At.TopRight(16, 14, 54, 54), "icon/door", Dye.Heather),
            HelpButton = buttons.RoundButton(At.TopRight(144, 18, 46, 46), "icon/talk"),
            StageProgressBar = waves,
            FloorProgressBar = floors,
            ComboText = page.Combo(At.TopLeft(-16, 204, 240, 60)), // beside the hero's speech, below his task
            LineEffect = line.SceneObject,
        };
    });

    /// <summary>A foe's plate: that of the hero in a mirror.</summary>
    private static BossStatus Boss(Box page)
    {
        var root = page.Add("BossStatus", At.TopRight(16, 80, 350, 112));
        var plate = root.Board(At.TopRight(36, 8, 290, 58));
        var name = plate.Label(At.Fill(18, 5, 48, 31), Look.Caption.At(17).To(Align.MiddleRight));
        var life = plate.FloatingBar(At.TopRight(46, 28, 226, 20));
        life.Label = new Box(life.SceneObject).Label(At.Fill(8, 0, 8, 1), Look.Caption.At(14));
        var face = root.Portrait(At.TopRight(0, 0, 78, 78));
        var shield = root.Add(
            "Level", At.TopRight(50, 50, 36, 37), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        root.SceneObject.SetActive(false);
        return root.With(new BossStatus
        {
            Portrait = face,
            InfoText = name,
            LevelText = shield.Label(At.Fill(2, 0, 2, 2), Look.Badge),
            HpBar = life,
            BuffLayout = root.Buffs(At.TopRight(92, 70, 230, 30), Align.MiddleRight),
        });
    }

    private static (ToggleControl Speed, Button Lock) Speed(Box page)
    {
        var at = At.TopRight(80, 14, 54, 54);
        var speed = Round(page, at, null, Dye.Plum);
        Box face = new(speed.SceneObject.Find("Face")!);
        speed.OffObject = face.Label(At.Fill(4, 0, 2, 9), Look.Amount.At(40), "›").SceneObject;
        speed.OnObject = face.Add("Fast", At.Fill(), new Image { Sprite = Dye.Amber.Of("medallion"), TakesHits = false }).SceneObject;
        new Box(speed.OnObject).Label(At.Fill(4, 0, 4, 9), Look.OnAmber.At(40), "»");
        var shut = page.RoundButton(at, null);
        new Box(shut.SceneObject).Image(At.Center(40, 40), "ui/lock");
        return (speed, shut);
    }

    private static ToggleControl Round(Box page, At at, string? icon, Dye dye)
    {
        var root = page.Add("Toggle", at);
        var face = root.Add("Face", At.Fill());
        var medal = face.Add(new Image { Sprite = dye.Of("medallion") }, At.Fill(), null, null);
        var toggle = root.With(new ToggleControl { Target = medal });
        root.With(new PressMotion { Face = face.Rect, Travel = 3 });
        if (icon is not null)
        {
            toggle.OnObject = face.Image(At.Fill(-5), "ui/stud/glow").SceneObject;
            face.Image(At.Fill(3), icon);
        }

        return toggle;
    }

    private static Image Completed(Image floor)
    {
        var medal = new Box(floor.SceneObject).Image(At.Fill(), "ui/medallion/amber");
        new Box(medal.SceneObject).Image(At.Fill(6), "icon/check");
        return medal;
    }

    private static FloorProgressBar Floors(Box page, Label stage)
    {
        const int count = 5;
        var board = page.Add("Floors", At.Top(16, 252, 46), new Image { Sprite = Assets.Load<Sprite>("ui/board"), TakesHits = false });
        var row = board.Row(At.Fill(16, 0, 16, 0), 8);
        Image[] floors = [.. Enumerable.Range(0, count).Select(_ => row.Image(At.Size(36, 36), "ui/medallion/plum"))];
        return board.With(new FloorProgressBar
        {
            Floors = floors,
            FloorsCompleted = [.. floors.Select(Completed)],
            FloorText = stage,
        });
    }
}
