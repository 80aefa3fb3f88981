namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldBossDetail
{
    private const float Width = 820, Height = 540;

    private static readonly string[] Grades = ["grade/D", "grade/C", "grade/B", "grade/A", "grade/S"];

    [Template("UI/Prefabs/UI_WorldBossDetail")]
    private static SceneObject Create() => Kit.Popup("UI_WorldBossDetail", Width, Height, box =>
    {
        var tabs = box.Tabs(At.Top(22, 236, 66), "icon/boss", "icon/chest", "icon/spark");
        var badge = new Box(tabs[1].SceneObject).Badge(At.TopRight(2, 4));
        Box Panel(string name) => box.Add(name, At.Fill(26, 98, 26, 24));
        return new WorldBossDetail
        {
            categoryToggles = tabs,
            notification = badge,
            backButton = box.RoundButton(At.TopRight(-12, -12, 48, 48), "icon/cross"),
            information = Information(Panel("Information"), box),
            reward = Reward(Panel("Reward")),
            rune = Runes(Panel("Rune")),
        };
    });

    private static WorldBossInformation Information(Box panel, Box box)
    {
        var paper = panel.Parchment(At.DownLeft(0, 330));
        var image = paper.Image(null, At.Top(10, 322, 277));
        var wave = paper.Add("Wave", At.Bottom(24, 150, 36), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        var stats = panel.Grid(At.TopRight(0, 140, 408, 132), 200, 42, 3);
        var skills = panel.Row(At.BottomRight(0, 14, 408, 70), 12, Align.MiddleLeft);
        panel.Text(Look.Quiet.At(15), At.TopRight(0, 300, 408, 24), "UI_WORLD_BOSS_SKILLS");
        return panel.With(new WorldBossInformation
        {
            bossImage = image,
            wave = wave.Label(Look.Flag.At(17), At.Fill(14, 0, 14, 2)),
            leftButton = paper.RoundButton(At.BottomLeft(24, 16, 52, 52), "icon/back"),
            rightButton = paper.RoundButton(At.BottomRight(24, 16, 52, 52), "icon/next"),
            bossName = panel.Label(Look.Place.At(36).To(Align.MiddleLeft), At.TopRight(0, 0, 408, 48)),
            content = panel.Label(Look.Body.At(18).To(Align.TopLeft), At.TopRight(0, 54, 408, 76)),
            stats = [.. new[] { "heart", "strike", "guard", "fury", "aim", "speed" }.Select(icon =>
            {
                var line = stats.Add("Stat", At.Size(200, 40));
                line.Image("icon/" + icon, At.Left(0, 36, 36));
                return line.Label(Look.Value.At(21), At.Fill(48, 0, 0, 0));
            })],
            skill = () => skills.Add("Skill", At.Size(64, 64), new Image { Sprite = Dye.Plum.Of("medallion") }).With(new Button()),
            tooltip = box.Tooltip(),
        });
    }

    private static WorldBossReward Reward(Box panel)
    {
        var tabs = panel.SideTabs(At.TopLeft(-26, 20, 176, 160), " ", " ", " ");
        foreach (var (tab, key) in tabs.Zip(["UI_WORLD_BOSS_FOR_SEASON", "UI_WORLD_BOSS_FOR_FIGHT", "UI_WORLD_BOSS_FOR_GRADE"]))
        {
            tab.Label.Says(key);
        }

        Box Part(string name) => panel.Add(name, At.Fill(176, 0, 0, 0));
        return panel.With(new WorldBossReward
        {
            categoryToggles = tabs,
            season = Season(Part("Season")),
            battle = Battle(Part("Battle")),
            grade = Grade(Part("Grade")),
            emptyContainer = panel.Nothing(At.Center(300, 150, 88), "icon/chest").Says("UI_WORLD_BOSS_NO_SEASON").Transform.Parent!.SceneObject,
        });
    }

    private static WorldBossSeasonReward Season(Box part)
    {
        var (all, mine) = (part.Surface("ui/strip", At.TopLeft(0, 0, 290, 336)), part.Surface("ui/strip", At.TopRight(0, 0, 290, 336)));
        return part.With(new WorldBossSeasonReward
        {
            worldBossTotalDamageText = Damage(all, "icon/boss", "UI_WORLD_BOSS_ALL_HEROES"),
            rewardItem = all.Rewards(At.Along(24, 80, 10, 10), 76, 10),
            userTotalDamageText = Damage(mine, "icon/hero", "UI_WORLD_BOSS_YOUR_SHARE"),
            rewardItems = mine.Rewards(At.Along(24, 80, 10, 10), 76, 10),
            claimButton = part.TextButton("UI_WORLD_BOSS_CLAIM", At.Bottom(0, 240, 62)),
            loadingIndicator = part.Spinner(At.Bottom(9, 44, 44, 154)),
        });

        static Label Damage(Box strip, string icon, string key)
        {
            strip.Image(icon, At.Top(22, 104, 104));
            strip.Text(Look.Heading.At(20).To(Align.MiddleCenter), At.Across(132, 30, 16, 16), key);
            return strip.Label(Look.Value.At(25).To(Align.MiddleCenter), At.Across(164, 36, 14, 14));
        }
    }

    private static WorldBossBattleReward Battle(Box part)
    {
        part.Text(Look.Heading.To(Align.MiddleCenter), At.TopLeft(70, 0, 258, 28), "UI_WORLD_BOSS_EACH_FIGHT");
        part.Text(Look.Heading.To(Align.MiddleCenter), At.TopRight(0, 0, 258, 28), "UI_WORLD_BOSS_WHEN_DOWN");
        List<WorldBossBattleRewardItem> battle = [], kill = [];
        for (var i = 0; i < Grades.Length; i++)
        {
            var row = part.Surface("ui/strip", At.Across(34 + (i * 77), 70));
            row.Image(Grades[Grades.Length - 1 - i], At.Left(6, 62, 62));
            battle.Add(Prizes(row, At.Left(74, 250, 60)));
            kill.Add(Prizes(row, At.Right(4, 250, 60)));
        }

        return part.With(new WorldBossBattleReward { battleRewardItems = battle, killRewardItems = kill });
    }

    private static WorldBossBattleRewardItem Prizes(Box row, At at)
    {
        var prizes = row.Add("Prizes", at);
        return prizes.With(new WorldBossBattleRewardItem { runeItem = Prize(prizes, 0, "icon/spark"), crystalItem = Prize(prizes, 86, "icon/crystal"), materialItem = Prize(prizes, 172, "icon/aura") });
    }

    private static Label Prize(Box row, float x, string icon)
    {
        row.Image(icon, At.Left(x, 32, 32));
        return row.Label(Look.Value.At(17), At.Left(x + 36, 46, 28));
    }

    private static WorldBossGradeReward Grade(Box part)
    {
        part.Text(Look.Quiet.At(16), At.TopLeft(6, 2, 200, 24), "UI_WORLD_BOSS_BEST");
        var road = part.ProgressBar(At.Across(108, 16, 8, 8));
        return part.With(new WorldBossGradeReward
        {
            myBestRecordText = part.Label(Look.Value.At(25), At.TopLeft(56, 0, 300, 30)),
            gauge = road,
            items = [.. Grades.Select((grade, i) => Step(part, grade, i))],
            claimButton = part.TextButton("UI_WORLD_BOSS_CLAIM", At.Bottom(0, 240, 62)),
            loadingIndicator = part.Spinner(At.Bottom(9, 44, 44, 154)),
        });
    }

    /// <summary>A grade on the road, and below it what it gives.</summary>
    private static WorldBossGradeRewardItem Step(Box part, string grade, int i)
    {
        var step = part.Add("Step", At.TopLeft(i * 119, 66, 112, 268));
        var shine = step.Image("ui/rays/won", At.Top(-36, 172, 172));
        step.Image(grade, At.Top(0, 100, 100));
        var check = step.Image("icon/check", At.TopRight(6, 66, 38, 38));
        var board = step.Surface("ui/strip", At.Along(0, 132));
        return step.With(new WorldBossGradeRewardItem
        {
            active = shine.SceneObject,
            received = check.SceneObject,
            scoreText = step.Label(Look.Caption.At(15), At.Top(104, 112, 24)),
            runeCountText = Line(0, "icon/spark"),
            crystalCountText = Line(1, "icon/crystal"),
            circleCountText = Line(2, "icon/aura"),
        });

        Label Line(int row, string icon)
        {
            board.Image(icon, At.TopLeft(14, 10 + (row * 38), 34, 34));
            return board.Label(Look.Value.At(17), At.TopLeft(54, 12 + (row * 38), 52, 30));
        }
    }

    private static WorldBossRuneStoneInventory Runes(Box panel)
    {
        var view = panel.Scroll(At.Fill(), out var list, 10);
        return panel.With(new WorldBossRuneStoneInventory
        {
            scroll = view,
            cell = () =>
            {
                var row = list.Add("Boss", At.Size(Width - 52, 128));
                row.Surface("ui/strip", At.Fill());
                var face = row.Portrait(At.Left(18, 96, 96));
                return (face, row.Label(Look.Heading.At(25), At.Left(134, 240, 40)), row.Rewards(At.Right(24, 380, 88), 84, 14, Align.MiddleRight));
            },
        });
    }
}
