namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.TableData;
using Velmora.UI;

/// <summary>The places with sample pieces of the interface on them, as screens show them.</summary>
internal static class PlacePages
{
    public static IEnumerable<Page> All =>
    [
        new("place-lobby", () => Stage.Draw(Lobby, ground: "place/lobby")),
        .. Enumerable.Range(1, 9).Select(world => new Page($"place-map-{world}", () => Stage.Draw(page => Map(page, world)))),
    ];

    /// <summary>The player's own hero, standing on the middle of the lower edge.</summary>
    public static void Hero(Box box, float x, float y, float size)
    {
        var place = box.Add("Hero", Px.At(x, y, 0, 0));
        place.Rect.LocalScale = new(size, size, 1);
        Hero(place);
    }

    /// <summary>The same on a place that has its own measure.</summary>
    public static void Hero(Box place)
    {
        SampleTables.Tell();
        place.Image(At.Center(1.9f, 0.48f), "fx/shadow");
        Scene.Place(HeroFigure.Create(new(10230000, 0) { Weapon = 10151000 }), place.Rect);
    }

    private static void Lobby(Box page)
    {
        LobbyMenu.Villagers(page);
        page.Fireflies();
        Hero(page, 644, 592, 118);
        page.Add("Front", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>("place/lobby/front"), TakesHits = false });

        var energy = page.LifeBar(Px.At(372, 26, 214, 38), Dye.Amber, "icon/sap");
        energy.Label!.Text = "86 / 120";
        energy.Value = 0.72f;
        page.Counter(Px.At(740, 26, 168, 38), "icon/coin").Amount = 12480;
        page.Counter(Px.At(928, 26, 140, 38), "icon/crystal").Amount = 356;
        new Box(page.RoundButton(Px.At(1115, 17, 58, 58), "icon/mail").SceneObject).Badge(At.TopRight(-6, -6)).Count = 2;
        page.RoundButton(Px.At(1193, 17, 58, 58), "icon/menu");

