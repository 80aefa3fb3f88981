namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Grind
{
    private const int Rewards = 5;

    /// <summary>With one reward on the paper.</summary>
    private const float BoardHeight = 356;

    [Template("UI/Prefabs/UI_Grind")]
    private static SceneObject Create() => Kit.Screen("UI_Grind", "place/mill", page =>
    {
        page.With(new RoomyPage());
        var back = page.Header("UI_MILL");
        return new Grind
        {
            CloseButton = back, GrindModule = Module(page, page, page.Inventory(At.DownLeft(14, 320, 78, 16))),
        };
    });

    /// <summary>The stone above its trough, and at their right what the mill gives.</summary>
    /// <param name="page">The part of the screen that the mill has for itself.</param>
    /// <param name="screen">Waits while the miller is there.</param>
    /// <param name="bag">From which the hero chooses.</param>
    /// <param name="isBesideBag">Whether the bag stands outside of that part.</param>
    internal static GrindModule Module(Box page, Box screen, Inventory bag, bool isBesideBag = false)
    {
        var (middle, margin) = isBesideBag ? (page.Add("Middle", At.Fill(0, 0, 334, 0)), 6) : (page, 338);
        var wheel = middle.Middle(At.Center(310, 310, 0, 82), "Mill", margin).Image(At.Fill(), "place/mill/wheel");
        var bench = middle.Middle(At.Bottom(16, 440, 156), "Bench", margin);
        var board = page.Panel(At.BottomRight(14, 16, 320, BoardHeight));
        board.Heading(At.Across(26, 28, 24, 24), "UI_WORKSHOP_GRIND_YIELD");
        var paper = board.Parchment(At.Across(62, 134, 20, 20));
        paper.With(new VerticalGroup { Padding = new(14, 10, 14, 12), Alignment = Align.MiddleCenter });
        paper.With(new FitContent { FitsHeight = true });
        board.With(new BoardFit { Content = paper.Rect, Around = 222, Least = BoardHeight });
        return page.With(new GrindModule
        {
            GrindInventory = bag,
            GrindButton = board.StartButton(At.Along(12, 82, 13, 13), "UI_WORKSHOP_GRIND"),
            StakingBonus = Savings(board),
            Scroll = Enhancement.Tray(bench),
            Prompts =
            [
                bench.Text(
                    At.Across(16, 56, 16, 16), Look.Caption.At(21) with { Wraps = true }, "ERROR_NOT_GRINDING_EQUIPPED").SceneObject,
                board.Nothing(At.Top(92, 220, 90), "icon/crystal").Whole,
            ],
            RewardPaper = paper.SceneObject,
            GrindRewards = [Reward(paper, isMain: true), .. Enumerable.Range(1, Rewards - 1).Select(_ => Reward(paper))],
            CanvasGroup = screen.SceneObject.Get<CanvasGroup>()!,
            RemoveAllButton = bench.TextButton(At.BottomRight(42, 0, 174, 50), "UI_WORKSHOP_REMOVE_ALL", Dye.Plum),
            AutoSelectButton = bench.TextButton(At.BottomLeft(42, 0, 174, 50), "UI_WORKSHOP_AUTO", Dye.Heather),
            Wheel = wheel.Rect,
        });
    }

    private static GrindReward Reward(Box paper, bool isMain = false)
    {
        var line = paper.Add("Reward", At.Size(252, isMain ? 112 : 44), new Image { Colour = Colour.Clear });
        return line.With(new GrindReward
        {
            IconImage = line.Image(isMain ? At.Left(2, 92, 92) : At.Left(29, 38, 38), null),
            RewardTweener = line.Label(At.Fill(104, 0, 0, 0), Look.PaperValue.At(isMain ? 42 : 20)),
            MoreInfoButton = line.With(new Button()),
        });
    }

    private static StakingBonus Savings(Box board)
    {
        var strip = board.Add("Savings", At.Along(98, 52, 20, 20));
        var back = strip.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        return strip.With(new StakingBonus
        {
            EnableIcon = strip.Image(At.Left(10, 38, 38), null),
            StakingLevelText = strip.Label(At.Fill(56, 0, 100, 2), Look.Heading.At(16)),
            StakingBonusText = strip.Label(At.Fill(150, 0, 18, 2), Look.Gain.At(17)),
            Button = strip.With(new Button { Target = back }),
        });
    }
}
