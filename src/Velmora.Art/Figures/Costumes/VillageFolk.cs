/*
 * Builds six figures as Guise values; the methods only describe, and the drawings run later, when
 * Guise.Draw puts the figure together. Coordinates count from the joint with y growing downward,
 * so the negative y of a weapon is its far end, and turns are clockwise in degrees. Where things
 * repeat, such as logs, petals or the rings of the hive, a loop places them, and its order decides
 * which one lies on top. The ferryman has no "cape" entry, so his wear's own part is put there;
 * the other five replace theirs.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>Costumes of those who live between forest and river.</summary>
internal static class VillageFolk
{
    /// <summary>
    /// Straw serves the bee warden's hat and hive and the ferryman's hat, so a change shows on both
    /// costumes; the other tones belong to one each.
    /// </summary>
    private static readonly Tone
        Straw = Tone.Of("f0cf78", .5f), Olive = Tone.Of("7d9468"), Felt = Tone.Of("3f7a52"), Beard = Tone.Of("8a4a30"),
        Coat = Tone.Of("34406e"), Petal = Tone.Of("f58fb0", .5f), Honey = Tone.Of("ffc23e", .6f), Poncho = Tone.Of("3f86b8");

    /// <summary>A hood whose tip has a will of its own, and patches.</summary>
    public static Guise Rookie() => new(
        new(0, 0) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(1, 4, 0) { Cloth = Olive, Trim = Tone.Earth },
        ("cape", f => f.Part("-12,-8 16,-6 30,34 36,88! 14,98 -14,92 -44,102! -44,52 -26,8", Olive, 9, c =>
        {
            c.Spot("-30,58! -8,54! -6,78! -30,82!", Tone.Earth.Base);
            // Follows the patch's four corners and repeats the first, -30,58, to close the seam,
            // so patch and stitches must be moved together.
            c.Stitch("-30,58 -8,54! -6,78! -30,82! -30,58");
            c.Stroke("-10,6 -14,50", Olive.Shade.Fade(.6f), 2.4f);
        })),
        ("hair_back", f => f.HoodBack(Olive)),
        ("fringe", f =>
        {
            // The tip comes before the hood, which then covers its inner end at -46,-2 and hides
            // the join.
            f.Part("-34,-34 -70,-50 -104,-30 -110,4! -92,-12 -72,-14 -46,-2", Olive, 7);
            f.Hood(Olive, c => c.Stitch("-20,88 -40,60 -46,28 -34,-8 -8,-28 22,-28 44,-8"));
        }),
        ("chest", f => f.Part("-26,-56 -10,-66 14,-66 28,-56 30,-32! 4,-24 -30,-32!", Olive, 6, c => c.Dot(5, -48, 5, Hue.Brass))),
        ("weapon", f => HeroArms.Stick(f)));

    /// <summary>More beard than man, and an axe to match.</summary>
    public static Guise Woodcutter() => new(
        new(0, 3) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(1, 1, 0) { Cloth = Tone.Of("c2473e"), Trim = Tone.Earth },
        ("cape", f =>
        {
            // The middle log comes first, so the upper and lower ones both lie over it. They are
            // 22 and 20 apart but 24 thick, so no gap shows.
            foreach (var (x, y) in ((float, float)[])[(-34, 26), (-26, 4), (-40, 46)])
            {
                f.At(x, y, -16, () =>
                {
                    f.Part("-34,-12! 26,-12! 30,0 26,12! -34,12!", Tone.Wood, 5, c => c.Stroke("-24,-2 20,-3", Tone.Wood.Shade, 2));
                    f.Part(Shape.Oval(-34, 0, 8, 12), Tone.Earth, 3, c => c.Stroke(Shape.Oval(-34, 0, 4, 6.5f), Tone.Earth.Shade, 1.8f));
                });
            }
        }),
        ("face", f => f.Part("-26,8! -20,24 -16,48 4,66! 14,58 26,64! 42,44 46,22 42,8! 30,18 18,14 4,18 -12,18", Beard, 7, c =>
        {
            // The mouth is a mark on the beard, because the beard is laid over the face and fills
            // it here.
            c.Stroke("8,26 16,29 24,25", Hue.Line, 3);
            c.Stroke("-10,30 -4,48", Beard.Shade, 2.4f);
            c.Stroke("32,30 26,48", Beard.Shade, 2.4f);
        })),
        ("fringe", f =>
        {
            f.Part("-50,8! -48,-30 -20,-54 20,-54 46,-32 52,8! 0,-8", Felt, 8, c => c.Stroke("-4,-52 -10,-8", Felt.Shade.Fade(.7f), 3));
            f.Part("-54,0! 0,-14 56,0! 56,18! 0,4 -54,18!", Tone.Cloth, 5);
            f.Limb("-34,-6,6 -56,-40,13 -62,-76,3", Tone.Ember, 3, c => c.Stroke("-38,-10 -60,-66", Tone.Ember.Shade, 2));
        }),
        ("chest", f => f.Mark(
            c =>
            {
                // The rectangle given to Mark has to enclose the lines with their width: a stroke
                // of 4 adds 2 to each side, so -26 becomes -28, -60 becomes -62 and -12 becomes
                // -10.
                foreach (var line in (string[])["-14,-58 -16,-12", "2,-60 2,-12", "16,-56 18,-12", "-26,-44 24,-44", "-26,-28 24,-28"])
                {
                    c.Stroke(line, Hue.Line.Fade(.35f), 4);
                }
            }, new(-28, -62, 28, -10))),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 112, 30);
            f.Part(
                "-8,-118! 12,-120! 34,-132! 50,-108 50,-80 34,-62! 14,-78! -8,-80!", Tone.Steel, 7,
                c => c.Stroke("44,-124 56,-96 40,-66", SKColors.White.Fade(.8f), 5));
            // Reaches x -6, 2 past the steel's back edge at -8, so it covers the seam between head
            // and pole.
            f.Part("-16,-116! -6,-118! -6,-82! -16,-84!", Tone.Iron, 3);
        }));

    /// <summary>A tall hat, a long coat, and the light that is never out.</summary>
    public static Guise LanternKeeper() => new(
        new(0, 5) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(4, 2, 0) { Cloth = Coat, Trim = Tone.Sap },
        ("cape", f => f.Part(
            "-14,-10 16,-8 26,40 26,96! 4,88 -14,100! -34,90 -54,102! -48,50 -26,6", Coat, 9,
            c => c.Stroke("-56,92 -34,80 -14,90 4,78 28,86", Tone.Sap.Base, 4))),
        ("chest", f => f.Part(
            "-26,-56! -20,-76! 0,-62 20,-76! 28,-56! 4,-44", Coat, 5, c => c.Stroke("-20,-72 2,-56 22,-72", Tone.Sap.Base, 3))),
        ("fringe", f =>
        {
            f.Part("-32,-8! -36,-86! 0,-94 40,-86! 36,-8! 0,-16", Coat, 8, c =>
            {
                // At 9 wide the band's left end covers y -26.5 to -17.5, just above the brim,
                // which comes after the crown to hide its lower edge.
                c.Stroke("-34,-22 0,-32 38,-22", Tone.Sap.Base, 9);
                c.Stroke("-24,-80 -20,-40", Coat.Light.Fade(.5f), 5, 1);
            });
            f.Part("-66,4! -30,-14 0,-18 34,-14 70,4! 34,4 0,-2 -30,4", Coat, 5);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 96, 44, 7);
            // Upright undoes the hand's tilt of 66 and sets the hanging joint; a plain At would
            // leave the lantern slanting with the pole. Inside, y 0 is the hook, and at 1.15 the
            // lantern's foot at 60 hangs 69 below it.
            f.Upright(6, -98, () =>
            {
                f.Shine(0, 34, 90, Hue.Amber, .9f);
                f.Limb("-8,-2,5 0,8,4 0,14,4", Tone.Brass, 2);
                f.Part("-12,14! 12,14! 18,24! -18,24!", Tone.Brass, 4);
                f.Part("-15,24! 15,24! 17,52! -17,52!", Tone.Sap, 6, c => c.Dot(0, 39, 7, 10, SKColors.White.Fade(.9f), 2));
                f.Part("-20,50! 20,50! 16,60! -16,60!", Tone.Brass, 4);
            }, 1.15f);
        }));

    /// <summary>Petals all around, and a flute that moths follow.</summary>
    public static Guise MeadowPiper() => new(
        new(0, 1) { Tail = Guise.Hidden }, new(1, 4, 0) { Cloth = Tone.Of("8fcf7a"), Trim = Petal },
        ("cape", f =>
        {
            // A wing points up before it is turned. At -62 it leans back and still rises; at -108
            // it is 18 past level and droops. The larger one comes second and lies on top.
            foreach (var (turn, size) in ((float, float)[])[(-108, 1), (-62, 1.15f)])
            {
                f.At(-10, 6, turn, () => f.Part("0,0! -26,-30 -22,-70 4,-84 28,-64 24,-26", Tone.Of("ffd9ec", .6f, .6f), 7, c =>
                {
                    c.Dot(2, -58, 11, Tone.Violet.Light.Fade(.9f));
                    c.Dot(2, -58, 5, Hue.Line.Fade(.7f));
                }), size, size);
            }
        }),
        ("skirt", f =>
        {
            // The outer petals come first and the middle one last, on top. A positive turn swings
            // a hanging petal left: for -30 and 34 the anchor is x -18, and the tip, 52 away,
            // lands near -47,39.
            foreach (var (x, turn) in ((float, float)[])[(-30, 34), (30, -30), (-17, 16), (18, -15), (0, 0)])
            {
                f.At(x * .6f, -4, turn, () => f.Part(
                    "-12,-4! 12,-4! 20,24 12,46 0,52! -12,46 -20,24", Petal, 6, c => c.Stroke("0,6 0,40", Petal.Shade.Fade(.6f), 2.2f)));
            }
        }),
        ("fringe", f =>
        {
            for (var i = 0; i < 7; i++)
            {
                // Seven steps of 16.4 spread the wreath from -48 to 50.4.
                var x = -48 + (i * 16.4f);
                var tone = i % 3 == 0 ? Petal : i % 3 == 1 ? Tone.Sap : Tone.Cloth;
                f.Leaf(x + 8, -8 - (12 * (1 - Math.Abs((i - 3) / 3f))), i * 40, .6f);
                // The height makes an arch: -6 at both ends, -22 in the middle, about -11.3 at i =
                // 1. The 3f matters, since whole-number division would give 0 for the inner five
                // and flatten them. The rose follows its leaf to cover the stem.
                f.Rose(x, -6 - (16 * (1 - Math.Abs((i - 3) / 3f))), 11, tone);
            }
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Of("c98a4f"), 74, 34, 11);
            // The holes sit at x 1 because Pole bends its middle out by 1.
            f.Mark(c =>
            {
                foreach (var y in (float[])[-62, -50, -38, -26])
                {
                    c.Dot(1, y, 2.6f, Hue.Line);
                }
            }, new(-8, -70, 8, -20));
            f.Leaf(4, -74, 30, .8f);
            f.Leaf(0, 34, 190, .7f);
        }));

    /// <summary>A hat with a veil, a hive on the back, and bees who know their own.</summary>
    public static Guise BeeWarden() => new(
        new(0, 4) { Ears = Guise.Hidden, Tail = Guise.Hidden, Hair = 3 }, new(1, 0, 0) { Cloth = Honey, Trim = Tone.Cloth },
        ("cape", f =>
        {
            for (var i = 0; i < 4; i++)
            {
                // Rings go from the bottom up, at y 52, 32, 12 and -8. A ring spans y - 20 to y +
                // 8, so with a step of 20 it covers the top 8 of the one below.
                var y = 52 - (i * 20);
                // Half the width of ring i; the list needs an entry for every turn of the loop, or
                // the index fails.
                var half = ((float[])[30, 33, 29, 19])[i];
                f.Part(
                    $"{-34 - half},{y} {-34 - half + 4},{y - 20} {-34 + half - 4},{y - 20} {-34 + half},{y} "
                        + $"{-34 + half - 4},{y + 8} {-34 - half + 4},{y + 8}",
                    Straw, 5, c => c.Stroke($"{-34 - half},{y - 4} {-34 + half},{y - 4}", Straw.Shade, 2.2f));
            }

            // Comes after the loop because the hole, y 26 to 46, lies across the two lowest rings.
            f.Mark(c => c.Dot(-38, 36, 8, 10, Hue.Line), new(-48, 24, -28, 48));
        }),
        ("chest", f => f.Mark(
            c =>
            {
                foreach (var y in (float[])[-50, -32])
                {
                    c.Stroke($"-25,{y} 0,{y + 4} 23,{y}", Hue.Ink, 9);
                }
            }, new(-28, -60, 28, -22))),
        ("fringe", f =>
        {
            // The veil goes first so that the hat and brim cover its top edge at y 2.
            f.Mark(c => c.Soft(Shape.Cut("-64,2! 70,2! 62,70 40,100 -30,100 -58,70"), SKColors.White.Fade(.2f), 0), new(-70, 0, 74, 104));
            f.Part("-36,0 -32,-36 0,-50 36,-36 42,0", Straw, 8, c => c.Stroke("-36,-8 0,-18 42,-8", Hue.Ink, 9));
            f.Part("-86,8! -44,-12 0,-16 50,-12 92,8! 48,12 0,4 -46,12", Straw, 6);
            foreach (var (x, y) in ((float, float)[])[(66, -44), (-72, -34)])
            {
                // The stripe runs 8 up and 8 down, the same as the oval's half height, so the two
                // change together.
                f.Part(Shape.Oval(x, y, 11, 8), Honey, 3, c => c.Stroke($"{x},{y - 8} {x},{y + 8}", Hue.Line, 4));
                f.Part($"{x - 4},{y - 7} {x - 12},{y - 20} {x},{y - 21} {x + 3},{y - 8}", Tone.Of("e8fbff", .6f, .4f), 2);
            }
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 60, 40, 8);
            foreach (var y in (float[])[-62, -74, -86, -98])
            {
                // The first and last discs are narrower, 12 against 17, which rounds the dipper
                // off. The test names their y values, so it must follow the list. Spaced 12 apart
                // and 14 high, the discs overlap by 2.
                f.Part(Shape.Oval(0, y, y is -62 or -98 ? 12 : 17, 7), Tone.Wood, 3);
            }

            f.Part("-10,-100 -4,-112 8,-110 14,-96 18,-80 12,-70! 8,-84 0,-92", Tone.Sap, 4);
        }));

    /// <summary>Under a hat as wide as a boat, with an oar.</summary>
    public static Guise RiverFerryman() => new(
        new(0, 2) { Ears = Guise.Hidden, Tail = Guise.Hidden, Hair = 5 }, new(0, 2, 2),
        ("chest", f => f.Part("-14,-64 14,-64 34,-34 44,8! 20,2 0,12! -22,2 -46,10! -36,-34", Poncho, 9, c =>
        {
            // The middle of a stripe hangs lowest, at y + 6, so the last one dips to 4 and stays
            // above the hem at 12.
            foreach (var (y, colour) in ((float, SKColor)[])[(-22, Tone.Sap.Base), (-12, Tone.Cloth.Base), (-2, Tone.Sap.Base)])
            {
                c.Stroke($"-46,{y + 4} -20,{y - 2} 0,{y + 6} 20,{y - 2} 44,{y + 4}", colour, 4);
            }
        })),
        ("fringe", f =>
        {
            f.Part("0,-70! 44,-30 96,12! 50,20 0,10 -46,20 -90,12! -42,-30", Straw, 9, c =>
            {
                foreach (var line in (string[])["0,-70 -56,14", "0,-70 -20,12", "0,-70 22,12", "0,-70 60,14"])
                {
                    c.Stroke(line, Straw.Shade.Fade(.7f), 2.4f);
                }

                // Comes after the four straw lines so that the band runs unbroken across them.
                c.Stroke("-46,-18 0,-30 50,-18", Poncho.Base, 6);
            });
            f.Limb("-24,18,4 -14,60,4 4,94,4", Poncho, 2);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 84, 74, 9);
            // The blade starts at -78 and the pole ends at -84, so the blade, drawn second, hides
            // the last 6 of the pole.
            f.Part("-6,-78! 8,-78! 20,-104 18,-146 0,-156 -16,-146 -18,-104", Tone.Wood, 6, c =>
            {
                c.Stroke("-18,-128 18,-128", Poncho.Light, 7);
                c.Stroke("0,-86 0,-150", Tone.Wood.Shade, 2.4f);
            });
        }));
}
