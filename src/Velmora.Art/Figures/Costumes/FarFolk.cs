namespace Velmora.Art;

using SkiaSharp;

/// <summary>Costumes from the edge of the world, and of those of whom only stories are left.</summary>
internal static class FarFolk
{
    private static readonly Tone
        Fur = Tone.Of("eef2fa", .4f, .6f), Ice = Tone.Of("9fd8ff", .7f, .7f), Horn = Tone.Of("d8c4a0"), Sea = Tone.Of("2f5f86"),
        Mist = Tone.Of("c8dcea", .5f, .55f), Mourning = Tone.Of("4b3f66"), Pelt = Tone.Of("4a4466", .4f), Ember = Tone.Of("ff7f3a", .6f),
        Plume = Tone.Of("7fa6e6", .55f), Bolt = Tone.Of("ffe66a", .6f), Bark = Tone.Of("8a5f48"), Heart = Tone.Of("ffbe4a", .7f);

    /// <summary>Furs, horns and a lance of ice. The goat is not included.</summary>
    public static Guise FrostRider() => new(
        new(0, 1) { Ears = Guise.Hidden, Tail = Guise.Hidden, Hair = 4 }, new(1, 2, 1) { Cloth = Tone.Of("5a7fb0"), Trim = Fur },
        ("cape", f => Shag(f, Fur, -12, 0, 1.1f)),
        ("chest", f => f.Part(
            "-34,-52 -22,-70! -8,-64 4,-74! 16,-64 30,-68! 36,-50! 32,-36 22,-26! 10,-34 0,-22! -12,-34 -26,-26! -28,-38", Fur, 8)),
        ("shin_L", Boot), ("shin_R", Boot),
        ("fringe", f =>
        {
            foreach (var (x, side) in ((float, float)[])[(-34, -1), (38, 1)])
            {
                f.Limb(
                    $"{x},-20,20 {x + (side * 26)},-40,18 {x + (side * 44)},-20,14 {x + (side * 36)},6,10 {x + (side * 20)},4,4",
                    Horn, 6, c =>
                    {
                        c.Stroke($"{x + (side * 10)},-44 {x + (side * 14)},-24", Horn.Shade.Fade(.8f), 2.4f);
                        c.Stroke($"{x + (side * 30)},-44 {x + (side * 26)},-26", Horn.Shade.Fade(.8f), 2.4f);
                    });
            }

            f.Part("-48,4! -46,-32 -20,-54 20,-54 46,-34 50,4! 0,-8", Tone.Of("5a7fb0"), 8);
            f.Part(
                "-58,10 -52,-8 -36,-6 -26,-18 -10,-10 4,-20 20,-10 36,-16 48,-4 62,2 60,18 44,14 30,20 14,10 0,14 -14,8 -28,18 -42,12",
                Fur, 6);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 50, 66, 9);
            f.Part("0,-176! 13,-110 11,-50! 20,-44! 0,-36 -20,-44! -11,-50! -13,-110", Ice, 8, c =>
            {
                c.Stroke("-3,-150 -5,-60", SKColors.White, 4);
                c.Stroke("5,-120 6,-58", Ice.Shade, 2.4f);
            });
        }));

    /// <summary>The hat of a captain, the anchor of his ship, and no ship.</summary>
    public static Guise MistSailor() => new(
        new(0, 5) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(1, 2, 0) { Cloth = Sea, Trim = Tone.Brass },
        ("cape", f =>
        {
            f.Part("-14,-10 16,-8 26,40 28,88! 0,80 -18,94! -44,84! -42,40 -26,6", Sea, 9);
            foreach (var (x, y, r) in ((float, float, float)[])[(-66, 92, 16), (-40, 98, 20), (-12, 102, 20), (18, 99, 19), (40, 94, 14)])
            {
                f.Part(Shape.Pebble(x, y, r, r * .66f, 5, .08f), Mist, 5);
            }
        }),
        ("chest", f =>
        {
            f.Part("-30,-58! -20,-80! 0,-62 20,-80! 32,-58! 6,-40", Sea, 6, c => c.Stroke("-20,-76 2,-56 24,-76", Tone.Brass.Base, 3.4f));
            f.Mark(
                c =>
                {
                    foreach (var (x, y) in ((float, float)[])[(-8, -34), (12, -34), (-8, -22), (12, -22)])
                    {
                        c.Dot(x, y, 3.6f, Tone.Brass.Base);
                    }
                }, new(-14, -40, 18, -16));
        }),
        ("fringe", f =>
        {
            f.Part("-84,4! -66,-34 -30,-50 6,-72 44,-50 78,-34 92,4! 50,-8 4,-2 -44,-8", Sea, 10, c =>
            {
                c.Stroke("-82,0 -64,-30 -30,-46 6,-66 44,-46 76,-30 90,0", Tone.Brass.Base, 5);
                c.Dot(6, -32, 10, Hue.Cream);
                c.Stroke("6,-40 6,-24", Sea.Shade, 3);
                c.Stroke("-1,-30 6,-24 13,-30", Sea.Shade, 3);
            });
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Iron, 96, 24, 13);
            f.Part(
                "-58,-72! -50,-94! -34,-82! -40,-82 -22,-106 0,-112 22,-106 40,-82 34,-82! 50,-94! 58,-72! 34,-68! 40,-74 24,-88 "
                    + "0,-92 -24,-88 -40,-74 -34,-68!",
                Tone.Iron, 5);
            f.Part(Shape.Ring(0, 34, 14, 14, .5f), Tone.Iron, 4);
            f.Part("-26,-4! 26,-4! 26,6! -26,6!", Tone.Iron, 3);
        }));

    /// <summary>Black from hat to hem, but for the roses.</summary>
    public static Guise GraveGardener() => new(
        new(0, 2) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(4, 0, 1) { Cloth = Mourning, Trim = Tone.Rose },
        ("cape", f =>
        {
            f.Limb("-6,-6,7 -34,-24,7 -56,-58,6 -52,-90,4", Creature.DarkMoss, 3);
            f.Limb("-8,10,7 -44,10,7 -78,-10,5", Creature.DarkMoss, 3);
            f.Leaf(-40, -30, -70, .9f);
            f.Leaf(-56, 4, 200, .9f);
            f.Leaf(-56, -66, 60, .8f);
            f.Rose(-52, -92, 15, Tone.Rose);
            f.Rose(-82, -12, 14, Tone.Rose);
            f.Rose(-30, -28, 10, Tone.Of("ffb0c0"));
        }),
        ("skirt", f => f.Part("-22,-10! 22,-10! 34,24 46,58! 22,52 8,64! -8,52 -24,64! -46,56! -34,22", Mourning, 10, c =>
        {
            c.Stroke("-42,48 -24,54 -8,42 8,54 22,42 42,50", Tone.Rose.Base, 3.4f);
            c.Stroke("-10,0 -16,44", Mourning.Shade.Fade(.8f), 2.6f);
        })),
        ("fringe", f =>
        {
            f.Part("-34,-8 -30,-40 0,-52 34,-42 42,-8", Mourning, 8);
            f.Part("-92,0! -66,-20 0,-24 60,-20 98,6! 70,14 40,2 0,-2 -40,2 -66,12", Mourning, 7);
            f.Leaf(-44, -16, -60, .9f);
            f.Rose(-30, -22, 15, Tone.Rose);
            f.Rose(-6, -30, 12, Tone.Of("ffb0c0"));
            f.Rose(14, -26, 9, Tone.Rose);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 92, 56, 8);
            f.Part("-14,52! 14,52! 12,64! -12,64!", Tone.Wood, 3);
            f.Part("-20,-88! 20,-88! 22,-118 0,-148! -22,-118", Tone.Steel, 6, c => c.Stroke("0,-92 0,-132", Tone.Steel.Shade, 3));
            f.Rose(5, -40, 8, Tone.Rose);
            f.Leaf(2, -52, -40, .6f);
        }));

    /// <summary>A shadow with teeth; what burns on its back never quite goes out.</summary>
    public static Guise WolfOfTheLastFire() => new(
        new(0, 0) { Hair = Guise.Hidden, Ears = Guise.Hidden, Tail = Guise.Hidden, Eyes = 7 }, new(1, 1, 2) { Cloth = Pelt, Trim = Ember },
        ("tail", f =>
        {
            f.Limb("4,-4,18 -30,12,34 -64,0,44 -88,-34,36 -92,-66,8", Pelt, 9);
            f.Part(
                "-62,-24 -78,-50! -82,-34 -100,-60! -102,-84! -92,-78 -88,-108! -72,-78 -62,-84! -58,-54", Ember, 7,
                c => c.Spot("-74,-50 -84,-74 -76,-66 -68,-60", Hue.Sap, 2));
            f.Shine(-84, -70, 70, Hue.Ember, .7f);
        }),
        ("cape", f =>
        {
            Shag(f, Pelt, -14, 2, 1.2f);
            f.Part(
                "-40,-4 -62,-22! -50,-24 -60,-52! -40,-40 -36,-66! -20,-38 -6,-46! -4,-16", Ember, 7,
                c => c.Spot("-34,-14 -42,-32 -30,-28 -24,-38 -16,-18", Hue.Sap, 2));
        }),
        ("hair_back", f => f.HoodBack(Pelt)),
        ("fringe", f =>
        {
            foreach (var (cut, inner) in ((string, string)[])
                [("-46,-14 -56,-62! -14,-42", "-42,-22 -50,-50! -24,-36"), ("16,-42 46,-70! 52,-22", "26,-38 44,-58! 46,-28")])
            {
                f.Part(cut, Pelt, 6, c => c.Spot(inner, Ember.Base.Fade(.8f)));
            }

            f.Hood(Pelt, c => c.Stroke("-46,50 -46,10 -20,-26", Pelt.Light.Fade(.6f), 6, 1.5f));
            f.Part("0,-26 30,-34 62,-24 84,-6! 82,8! 56,10 28,2 2,4", Pelt, 7, c =>
            {
                c.Dot(79, -4, 6, Hue.Line);
                c.Stroke("34,-20 44,-24 52,-18", Ember.Base, 5);
            });
            foreach (var x in (float[])[30, 44, 58, 70])
            {
                f.Part($"{x - 5},3! {x + 5},4! {x},17!", Horn, 2);
            }
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Iron, 20, 24, 12);
            f.Part(
                "-10,-16! 14,-16! 34,-60 26,-116 -6,-150! 6,-104 -2,-56", Ember, 8,
                c => c.Spot("2,-20! 14,-22 22,-60 14,-112 8,-60", Hue.Sap, 2));
            f.Shine(10, -80, 70, Hue.Ember, .6f);
        }));

    /// <summary>Long feathers, long beak, long memory. It carries a bolt.</summary>
    public static Guise HeronOfTheLastStorm() => new(
        new(0, 2) { Hair = Guise.Hidden, Ears = Guise.Hidden, Tail = Guise.Hidden, Eyes = 9 }, new(1, 2, 1) { Cloth = Plume, Trim = Bolt },
        ("cape", f =>
        {
            foreach (var (turn, size, tone) in ((float, float, Tone)[])
                [(-128, 1.2f, Plume.Dim(.2f)), (-108, 1.45f, Plume), (-88, 1.6f, Fur), (-66, 1.5f, Plume), (-44, 1.25f, Fur)])
            {
                f.At(-6, 6, turn, () =>
                    f.Part("0,6! -13,-20 -11,-56 0,-84! 12,-56 13,-20", tone, 5, c => c.Stroke("0,0 0,-68", tone.Shade, 2.2f)), size, size);
            }
        }),
        ("hair_back", f => f.HoodBack(Fur)),
        ("fringe", f =>
        {
            f.Limb("-24,-32,10 -66,-48,9 -104,-36,6 -124,-10,3", Plume, 3);
            f.Limb("-28,-24,9 -70,-26,8 -100,-6,3", Plume.Dim(.2f), 3);
            f.Hood(Fur, c => c.Stroke("-44,-18 -10,-40 30,-30", Plume.Base, 13));
            f.Part("32,-34 78,-32 136,-14! 80,-8 44,2 28,-10", Bolt, 6, c => c.Stroke("42,-16 116,-15", Bolt.Shade, 2.6f));
            f.Part(Shape.Circle(22, -24, 9), Bolt, 3, c => c.Dot(24, -24, 4.6f, Hue.Line));
        }),
        ("weapon", f =>
        {
            f.Shine(0, -90, 90, Hue.Sky, .7f);
            f.Part(
                "-7,40! 9,-20! -7,-18! 12,-78! -6,-74! 16,-162! 18,-92! 30,-96! 14,-34! 28,-38!", Bolt, 6,
                c => c.Stroke("2,10 12,-34 4,-36 16,-86 10,-86 15,-140", SKColors.White, 3));
        }));

    /// <summary>It beats, if one waits long enough.</summary>
    public static Guise HeartOfTheTree() => new(
        new(0, 4) { Ears = 1, Tail = Guise.Hidden, Hair = 1, Eyes = 12 }, new(6, 4, 3) { Cloth = Tone.Leaf, Trim = Heart },
        ("cape", f =>
        {
            foreach (var (x, y, turn, size) in ((float, float, float, float)[])
                [
                    (-20, 70, 200, 2), (14, 74, 172, 2), (-44, 40, 236, 1.9f), (-14, 44, 196, 1.9f),
                    (-56, 4, 264, 1.7f), (-24, 10, 220, 1.6f),
                ])
            {
                f.Leaf(x, y, turn, size, Tone.Of(Hue.Leaf.Mix(Hue.Amber, y / 130)));
            }
        }),
        ("skirt", f =>
        {
            foreach (var (x, turn) in ((float, float)[])[(-24, 20), (24, -20), (-10, 6), (12, -8)])
            {
                f.At(x * .7f, -6, turn, () => f.Limb("0,0,19 2,30,15 -4,52,9 2,68,3", Bark, 5, c => c.Stroke("0,6 2,40", Heart.Base, 3)));
            }
        }),
        ("chest", f =>
        {
            f.Shine(2, -36, 84, Hue.Amber, 1);
            f.Part(
                "2,-18! -16,-34 -14,-50 -2,-52 2,-44 8,-52 20,-50 20,-34", Heart, 6,
                c => c.Dot(-4, -42, 4, 5, SKColors.White.Fade(.9f), 1));
        }),
        ("fringe", f =>
        {
            foreach (var (trunk, twig, side) in ((string, string, float)[])
                [
                    ("-24,-14,15 -46,-50,12 -44,-88,9 -60,-118,4", "-46,-62,9 -76,-78,7 -90,-104,3", -1),
                    ("30,-14,14 50,-50,11 50,-86,9 68,-112,4", "50,-60,9 80,-70,7 98,-94,3", 1),
                ])
            {
                f.Limb(twig, Bark, 4);
                f.Limb(trunk, Bark, 5);
                f.Leaf(side * 62 + 4, -112, side * 24, .9f);
                f.Leaf(side * 92 + 4, -98, side * 50, .9f);
                f.Leaf(side * 46 + 4, -88, side * -30, .8f);
                f.Part(Shape.Circle(side * 78 + 4, -64, 7), Heart, 3);
                f.Shine(side * 78 + 4, -64, 34, Hue.Amber, .9f);
            }

            f.Part("-50,6! -26,-12 4,-20 34,-12 56,4! 52,14! 30,0 4,-8 -24,0 -46,16!", Bark, 4, c => c.Dot(6, -10, 5, Heart.Base));
        }),
        ("weapon", f =>
        {
            f.Limb("0,60,8 -4,20,10 3,-20,10 -2,-60,11 6,-96,9", Bark, 4);
            f.Limb("0,-70,8 -24,-92,8 -22,-120,7 4,-132,6 24,-118,5 20,-104,3", Bark, 4);
            f.Part("2,-122! 14,-106 8,-92 -2,-92 -10,-104", Heart, 4, c => c.Dot(0, -104, 3, 5, SKColors.White));
            f.Shine(2, -106, 60, Hue.Amber, 1);
            f.Leaf(4, -60, 60, .8f);
            f.Leaf(-2, -30, -60, .7f);
        }));

    private static void Boot(Figure f) => f.Part("-16,-4 -6,-10 6,-9 17,-4! 16,10 6,14 -6,14 -17,9!", Fur, 4);

    /// <summary>A pelt in rough locks.</summary>
    private static void Shag(Figure f, Tone fur, float x, float y, float size) => f.At(x, y, 0, () => f.Part(
        "4,-12 26,-6 34,22! 26,26 36,52! 22,52 26,80! 8,70 -2,88! -14,70 -30,82! -32,62 -46,62! -38,44 -52,34! -36,22 -42,4! -20,-8",
        fur, 9, c =>
        {
            c.Stroke("-8,10 -12,28", fur.Shade.Fade(.7f), 2.6f);
            c.Stroke("10,24 8,42", fur.Shade.Fade(.7f), 2.6f);
            c.Stroke("-18,42 -20,58", fur.Shade.Fade(.7f), 2.6f);
        }), size, size);
}
