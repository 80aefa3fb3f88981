namespace Velmora.Art;

using System.Globalization;
using SkiaSharp;
using Velmora.Engine;

/// <summary>The places of the game by name.</summary>
internal static class PlacePictures
{
    private const int Worlds = 9, Pages = 3;

    /// <summary>Which of the hanging lands belongs to a world.</summary>
    public static readonly int[] Hanging = [0, 1, 2, 6, 3, 5, 4, 7, 8];

    private static readonly SKColor[] Cloth =
    [
        new(0xff5f9a64), new(0xffc99a4a), new(0xff5f74b8), new(0xffa87a6a), new(0xffb0504a), new(0xff7f94cc), new(0xff3f88b0),
        new(0xff6a5fa0), new(0xffc98a3a),
    ];

    public static void Add()
    {
        Pictures.Add("place/title", Picture.Recipe(GreatTree.Title));
        Pictures.Add("place/tree", Picture.Recipe(GreatTree.Draw));
        Pictures.Add("place/tree/winter", Picture.Recipe(GreatTree.Winter));
        Pictures.Add("place/tree/festival", Picture.Recipe(GreatTree.Festival));
        Pictures.Add("place/tree/door", Picture.Recipe(GreatTree.Door));
        Pictures.Add("place/nest", Picture.Recipe(Hollows.Nest));
        Pictures.Add("place/cradle", Picture.Recipe(Hollows.Cradle));
        Pictures.Add("logo", new(Logo.Width(108), 150, c => Logo.Draw(c, Logo.Width(108) / 2, 20, 108)) { Bleed = 60 });
        Pictures.Add("place/lobby", Picture.Recipe(Clearing.Draw));
        Pictures.Add("place/lobby/front", Picture.Recipe(Clearing.Foreground));
        Pictures.Add("place/wardrobe", Picture.Recipe(Hollows.Wardrobe));
        Pictures.Add("place/forge", Picture.Recipe(Hollows.Forge));
        for (var world = 1; world <= Worlds; world++)
        {
            var own = world;
            for (var page = 1; page <= Pages; page++)
            {
                var at = page;
                Pictures.Add(Map(own, at), Picture.Recipe(c => LandMap.Draw(c, own, at, awake: true)));
                Pictures.Add(Map(own, at) + "/asleep", Picture.Recipe(c => LandMap.Draw(c, own, at, awake: false)));
            }

            for (var stones = 0; stones <= LandMap.StoneCount; stones++)
            {
                var won = stones;
                Pictures.Add(Vein(own, won), new(Picture.Width, Picture.Height, c => LandMap.Vein(c, own, won)) { MaxScale = 1 });
                Pictures.Add(Wake(own, won), new(Picture.Width, Picture.Height, c => LandMap.Mask(c, own, won)) { MaxScale = .25f });
            }

            Pictures.Add($"map/tab/{own}", new(new Sides(10, 6, 10, 18), (c, r) => Tab(c, r, own)));
            Pictures.Add($"land/{own}", new(220, 260, c => HangingLand.Draw(c, Hanging[own - 1], 110, 130, 190, Light, 0, true)));
        }

        Pictures.Add("map/stone/won", new(100, 100, MapStones.Won));
        Pictures.Add("map/stone/asleep", new(100, 100, MapStones.Asleep));
        Pictures.Add("map/stone/next", new(100, 100, MapStones.Next) { Bleed = new(110, 260, 110, 100) });
        Pictures.Add("map/stone/sleeper", new(100, 100, MapStones.Sleeper) { Bleed = new(110, 110, 110, 110) });
    }

    /// <summary>One page of a world on the map.</summary>
    public static string Map(int world, int page) =>
        string.Create(CultureInfo.InvariantCulture, $"UI/Textures/00_WorldMap/battle_UI_BG_{world:00}_{page:00}");

    /// <summary>The sap in the road of a world's pages, through so many stones.</summary>
    public static string Vein(int world, int stones) => string.Create(CultureInfo.InvariantCulture, $"map/vein/{world}/{stones}");

    /// <summary>Where a world's pages are awake when so many stones are won.</summary>
    public static string Wake(int world, int stones) => string.Create(CultureInfo.InvariantCulture, $"map/wake/{world}/{stones}");

    public static Lighting Light => new() { Air = new(0xff6f4f8e), Rim = new(0xffffa06a), RimPower = .55f };

    /// <summary>A cloth in the colour of its land with the land itself on it.</summary>
    private static void Tab(SKCanvas c, SKRect r, int world)
    {
        var t = Tone.Of(Cloth[world - 1]);
        using var cloth = Shape.Cut(
            $"{r.Left},{r.Top}! {r.Right},{r.Top}! {r.Right + 1},{r.Bottom - 16}! {r.MidX},{r.Bottom}! {r.Left - 1},{r.Bottom - 16}!");
        c.Drop(cloth, 0, 4, 5);
        c.Body(cloth, t, 6, 3, () =>
        {
            c.Stroke($"{r.Left - 2},{r.Bottom - 23}! {r.MidX},{r.Bottom - 8}! {r.Right + 2},{r.Bottom - 23}!", Hue.Amber, 3.2f);
            for (var i = 1; i < 4; i++)
            {
                c.Stroke($"{r.Left + r.Width * i / 4},{r.Top} {r.Left + r.Width * i / 4 + 3},{r.Bottom}", t.Shade.Fade(.35f), 7, 3);
            }
        });
        HangingLand.Draw(c, Hanging[world - 1], r.MidX, r.Top + r.Height * .44f, r.Width * .74f, Light, 0, true);
    }
}
