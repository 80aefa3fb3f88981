namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossRewardInfoPopup
{
    private const int FloorCount = 30, BossCount = 3;

    /// <summary>The width of a panel; the tabs stand left of it.</summary>
    private const float Left = 204, Width = 610, PageHeight = 450;

    private const float FloorHeight = 82, FloorSpacing = 8;

    [Template("UI/Prefabs/UI_AdventureBossRewardInfoPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossRewardInfoPopup", Left + Width + 26, PageHeight + 70, box =>
    {
        box.Banner("UI_ADVENTURE_BOSS_REWARD_INFO", width: 290);
        var cloths = box.SideTabs(At.TopLeft(22, 50, 172, 160), string.Empty, string.Empty, string.Empty);
        foreach (var (cloth, key) in cloths.Zip(["UI_ADVENTURE_BOSS_TAB_SCORE", "UI_ADVENTURE_BOSS_TAB_FLOOR", "UI_ADVENTURE_BOSS_BOUNTY"]))
        {
            cloth.Label.Says(key);
        }

        box.Image(At.BottomLeft(38, 78, 138, 138), "contest/hoard");
        var score = Page(box, "Score");
        var floors = Page(box, "Floors");
        var bounty = Page(box, "Bounty");
        var told = score.Add("Told", At.Fill(0, 176, 0, 0), new VerticalGroup
        {
            Padding = new(30, 0, 30, 0), Spacing = 14, Alignment = Align.MiddleCenter, ControlsWidth = true, ExpandsWidth = true,
        });
        var share = told.Words(Look.Body.At(18).To(Align.MiddleCenter));
        var expected = told.Heading(At.Size(null, 26), "UI_ADVENTURE_BOSS_EXPECTED");
        var bar = floors.ScrollBar(At.DownRight(0, 13, 4, 4));
        var view = floors.Scroll(At.Fill(0, 0, 24, 0), out var list, FloorSpacing, bar);
        var poster = bounty.Parchment(At.TopLeft(0, 0, 232, 450));
        poster.Surface(At.Across(284, 6, 20, 20), "ui/rule");
        poster.Text(At.Across(300, 24, 14, 14), Look.PaperQuiet.At(15).To(Align.MiddleCenter), "UI_ADVENTURE_BOSS_EXPECTED");
        return new AdventureBossRewardInfoPopup
        {
            ToggleGroup = cloths[0].Group!,
            ToggleScore = cloths[0],
            ToggleFloor = cloths[1],
            ToggleOperational = cloths[2],
            ContentsScore = score.SceneObject,
            ContentsFloor = floors.SceneObject,
            ContentsOperational = bounty.SceneObject,
            RemainingBlockTime = box.Timer(At.BottomLeft(24, 32, 166, 30)),
            TotalScore = Points(score, At.TopLeft(0, 0, 299, 116), "icon/battle", "UI_WORLD_BOSS_ALL_HEROES"),
            MyScore = Points(score, At.TopRight(0, 0, 299, 116), "icon/hero", "UI_WORLD_BOSS_YOUR_SHARE"),
            ParticipantsCount = Sum(score, At.TopLeft(0, 124, 299, 44), "icon/hero", "UI_ADVENTURE_BOSS_CLIMBERS"),
            UsedApPotion = Sum(score, At.TopRight(0, 124, 299, 44), "icon/food", "UI_AP_POTION"),
            ScoreSubDesc = share,
            BaseItemsTitle = expected.Whole,
            BaseItemViews = told.Rewards(At.Size(null, 96), 88, 14),
            RewardRemainTimeText = told.Words(Look.Quiet.At(15).To(Align.MiddleCenter)),
            FloorRewardCells = [.. Enumerable.Range(0, FloorCount).Select(_ => Floor(list))],
            FloorRewardScroll = view,
            BossImgRoot = poster.Add("Boss", At.Top(60, 212, 212)).Rect,
            CurrentSeasonBossName = poster.Label(At.Across(14, 34, 12, 12), Look.PaperTitle.At(21).To(Align.MiddleCenter)),
            CurrentSeasonBossRewardViews = poster.Rewards(At.Across(338, 80, 10, 10), 76, 12),
            BossRewardCells =
            [
                .. Enumerable.Range(0, BossCount).Select(i => Boss(bounty.Surface(At.TopRight(0, i * 153, 364, 144), "ui/strip"))),
            ],
        };
    });

    private static Box Page(Box box, string name) => box.Add(name, At.Fill(Left, 44, 26, 26));

    private static Label Points(Box page, At at, string icon, string key)
    {
        var side = page.Surface(at, "ui/strip");
        side.Image(At.Left(16, 72, 72), icon);
        side.Text(At.Fill(104, 20, 12, 70), Look.Quiet.At(16), key);
        return side.Label(At.Fill(102, 44, 14, 20), Look.Title.At(32).To(Align.MiddleLeft));
    }

    private static Label Sum(Box page, At at, string icon, string key)
    {
        var line = page.Surface(at, "ui/strip");
        line.Image(At.Left(14, 32, 32), icon);
        line.Text(At.Fill(56, 0, 110, 1), Look.Quiet.At(15), key);
        return line.Label(At.Right(16, 110, 30), Look.Value.At(18).To(Align.MiddleRight));
    }

    private static FloorRewardCell Floor(Box list)
    {
        var row = list.Add("Floor", At.Size(null, FloorHeight));
        row.Surface(At.Fill(), "ui/strip");
        var taken = row.Image(At.Right(14, 44, 44), "icon/check");
        return row.With(new FloorRewardCell
        {
            FloorText = row.Label(At.Left(18, 146, 44), Look.Title.At(30).To(Align.MiddleLeft)),
            FloorDescText = row.Label(At.Fill(172, 0, 290, 0), Look.Quiet.At(16)),
            RewardItemViews = row.Rewards(At.Right(70, 210, 66), 62, 8, Align.MiddleRight),
            ReceivedObj = taken.SceneObject,
        });
    }

    private static BossRewardCell Boss(Box row)
    {
        row.Text(At.TopLeft(136, 14, 76, 20), Look.Quiet.At(14).To(Align.MiddleCenter), "UI_CONDITION_REQUIRED");
        row.Text(At.TopLeft(226, 14, 120, 20), Look.Quiet.At(14).To(Align.MiddleCenter), "UI_CONDITION_RANDOM");
        return row.With(new BossRewardCell
        {
            BossImgRoot = row.Add("Boss", At.Left(12, 118, 118)).Rect,
            ConfirmRewardItemView = row.Cell(At.TopLeft(140, 44, 68, 68)),
            RandomRewardItemViews = row.Rewards(At.TopLeft(214, 56, 144, 44), 44, 6),
        });
    }
}
