namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

/// <summary>The pieces of the kit that screens add to boards, buttons and cells.</summary>
internal static class KitMorePage
{
    public static IEnumerable<Page> All => [new("kit-more", () => Stage.Draw(Build)), new("kit-lines", () => Stage.Draw(Lines))];

    public static void Build(Box page)
    {
        Costs(page);
        Signs(page);

        page.SideTabs(Px.At(34, 474, 186, 226), "All", "Stage", "Craft", "Bounty")[1].IsOn = true;
        page.Speech(Px.At(250, 560, 470, 136), "smith", "Old Smith", "Bring me six logs, and I will show you how a blade wakes.");
        page.Celebration(Px.At(842, 92, 350, 82), "Victory");
        page.Celebration(Px.At(880, 262, 270, 62), "Defeat", isWon: false);

        var track = page.Milestones(Px.At(780, 560, 460, 130), 62, (200, new("icon/food", 2, 5)), (500, new("icon/dust", 4, 20)), (1000, new("icon/aura", 9)));
        track.Show(620, 1);

        PlacePages.Hero(page.Pedestal(Px.At(480, 120, 260, 266)));
    }

    /// <summary>What long lists are made of.</summary>
    public static void Lines(Box page)
    {
        foreach (var (y, title, done, wanted, taken) in ((int, string, int, int, bool)[])[(30, "Win 30 fights", 30, 30, false), (126, "Forge something rare", 1, 5, false), (222, "Feed your pet", 3, 3, true)])
        {
            var task = page.Task(Px.At(30, y, 760, 86), "icon/battle");
            (task.Title.Text, task.Claim.Text) = (title, "Take");
            task.Rewards.Show(new Reward("icon/coin", 3, 120), new Reward("icon/dust", 5, 4));
            task.Show(done, wanted, taken);
        }

        for (var i = 0; i < 5; i++)
        {
            var line = page.Rank(Px.At(30, 330 + (i * 74), 560, 68));
            (line.Name.Text, line.Note.Text, line.Value.Text) = (i == 3 ? "Rowan" : $"Hero {i + 1}", i == 4 ? string.Empty : "Clan of Lanterns", $"{4820 - (i * 310)}");
            line.Face.Sprite = Assets.Load<Sprite>($"UI/Icons/Character/{201000 + i}");
            line.Show(i < 3 ? i + 1 : 120 + i, isOwn: i == 3);
        }

        var changes = page.Panel(Px.At(820, 40, 420, 250));
        changes.Banner("Stronger", width: 170);
        var column = changes.Column(At.Fill(24, 40, 24, 16), 6);
        column.Change(At.Size(322, 42), "icon/heart", "Health").Show(8420, 9060);
        column.Change(At.Size(322, 42), "icon/strike", "Strike").Show(1206, 1206);
        column.Change(At.Size(322, 42), "icon/speed", "Speed").Show(146, 131);
        changes.Close();

        page.Stepper(Px.At(660, 340, 330, 56)).Count.Text = "12";
        page.Help(Px.At(1020, 338, 58, 58));
        page.RoundButton(Px.At(1090, 338, 58, 58), "icon/again");
        page.RoundButton(Px.At(1160, 338, 58, 58), "icon/lens");
        var plate = page.HeroPlate(Px.At(660, 430, 300, 94));
        (plate.Name.Text, plate.Level.Text, plate.Experience.Value) = ("Rowan", "24", 0.6f);
        plate.Face.Sprite = Assets.Load<Sprite>("UI/Icons/Character/201002");
        page.SpeechBubble(Px.At(1110, 520, 0, 0)).Say("Strike while it glows!");
        page.TicketCounter(Px.At(660, 560, 180, 36), "icon/pass").ShowOf(3, 5, "5h 02m");
        page.SignButton(Px.At(900, 560, 90, 100), "icon/arena", "Arena").Badge.Count = 3;
        page.SignButton(Px.At(1010, 560, 90, 100), "icon/boss", "Boss").Opens = "Stage 49";
        page.Strip(Px.At(660, 650, 220, 52), "A plain line").IsChosen = true;
    }

    private static void Costs(Box page)
    {
        (string Text, Action<CostButton> Say)[] all =
        [
            ("Forge", button => button.Ask(new Cost("icon/coin", 1200))), ("Forge", button => button.Ask(new Cost("icon/coin", 1200, IsEnough: false))),
            ("Wake", button => button.Ask(new Cost("icon/coin", 800), new Cost("icon/crystal", 45))), ("Forge", button => button.Wait("2h 14m")), ("Forge", button => button.Sleep()),
        ];
        for (var i = 0; i < all.Length; i++)
        {
            var button = page.CostButton(Px.At(34, 30 + (i * 76), 330, 62), all[i].Text);
            all[i].Say(button);
        }
    }

    private static void Signs(Box page)
    {
        page.Timer(Px.At(390, 38, 120, 30), "2h 14m");
        page.Spinner(Px.At(400, 90, 50, 50));
        page.Stars(Px.At(384, 158, 110, 30)).Value = 2;
        page.Dots(Px.At(384, 204, 110, 20), 4).Page = 1;
        page.Check(Px.At(250, 480, 220, 44), "Skip the fight").IsOn = true;
        page.Check(Px.At(490, 480, 220, 44), "Sound");
        page.Heading(Px.At(250, 424, 460, 28), "Rewards");

        var locked = page.Add("Locked", Px.At(780, 360, 78, 78));
        locked.RoundButton(At.Fill(), "icon/arena");
        locked.LockCover("Stage 15", round: true);
        var strip = page.Surface(Px.At(890, 360, 180, 96), "ui/strip");
        strip.Label(At.Fill(16), Look.Heading, "Third craft");
        strip.LockCover("Stage 40");
        page.Nothing(Px.At(1090, 340, 160, 140), "icon/mail", "No letters yet");
        page.Rewards(Px.At(780, 470, 300, 70), 60).Show(new Reward("icon/coin", 3, 1200), new Reward("icon/food", 2, 3), new Reward("icon/ring", 6));
    }
}
