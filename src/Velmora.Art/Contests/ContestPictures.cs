namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Places, standards and signs of everything that is a contest, by name.</summary>
internal static class ContestPictures
{
    public static void Add()
    {
        Pictures.Add("place/arena", Picture.Recipe(Amphitheatre.Ring));
        Pictures.Add("place/arena/duel", Picture.Recipe(Amphitheatre.Duel));
        Pictures.Add("place/boss/210001", Picture.Recipe(BurntHollow.Draw));
        Pictures.Add("place/tower", Picture.Recipe(FloorTower.Sky));
        Pictures.Add("place/boss/210002", Picture.Recipe(StormSea.Draw));
        Pictures.Add("place/boss/210002/foothold", new(400, 110, StormSea.Islet) { Bleed = 10 });
        Beast("210001", FireWolf.Draw, 430, 382, .265f);
        Beast("210002", StormHeron.Draw, 404, 224, .4f);

        foreach (var awake in (bool[])[true, false])
        {
            Pictures.Add(
                awake ? "tower/awake" : "tower/asleep",
                new(FloorTower.Wide, FloorTower.High, c => FloorTower.Storey(c, awake)) { Bleed = 150 });
        }

        foreach (var (name, dye, sign) in ((string, Tone, Action<SKCanvas>)[])
            [
                ("rest", Tone.Moss, MenuIcons.Lantern), ("season", Tone.Wine, Icons.Crest),
                ("final", Tone.Of("d8a8f4", "8450c0", "3f226c", "ffd98a"), MenuIcons.Cup),
            ])
        {
            Pictures.Add($"standard/{name}", new(200, 280, c => Standards.Cloth(c, dye, sign)) { Bleed = 40 });
        }

        for (var place = 1; place <= 3; place++)
        {
            var own = place;
            Pictures.Add($"place/medal/{own}", new(100, 100, c => Standards.Place(c, own)) { Bleed = 8 });
        }

        foreach (var letter in "SABCD")
        {
            Pictures.Add($"grade/{letter}", new(200, 200, c => Standards.Grade(c, letter)) { Bleed = 30 });
        }

        Pictures.Add("contest/medal", new(100, 100, c => Tokens.Medal(c, Tone.Sap)) { Bleed = 4 });
        foreach (var (name, draw) in ((string, Action<SKCanvas>)[])
            [
                ("courage", Standards.Courage), ("clan", Standards.Clan), ("again", Standards.Again), ("wanted", Standards.Wanted),
                ("hoard", Standards.Hoard),
            ])
        {
            Pictures.Add($"contest/{name}", new(100, 100, c => c.At(50, 50, .86f, () => draw(c))) { Bleed = 8 });
        }
    }

    /// <summary>Adds the pictures of a great beast, and of its face in a round. x and y are the middle of the face.</summary>
    private static void Beast(string id, Action<SKCanvas> draw, float x, float y, float scale)
    {
        Pictures.Add($"boss/{id}", new(860, 740, draw) { Bleed = 60 });
        Pictures.Add($"boss/{id}/face", 100, 100, c =>
        {
            using var round = Shape.Circle(50, 50, 46);
            c.Inside(round, () =>
            {
                c.Wash(0, 100, Hue.Heather, Hue.Dusk);
                c.At(50 - (x * scale), 50 - (y * scale), scale, () => draw(c));
            });
            c.Stroke(round, Hue.Line, 4);
        });
    }
}
