namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossDetail
{
    private const float Width = 820, Height = 540;

    private const string Circle = "UI/Icons/Item/600402";

    private static readonly string[] Grades = ["grade/D", "grade/C", "grade/B", "grade/A", "grade/S"];

    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.WorldBossRewardsButton, CategoryToggles[^1])];

    [Template("UI/Prefabs/UI_WorldBossDetail")]
    private static SceneObject Create() => Kit.Popup("UI_WorldBossDetail", Width, Height, box =>
    {
        var tabs = box.Tabs(At.Top(22, 236, 66), "icon/boss", "icon/chest", "icon/rune")
            .Named("UI_BOSS_INFORMATION", "UI_WORLD_BOSS_TAB_REWARD", "UI_WORLD_BOSS_TAB_RUNE");
        var badge = tabs[1].Badge();
        Box Panel(string name) => box.Add(name, At.Fill(26, 98, 26, 24));
        return new WorldBossDetail
        {
            CategoryToggles = tabs,
            Notification = badge,
            BackButton = box.Close(),
            TitleText = box.Label(At.TopLeft(34, 34, 250, 44), Look.Heading.At(27).To(Align.MiddleLeft)),
            InformationView = Information(Panel("Information"), box),
            RewardView = Reward(Panel("Reward")),
            Rune = Runes(Panel("Rune")),
        };
    });

    private static WorldBossInformation Information(Box panel, Box box)
    {
        var paper = panel.Parchment(At.DownLeft(0, 330));
        var image = paper.Image(At.Top(10, 322, 277), null);
        var wave = paper.Add("Wave", At.Bottom(24, 150, 36), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        var stats = panel.Grid(At.TopRight(0, 140, 408, 132), 200, 42, 3);
        var skills = panel.Row(At.BottomRight(0, 0, 408, 102), 6, Align.MiddleLeft);
        panel.Text(At.TopRight(0, 288, 408, 24), Look.Quiet.At(15), "UI_WORLD_BOSS_SKILLS");
        return panel.With(new WorldBossInformation
        {
            BossImage = image,
            Wave = wave.Label(At.Fill(14, 0, 14, 2), Look.Flag.At(17)),
            LeftButton = paper.RoundButton(At.BottomLeft(24, 16, 52, 52), "icon/back"),
            RightButton = paper.RoundButton(At.BottomRight(24, 16, 52, 52), "icon/next"),
            BossName = panel.Label(At.TopRight(0, 0, 408, 48), Look.Place.At(36).To(Align.MiddleLeft)),
            Content = panel.Label(At.TopRight(0, 54, 408, 76), Look.Body.At(18).To(Align.TopLeft)),
            Stats = [.. new[] { ("heart", "HP"), ("strike", "ATK"), ("guard", "DEF"), ("fury", "CRI"), ("aim", "HIT"), ("speed", "SPD") }
                .Select(stat =>
                {
                    var line = stats.Add("Stat", At.Size(200, 42));
                    line.Image(At.Left(0, 38, 38), "icon/" + stat.Item1);
                    line.Text(At.Fill(48, 0, 0, 25), Look.Quiet.At(14), "STAT_TYPE_" + stat.Item2);
                    return line.Label(At.Fill(48, 15, 0, 0), Look.Value.At(21));
                })],
            Skill = () =>
            {
                var skill = skills.Add("Skill", At.Size(97, 100));
                var round = skill.Add("Round", At.Top(0, 62, 62), new Image { Sprite = Dye.Plum.Of("medallion") });
                return skill.With(new WorldBossInformation.SkillSign
                {
                    Button = round.With(new Button()), Icon = round.Image(At.Fill(11), null),
                    Name = skill.Label(At.Bottom(0, 97, 36), Look.Caption.At(13) with { Wraps = true }),
                });
            },
            Tooltip = box.Tooltip(),
        });
    }

    private static WorldBossReward Reward(Box panel)
    {
        var tabs = panel.SideTabs(At.TopLeft(-26, 20, 176, 160), string.Empty, string.Empty, string.Empty);
        foreach (var (tab, key) in tabs.Zip(["UI_WORLD_BOSS_FOR_SEASON", "UI_WORLD_BOSS_FOR_FIGHT", "UI_WORLD_BOSS_FOR_GRADE"]))
        {
            tab.Label.Says(key);
        }

        Box Part(string name) => panel.Add(name, At.Fill(176, 0, 0, 0));
        return panel.With(new WorldBossReward
        {
            CategoryToggles = tabs,
            SeasonView = Season(Part("Season")),
            Battle = Battle(Part("Battle")),
            Grade = Grade(Part("Grade")),
            EmptyContainer = panel.Nothing(At.Center(300, 150, 88), "icon/chest", "UI_WORLD_BOSS_NO_SEASON").Whole,
        });
    }

    private static WorldBossSeasonReward Season(Box part)
    {
        var all = part.Surface(At.TopLeft(0, 0, 290, 336), "ui/strip");
        var mine = part.Surface(At.TopRight(0, 0, 290, 336), "ui/strip");
        return part.With(new WorldBossSeasonReward
        {
            WorldBossTotalDamageText = Damage(all, "icon/boss", "UI_WORLD_BOSS_ALL_HEROES"),
            RewardItem = all.Rewards(At.Along(24, 80, 10, 10), 76, 10),
            UserTotalDamageText = Damage(mine, "icon/hero", "UI_WORLD_BOSS_YOUR_SHARE"),
            RewardItems = mine.Rewards(At.Along(24, 80, 10, 10), 76, 10),
            ClaimButton = part.TextButton(At.Bottom(0, 240, 62), "UI_WORLD_BOSS_CLAIM"),
            LoadingIndicator = part.Spinner(At.Bottom(9, 44, 44, 154)),
        });

        static Label Damage(Box strip, string icon, string key)
        {
            strip.Image(At.Top(22, 104, 104), icon);
            strip.Text(At.Across(132, 30, 16, 16), Look.Heading.At(20).To(Align.MiddleCenter), key);
            return strip.Label(At.Across(164, 36, 14, 14), Look.Value.At(25).To(Align.MiddleCenter));
        }
    }

    private static WorldBossBattleReward Battle(Box part)
    {
        part.Text(At.TopLeft(70, 0, 258, 28), Look.Heading.To(Align.MiddleCenter), "UI_WORLD_BOSS_EACH_FIGHT");
        part.Text(At.TopRight(0, 0, 258, 28), Look.Heading.To(Align.MiddleCenter), "UI_WORLD_BOSS_WHEN_DOWN");
        List<(Image Strip, CanvasGroup Whole)> rows = [];
        List<WorldBossBattleRewardItem> battle = [], kill = [];
        Image sign = null!;
        foreach (var (i, grade) in Grades.Prepend<string?>(null).Reverse().Index())
        {
            var row = part.Surface(At.Across(34 + (i * 64), 60), "ui/strip");
            rows.Add((row.SceneObject.Get<Image>()!, row.With(new CanvasGroup())));
            sign = row.Image(At.Left(8, 54, 54), grade);
            battle.Add(Prizes(row, At.Left(74, 250, 56)));
            kill.Add(Prizes(row, At.Right(4, 250, 56)));
        }

        return part.With(new WorldBossBattleReward { Rows = rows, Beast = sign, BattleRewardItems = battle, KillRewardItems = kill });
    }

    private static WorldBossBattleRewardItem Prizes(Box row, At at)
    {
        var prizes = row.Add("Prizes", at);
        return prizes.With(new WorldBossBattleRewardItem
        {
            RuneItem = Prize(prizes, 0, "icon/rune"), CrystalItem = Prize(prizes, 86, "icon/crystal"),
            MaterialItem = Prize(prizes, 172, Circle),
        });
    }

    private static LabelledPart Prize(Box row, float x, string icon)
    {
        var prize = row.Add("Prize", At.Left(x, 82, 32));
        prize.Image(At.Left(0, 32, 32), icon);
        return new(prize.SceneObject, prize.Label(At.Left(36, 46, 28), Look.Value.At(17)));
    }

    private static WorldBossGradeReward Grade(Box part)
    {
        var best = part.Row(At.TopLeft(6, 0, 400, 30), alignment: Align.MiddleLeft);
        best.Snug(Look.Quiet.At(16), 24).Says("UI_WORLD_BOSS_BEST");
        var road = part.ProgressBar(At.Across(108, 16, 8, 8));
        return part.With(new WorldBossGradeReward
        {
            MyBestRecordText = best.Snug(Look.Value.At(25), 30),
            Gauge = road,
            Items = [.. Grades.Select((grade, i) => Step(part, grade, i))],
            ClaimButton = part.TextButton(At.Bottom(0, 240, 62), "UI_WORLD_BOSS_CLAIM"),
            LoadingIndicator = part.Spinner(At.Bottom(9, 44, 44)),
        });
    }

    /// <summary>A grade on the road, and below it what it gives.</summary>
    private static WorldBossGradeRewardItem Step(Box part, string grade, int i)
    {
        var step = part.Add("Step", At.TopLeft(i * 119, 66, 112, 268));
        var shine = step.Image(At.Top(-36, 172, 172), "ui/rays/won");
        step.Image(At.Top(0, 100, 100), grade);
        var check = step.Image(At.TopRight(6, 66, 38, 38), "icon/check");
        var board = step.Surface(At.Along(0, 132), "ui/strip");
        return step.With(new WorldBossGradeRewardItem
        {
            Active = shine.SceneObject,
            Received = check.SceneObject,
            ScoreText = step.Label(At.Top(104, 112, 24), Look.Caption.At(15)),
            RuneCountText = Line(0, "icon/rune"),
            CrystalCountText = Line(1, "icon/crystal"),
            CircleCountText = Line(2, Circle),
        });

        Label Line(int row, string icon)
        {
            board.Image(At.TopLeft(14, 10 + (row * 38), 34, 34), icon);
            return board.Label(At.TopLeft(54, 12 + (row * 38), 52, 30), Look.Value.At(17));
        }
    }

    private static WorldBossRuneStoneInventory Runes(Box panel)
    {
        var view = panel.Scroll(At.Fill(), out var list, 10);
        return panel.With(new WorldBossRuneStoneInventory
        {
            Scroll = view,
            Cell = () =>
            {
                var row = list.Add("Boss", At.Size(Width - 52, 204));
                row.Surface(At.Fill(), "ui/strip");
                row.Text(At.Left(204, 170, 24, -32), Look.Quiet.At(16), "UI_RUNE_STONES");
                return row.With(new WorldBossRuneStoneInventory.BossRow
                {
                    Boss = row.Portrait(At.Left(24, 156, 156)),
                    Name = row.Label(At.Left(204, 170, 44), Look.Heading.At(29)),
                    Runes = row.Rewards(At.Right(26, 360, 112), 108, 14, Align.MiddleRight),
                    Nothing = row.Text(At.Right(24, 240, 40), Look.Quiet.At(18).To(Align.MiddleRight), "UI_WORLD_BOSS_NO_RUNES"),
                });
            },
        });
    }
}
