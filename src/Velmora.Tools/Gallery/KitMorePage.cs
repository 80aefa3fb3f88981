namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>The pieces of the kit that screens add to boards, buttons and cells.</summary>
internal static class KitMorePage
{
    public static IEnumerable<Page> All => [new("kit-more", () => Stage.Draw(Build)), new("kit-lines", () => Stage.Draw(Lines))];

    private static void Build(Box page)
    {
        Costs(page);
        Signs(page);

        var side = page.SideTabs(Px.At(34, 474, 186, 226), "", "", "", "");
        side[0].Label.Text = "All";
        side[1].Label.Text = "Stage";
        side[2].Label.Text = "Craft";
        side[3].Label.Text = "Bounty";
        side[1].IsOn = true;
        page.Speech(Px.At(250, 560, 470, 136), "smith", "Old Smith", "Bring me six logs, and I will show you how a blade wakes.");
        page.Celebration(Px.At(842, 92, 350, 82), "Victory");
        page.Celebration(Px.At(880, 262, 270, 62), "Defeat", isWon: false);

        var stand = page.Pedestal(Px.At(480, 120, 260, 266));
        stand.Image(At.Center(1.9f, 0.48f), "fx/shadow");
        Scene.Place(HeroFigure.Create(new(10230000, 0) { Weapon = 10151000 }), stand.Rect);
    }

    /// <summary>What long lists are made of.</summary>
    private static void Lines(Box page)
    {
        var words = page.WordTabs(Px.At(30, 30, 380, 54), "", "", "");
        words[0].Label.Text = "Plain";
        words[1].Label.Text = "Fine";
        words[2].Label.Text = "Strange";
        page.Choices(Px.At(440, 30, 220, 54), "1", "10", "100");
        page.Medals(Px.At(690, 22, 300, 70), 58, 10, "icon/weapon", "icon/armor", "icon/ring", "icon/aura");
        foreach (var isFoe in (bool[])[false, true])
        {
            var fighter = page.FighterPlate(Px.At(isFoe ? 540 : 30, 120, 470, 130), isFoe);
            fighter.Name.Text = isFoe ? "Old Heartwood" : "Rowan";
            fighter.LifeText.Text = "8,420";
            fighter.Life.Value = 0.7f;
            fighter.Face.Show(isFoe ? "UI/Icons/Character/201006" : "UI/Icons/Profile/10230000", "24");
        }

        var facts = page.Parchment(Px.At(30, 290, 380, 140)).Stack(At.Fill(20, 14, 20, 10));
        foreach (var (name, value, stars) in ((string, string, int)[])[("Strike", "1,206", 0), ("Speed", "+146", 2), ("Aim", "+31", 1)])
        {
            var fact = facts.Fact(isMain: stars == 0);
            fact.Name.Text = name;
            fact.Value.Text = value;
            fact.Stars.Value = stars;
        }

        var growth = page.Panel(Px.At(30, 470, 380, 170)).Column(At.Fill(26, 26, 26, 16), 6);
        foreach (var (name, now, next) in ((string, string, string)[])[("Health", "8,420", "9,060"), ("Strike", "1,206", "1,340")])
        {
            var line = growth.Growth(At.Size(280, 32));
            line.Name.Text = name;
            line.Now.Text = now;
            line.Next.Text = next;
        }

        page.Steps(Px.At(440, 300, 400, 54));
        page.CountSlider(Px.At(440, 370, 400, 56), "icon/coin").Show(12, 40);
        for (var i = 0; i < 4; i++)
        {
            page.PlaceMark(Px.At(1030 + (i * 60), 180, 54, 54)).Place = i + 1;
        }

        page.Help(Px.At(1020, 338, 58, 58));
        page.RoundButton(Px.At(1090, 338, 58, 58), "icon/again");
        page.RoundButton(Px.At(1160, 338, 58, 58), "icon/lens");
        page.SpeechBubble(Px.At(1110, 520, 0, 0)).Say("Strike while it glows!");
        page.TicketCounter(Px.At(660, 560, 180, 36), "icon/pass").ShowOf(3, 5, "5h 02m");
        page.SignButton(Px.At(900, 560, 90, 100), "icon/arena", "Arena").Badge.Count = 3;
        page.SignButton(Px.At(1010, 560, 90, 100), "icon/boss", "Boss").Opens = "Stage 49";
        page.Strip(Px.At(660, 650, 220, 52), "A plain line").IsChosen = true;
        var stairs = page.Add("Stairs", Px.At(440, 470, 190, 200), new OnlyVerticalLayoutGroup { Spacing = 8 });
        for (var i = 0; i < 3; i++)
        {
            stairs.Cell(At.TopLeft(i * 54, 0, 52, 52)).Show("icon/coin", i + 1);
        }
    }

    private static void Costs(Box page)
    {
        (string Text, Action<CostButton> Say)[] all =
        [
            ("Forge", button => button.Ask(new Cost("icon/coin", 1200))),
            ("Forge", button => button.Ask(new Cost("icon/coin", 1200, IsEnough: false))),
            ("Wake", button => button.Ask(new Cost("icon/coin", 800), new Cost("icon/crystal", 45))),
            ("Forge", button => button.Wait("2h 14m")), ("Forge", button => button.Sleep()),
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
        page.Heading(Px.At(250, 424, 460, 28)).Label.Text = "Rewards";

        var locked = page.Add("Locked", Px.At(780, 360, 78, 78));
        locked.RoundButton(At.Fill(), "icon/arena");
        locked.LockCover("Stage 15", round: true);
        var strip = page.Surface(Px.At(890, 360, 180, 96), "ui/strip");
        strip.Label(At.Fill(16), Look.Heading, "Third craft");
        strip.LockCover("Stage 40");
        page.Nothing(Px.At(1090, 340, 160, 140), "icon/mail").Label.Text = "No letters yet";
        page.Rewards(Px.At(780, 470, 300, 70), 60)
            .Show(new Reward("icon/coin", 3, 1200), new Reward("icon/food", 2, 3), new Reward("icon/ring", 6));
    }
}