        page.Portrait(Px.At(20, 22, 94, 94), "UI/Icons/Profile/10230000");
        page.Add("Level", Px.At(80, 78, 40, 42), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false })
            .Label(At.Fill(0, 0, 0, 2), Look.Badge.At(15), "24");
        page.Label(Px.At(124, 24, 170, 36), Look.Title.At(24).To(Align.MiddleLeft), "Rowan");
        page.Bar(Px.At(122, 66, 172, 17), Dye.Leaf).Value = 0.64f;

        var step = page.Board(Px.At(22, 136, 312, 124)).Parchment(At.Fill(10));
        step.Portrait(At.Left(8, 60, 60), "UI/Icons/Character/201000");
        step.Label(At.Across(10, 18, 76, 10), Look.PaperQuiet, "Next step");
        step.Label(At.Across(28, 26, 76, 10), Look.PaperTitle, "Win stage 12");
        step.Bar(At.TopLeft(76, 60, 86, 15), Dye.Leaf);
        step.Label(At.TopLeft(170, 57, 40, 20), Look.PaperQuiet, "0 / 1");
        step.Image(At.TopLeft(208, 55, 23, 23), "icon/crystal");
        step.Label(At.TopLeft(234, 55, 36, 24), Look.PaperValue.At(15), "20");

        var x = 34;
        foreach (var (name, icon, badge) in ((string, string, int)[])
            [
                ("Hero", "icon/hero", 0), ("Bag", "icon/bag", 5), ("Workshop", "icon/workshop", 0), ("Summon", "icon/summon", -1),
                ("Quests", "icon/quests", 3), ("Arena", "icon/arena", 0),
            ])
        {
            var place = page.Add(name, Px.At(x, 602, 80, 110));
            place.RoundButton(At.Top(0, 71, 71), icon);
            place.Label(At.Along(-3, 24, -16, -16), Look.Caption, name);
            var seal = place.Badge(At.TopRight(-6, -3));
            seal.Count = badge;
            if (badge < 0)
            {
                seal.Show();
            }

            x += 110;
        }

        var battle = page.MainButton(Px.At(948, 586, 308, 120), "Battle", "icon/battle", 38);
        battle.Icon!.Rect.SizeDelta = new(86, 86);
        battle.Label!.Margins = new(88, 0, 0, 20);
        new Box(battle.SceneObject.Find("Face")!).Label(At.Along(12, 22, 98, 10), Look.OnAmber.At(16), "Stage 12");
    }

    private static void Map(Box page, int world)
    {
        const int won = 11;
        page.Image(At.Center(1137.8f, 640), $"map/sky/{world}");
        var land = page.Land(At.Center(1137.8f, 640), world, 1);
        land.Stones = won + 1;
        Box map = new(land.SceneObject);
        foreach (var i in Enumerable.Range(0, WakingLand.StoneCount).OrderByDescending(i => land.PlaceOf(i).Y))
        {
            var place = land.PlaceOf(i);
            var (kind, look) = i == WakingLand.StoneCount - 1 ? ("sleeper", Look.Flag)
                : i < won ? ("won", Look.PaperValue.At(19))
                : i == won ? ("next", Look.Flag)
                : ("asleep", Look.OnSleep.At(17));
            var stone = map.Add(
                $"Stone{i + 1}", At.Center(88.9f, 88.9f, place.X, place.Y),
                new Image { Sprite = Assets.Load<Sprite>("map/stone/" + kind) });
            if (kind is "next" or "sleeper")
            {
                var flag = stone.Add(
                    "Flag", At.Bottom(kind == "next" ? -2 : -17, kind == "next" ? 96 : 62, 29),
                    new Image { Sprite = (kind == "next" ? Dye.Ember : Dye.Heather).Of("flag") });
                flag.Label(At.Fill(12, 0, 12, 2), Look.Flag, kind == "next" ? $"Stage {i + 1}" : $"{i + 1}");
                if (kind == "next")
                {
                    Hero(stone, 50, 46, 48);
                }
                else
                {
                    stone.Portrait(At.Center(102, 102, 0, 37), $"UI/Icons/Character/{200_007 + (world * 1000)}");
                    stone.Image(At.Bottom(0, 34, 34, 48), "ui/lock");
                }
            }
            else
            {
                stone.Label(At.Fill(0, 0, 0, 2), look.To(Align.MiddleCenter), $"{i + 1}");
                if (i > won)
                {
                    stone.Image(At.Bottom(18, 28, 28, 18), "ui/lock");
                }

                for (var star = -1; star <= 1 && i < won; star++)
                {
                    stone.Image(
                        At.Bottom(star == 0 ? 6 : 11, star == 0 ? 20 : 16, star == 0 ? 20 : 16, star * 17),
                        star + 1 < 3 - (i % 3 == 2 ? 1 : 0) ? "icon/star" : "icon/star/empty");
                }
            }
        }

        for (var i = 0; i < 9; i++)
        {
            var open = i + 1 == world;
            page.Add("Tab", Px.At(122 + i * 107 - (open ? 10 : 0), 13, open ? 108 : 88, open ? 126 : 96), new Image
            {
                Sprite = Assets.Load<Sprite>($"map/tab/{i + 1}"), Colour = open || i == 0 ? Colour.White : new(0.66f, 0.58f, 0.78f),
            });
            if (i > 0 && !open)
            {
                page.Image(Px.At(176 + i * 107, 72, 34, 34), "ui/lock");
            }
        }

        page.Surface(Px.At(96, 4, 996, 18), "ui/rod");
        page.RoundButton(Px.At(14, 16, 60, 60), "icon/back");
        page.Counter(Px.At(1120, 28, 140, 36), "icon/star").Label.Text = "28 / 60";
        page.Label(Px.At(36, 630, 300, 26), Look.Caption.To(Align.MiddleLeft), $"Land {world}");
        page.Label(Px.At(34, 652, 420, 50), Look.Place.At(34).To(Align.MiddleLeft), SampleTables.All.Get<WorldSheet>()[world].Name);
    }
}
