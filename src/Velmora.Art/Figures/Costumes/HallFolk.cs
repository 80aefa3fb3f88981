/*
 * Builds six figures, each as a new Guise made of a look, a wear and drawings tied to named
 * joints. The drawings wait until Guise.Draw, which has Guise.Put run them joint by joint. An
 * entry for "cape" or "weapon" replaces what the wear puts there, so the bell founder's empty
 * "cape" leaves his back bare; at other joints the entry lies over the wear. Within an entry later
 * parts lie over earlier ones, so the order of calls is part of the picture. The tones are the
 * only state the costumes share.
 */
namespace Velmora.Art;

/// <summary>Costumes of those who work below ground, by night and in the old halls.</summary>
internal static class HallFolk
{
    /// <summary>
    /// Gold serves the bell founder, the baker, the guard and the dancer, so a new value recolours
    /// four costumes; the other tones belong to one costume each.
    /// </summary>
    private static readonly Tone
        Soot = Tone.Of("5b5670"), Bronze = Tone.Of("d78c42", .6f), Dough = Tone.Of("fffaf0", .3f, .55f), Raven = Tone.Of("3b3a66", .45f),
        Flame = Tone.Of("ff7a3c", .6f), Gold = Tone.Of("ffce52", .6f), Silk = Tone.Of("a3365c");

    /// <summary>A lamp on the helmet, shoulders like a gate, and a pick.</summary>
    public static Guise MineCaptain() => new(
        new(0, 3) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(2, 3, 0) { Cloth = Soot, Trim = Tone.Ember },
        ("cape", f =>
        {
            f.Part("-4,-8 -36,-8 -56,14 -52,54 -30,66 -4,58", Tone.Leather, 8, c => c.Stroke("-54,24 -6,20", Tone.Leather.Shade, 5));
            // Centred at y -12, just above the pack's top edge at -8, and drawn second, so the
            // ring lies across that edge.
            f.Part(Shape.Ring(-40, -12, 19, 19, .5f), Tone.Earth, 4);
        }),
        ("face", f => f.Part("-4,17! 6,12 15,16 24,11 36,16! 32,25 22,24 15,21 8,25 -2,25", Soot, 4)),
        ("fringe", f =>
        {
            // The glow goes first so that helmet and lamp lie over it. Its centre follows the
            // lamp's at 34,-22, so move both together.
            f.Shine(44, -30, 80, Hue.Amber, .8f);
            f.Part("-50,6! -48,-30 -22,-54 20,-54 46,-30 52,6! 0,-8", Tone.Sap, 9, c => c.Stroke("-4,-56 -6,-10", Tone.Sap.Shade, 4));
            f.Part("-56,2! 0,-14 62,2! 70,14! 0,0 -56,14!", Tone.Sap, 4);
            f.Part(Shape.Circle(34, -22, 15), Tone.Brass, 4, c => c.Dot(36, -22, 9, Hue.Cream));
        }),
        ("shoulder_L", f => f.Part("-22,14! -28,-12 -10,-28 14,-24 24,-4 20,14! 0,6", Tone.Iron, 7, c =>
        {
            c.Dot(-12, -6, 3, Hue.Line);
            c.Dot(8, -8, 3, Hue.Line);
        })),
        ("weapon", f =>
        {
            // The pole runs from y 34 on one side of the hand to -104 on the other. The head, from
            // -112 to -70, comes later and hides the end of the wood; the iron sleeve then covers
            // the crossing.
            f.Pole(Tone.Wood, 104, 34, 9);
            f.Part("-52,-70! -34,-96 0,-112 34,-96 52,-70! 26,-88 0,-94 -26,-88", Tone.Steel, 5);
            f.Part("-9,-114! 9,-114! 9,-88! -9,-88!", Tone.Iron, 3);
        }));

    /// <summary>Wears what he casts: hat and coat ring when he walks.</summary>
    public static Guise BellFounder() => new(
        new(0, 0) { Ears = Guise.Hidden, Tail = Guise.Hidden, Hair = 4 }, new(2, 3, 2) { Cloth = Tone.Of("8a4a3c"), Trim = Gold },
        ("cape", _ => { }),
        ("skirt", f => f.Part("-22,-30! 22,-30! 32,-6 40,24 56,46! 58,58! 0,66 -60,58! -58,46! -42,24 -34,-6", Bronze, 13, c =>
        {
            c.Stroke("-58,44 0,52 56,44", Bronze.Shade, 4);
            // The bands are fitted to the outline by hand. Its left side goes from -34 at y -6 to
            // -42 at y 24, so near -39 at y 12, where this band starts at -38. A new outline needs
            // new ends here.
            c.Stroke("-38,12 0,18 38,12", Gold.Base, 5);
            c.Stroke("-24,-16 -36,28", Bronze.Light.Fade(.9f), 7, 1.5f);
        })),
        ("fringe", f =>
        {
            f.Part("-26,-44 -20,-66 4,-74 28,-66 34,-44 42,-16 60,2! 62,14! 0,2 -56,14! -54,2! -38,-16", Bronze, 11, c =>
            {
                c.Stroke("-46,-6 0,-18 52,-6", Gold.Base, 5);
                c.Stroke("-20,-54 -28,-18", Bronze.Light, 7, 1.5f);
            });
            // The ring reaches from its centre at -82 down to -70, 4 below the crown's top at -74,
            // so it joins the bell and doesn't float above it.
            f.Part(Shape.Ring(4, -82, 12, 12, .5f), Gold, 3);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 70, 32, 9);
            f.Part("-34,-96! 34,-96! 38,-78 34,-60! -34,-60! -38,-78", Tone.Wood, 7, c =>
            {
                c.Stroke("-24,-98 -24,-58", Gold.Base, 5);
                c.Stroke("24,-98 24,-58", Gold.Base, 5);
            });
        }));

    /// <summary>A hat like a risen loaf, an apron, and bread on the peel.</summary>
    public static Guise NightBaker() => new(
        new(0, 2) { Ears = Guise.Hidden, Tail = Guise.Hidden }, new(0, 1, 0),
        ("cape", f => f.Limb("-2,42,9 -26,50,16 -44,70,5", Dough, 4)),
        ("skirt", f => f.Part(
            "-18,-30! 24,-30! 30,14 30,44! 8,50 -14,44! -20,10", Dough, 7, c => c.Spot("0,4! 20,4! 18,22 2,22", Dough.Shade.Fade(.4f)))),
        ("chest", f => f.Part("-15,-50! 20,-50! 22,-16! -16,-16!", Dough, 5, c => c.Dot(3, -34, 7, Gold.Base))),
        ("fringe", f =>
        {
            f.Part("-40,-24 -66,-44 -62,-80 -34,-92 -14,-112 22,-112 44,-94 72,-80 72,-46 46,-24", Dough, 10, c =>
            {
                // The three folds stop at y -44 to -46, clear of the band drawn next, whose top
                // edge lies between -30 and -38.
                c.Stroke("-26,-84 -20,-44", Dough.Shade.Fade(.6f), 3);
                c.Stroke("6,-96 6,-46", Dough.Shade.Fade(.6f), 3);
                c.Stroke("40,-82 32,-44", Dough.Shade.Fade(.6f), 3);
            });
            f.Part("-46,-30! 0,-38 50,-30! 50,6! 0,-8 -46,6!", Dough, 5, c => c.Spot("8,-28 -4,-16 8,-4 -12,-8 -12,-24", Gold.Base));
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 76, 56, 7);
            f.Part("-8,-74! 8,-74! 28,-92 28,-138! 0,-144 -28,-138! -28,-92", Tone.Wood, 4);
            // The loaf must fit the blade: 23 by 18 around 0,-114 gives -132 to -96 in height,
            // inside the blade's straight sides from -138 to -92, which stand 28 from the middle.
            f.Part(Shape.Pebble(0, -114, 23, 18, 4, .04f), Tone.Earth, 7, c =>
            {
                c.Stroke("-12,-122 -6,-108", Hue.Cream, 4);
                c.Stroke("0,-124 6,-108", Hue.Cream, 4);
            });
        }));

    /// <summary>Only eyes behind iron, a plume, and a shield as tall as he is.</summary>
    public static Guise HallGuard() => new(
        new(0, 0) { Hair = Guise.Hidden, Ears = Guise.Hidden, Tail = Guise.Hidden, Eyes = 3 },
        new(3, 1, 0) { Cloth = Tone.Wine, Trim = Gold },
        ("cape", f => f.Part(
            "-10,-4 16,-4 22,50 24,96! 0,88 -20,98! -44,90! -40,40 -24,4", Tone.Wine, 9,
            c => c.Stroke("-42,84 -20,90 0,80 22,88", Gold.Base, 4))),
        ("hair_back", f => f.HoodBack(Tone.Iron)),
        ("fringe", f =>
        {
            // The plume's root at y -42 lies inside the helmet, whose top is at -46, so it has to
            // come first for the steel to cover it.
            f.Limb(
                "-2,-42,20 -30,-74,32 -72,-66,28 -88,-24,8", Tone.Ember, 8, c => c.Stroke("-12,-56 -40,-76 -78,-54", Tone.Ember.Shade, 3));
            // From the right edge at y 42 the outline turns back to x -26 and comes forward again
            // at y 67, which leaves the face open between. The slits at 76 to 92 sit in the steel
            // below that gap.
            f.Part(
                "-44,92! -58,48 -54,0 -28,-38 8,-46 42,-30 58,6 54,42! 26,38 20,32! 14,40! -22,38! -26,64! 12,67! 18,69 18,94! -10,102",
                Tone.Steel, 4, c =>
                {
                    c.Stroke("4,-46 16,-10 18,24", Gold.Base, 6);
                    foreach (var y in (float[])[76, 84, 92])
                    {
                        c.Stroke($"-8,{y} 8,{y + 1}", Hue.Line, 3.4f);
                    }
                });
            f.Part("30,66! 50,62! 48,80 34,98! 20,100! 20,69!", Tone.Steel, 6);
        }),
        ("weapon", f =>
        {
            f.Pole(Tone.Wood, 108, 60, 8);
            f.Part("0,-160! 11,-128 8,-104! -8,-104! -11,-128", Tone.Steel, 5);
            f.Part("6,-122! 32,-132! 40,-106 32,-84! 6,-98!", Tone.Steel, 5);
            f.Part("-6,-118! -26,-110! -6,-100!", Tone.Steel, 3);
        }),
        ("hand_R", f => f.At(6, 30, 56, () => f.Part("-30,-46! 0,-54 30,-46! 32,8 18,44 0,60! -18,44 -32,8", Tone.Wine, 9, c =>
        {
            // At "hand_R" the wear still puts its own part first, and the shield lies over it. The
            // bars cross at 0,-10, where the boss covers them, so all three move together.
            c.Stroke("0,-52 0,56", Gold.Base, 7);
            c.Stroke("-32,-10 32,-10", Gold.Base, 7);
            c.Dot(0, -10, 10, Tone.Steel.Base);
        }))));

    /// <summary>Half bird himself by now; the quill is from the largest of them.</summary>
    public static Guise RavenClerk() => new(
        new(0, 5) { Hair = Guise.Hidden, Ears = Guise.Hidden, Tail = Guise.Hidden, Eyes = 1 },
        new(4, 2, 1) { Cloth = Raven, Trim = Tone.Violet },
        ("cape", f =>
        {
            // The three lower feathers come first and the upper ones last, so they overlap like
            // tiles. A tip is 44 from its anchor before scaling, about 57 at size 1.3. The cast is
            // needed because a bare list in brackets has no type for foreach to use.
            foreach (var (x, y, turn, size) in ((float, float, float, float)[])
                [(-26, 44, 24, 1.25f), (12, 52, -8, 1.2f), (-8, 54, 8, 1.3f), (-38, 20, 40, 1.1f), (-18, 14, 16, 1.1f), (12, 16, -10, 1)])
            {
                f.At(x, y, turn, () => f.Part("0,-30 15,-10 12,22 0,44! -13,22 -15,-10", Raven, 5, c =>
                {
                    c.Stroke("0,-22 0,34", Raven.Shade, 2);
                    c.Stroke("4,-14 9,4", Tone.Water.Light.Fade(.5f), 3, 1);
                }), size, size);
            }
        }),
        ("hair_back", f => f.HoodBack(Raven)),
        ("fringe", f =>
        {
            // Hood gives only the cloth around the face. HoodBack, at "hair_back", gives the rest
            // and dims the tone itself, so both take plain Raven.
            f.Hood(Raven, c => c.Stroke("-44,40 -42,4 -18,-28", Tone.Water.Light.Fade(.5f), 5, 1.5f));
            f.Part("-30,-36 -52,-58! -34,-54 -34,-72! -16,-54 -6,-70! 0,-44", Raven, 5);
            f.Part(
                "30,-36 66,-32 98,-4! 66,-6 42,4 28,-10", Tone.Of("e0a84e"), 6, c => c.Stroke("40,-14 84,-10", Hue.Line.Fade(.6f), 2.6f));
            // The eye spans x 10 to 30 and the beak starts at 28, so the eye comes later to stay
            // whole.
            f.Part(Shape.Circle(20, -26, 10), Tone.Sap, 3, c => c.Dot(22, -26, 5, Hue.Line));
        }),
        ("chest", f => f.Part("-22,-40! 20,-40! 20,-12! -22,-12!", Tone.Paper, 3, c =>
        {
            c.Stroke("-16,-32 12,-32", Hue.Ink.Fade(.7f), 2);
            c.Stroke("-16,-25 14,-25", Hue.Ink.Fade(.7f), 2);
            c.Stroke("-16,-18 4,-18", Hue.Ink.Fade(.7f), 2);
        })),
        ("weapon", f =>
        {
            // There is no Pole: the feather's narrow end is the shaft. It ends at y 34 and the nib
            // starts at 26, so the two overlap by 8.
            f.Part("0,34! -5,10 -18,-20 -26,-70 -10,-118 14,-146! 20,-104 18,-50 8,-8 5,12", Raven, 8, c =>
            {
                c.Stroke("0,30 0,-60 10,-134", Tone.Cloth.Base, 3.4f);
                c.Stroke("-18,-60 -2,-44", Raven.Shade, 2.2f);
                c.Stroke("-16,-84 0,-66", Raven.Shade, 2.2f);
            });
            f.Part("-4,26! 4,26! 0,46!", Tone.Brass, 2);
        }));

    /// <summary>Sparks for hair and fire for a skirt; the fans open when nobody looks.</summary>
    public static Guise AshDancer() => new(
        new(0, 2) { Hair = Guise.Hidden, Ears = Guise.Hidden, Tail = Guise.Hidden, Eyes = 5 }, new(1, 1, 3) { Cloth = Silk, Trim = Gold },
        ("cape", f =>
        {
            f.Limb(
                "0,0,7 -40,-20,13 -76,6,15 -110,-12,12 -130,-44,3", Silk, 5, c => c.Stroke("-6,-4 -42,-20 -76,4 -108,-14", Gold.Base, 3));
            f.Limb("0,8,7 -36,24,13 -64,54,14 -96,48,10 -118,66,3", Silk, 5, c => c.Stroke("-6,8 -38,24 -64,52 -94,48", Gold.Base, 3));
        }),
        ("skirt", f =>
        {
            f.Part("-24,-12! 22,-12! 34,14 50,20! 42,34 48,52! 28,44 18,62! 4,46 -10,64! -20,46 -38,56! -34,36 -52,34! -36,14", Flame, 9);
            // Shares the flame's top edge but reaches only y 42 where the flame reaches 64, so it
            // comes second and leaves a rim of flame around it.
            f.Part("-18,-12! 16,-12! 24,12 32,28! 16,26 8,42! -2,28 -16,42! -18,24 -30,24!", Gold, 6);
        }),
        ("hair_back", f => f.Part("-20,-30 -46,-22 -50,4 -40,22 -10,26 20,10 20,-30", Flame.Dim(.2f), 7)),
        ("fringe", f =>
        {
            // The outline is two strings joined into one. The space that ends the first keeps
            // 48,34! apart from 36,14; without it the two points would run together.
            f.Part(
                "-44,48! -54,16 -40,-14 -52,-34! -34,-36 -42,-66! -18,-54 -14,-92! 10,-62 24,-86! 32,-52 52,-58! 46,-28 54,0 48,34! "
                    + "36,14 14,4 -12,10 -32,24",
                Flame, 10, c =>
                {
                    c.Spot("-30,4 -24,-30 -10,-64 4,-40 22,-62 28,-30 36,-6 10,-12", Gold.Base, 3);
                    c.Spot("-12,-8 -4,-34 8,-24 18,-36 20,-12", Hue.Cream.Fade(.8f), 3);
                });
            f.Part("-48,20! -20,-2 10,-8 38,0 54,16! 50,24! 34,10 10,2 -18,8 -44,30!", Gold, 3, c => c.Dot(12, -2, 5, Tone.Rose.Base));
        }),
        ("weapon", f => f.At(0, 0, 0, () =>
        {
            f.Part("0,6! -60,-64! -46,-96 0,-112 46,-96 60,-64!", Silk, 6, c =>
            {
                foreach (var line in (string[])["0,0 -46,-84", "0,0 -22,-100", "0,0 4,-106", "0,0 28,-98", "0,0 50,-80"])
                {
                    c.Stroke(line, Gold.Base, 3);
                }

                // Comes after the ribs to cover their outer ends: the middle rib stops at -106,
                // and this border, 9 wide, passes at -108.
                c.Stroke("-58,-64 -44,-92 0,-108 44,-92 58,-64", Flame.Base, 9);
            });
            // Hides the point 0,0 where the five ribs meet, so it has to be the last part.
            f.Part(Shape.Circle(0, 2, 6), Gold, 2);
        })));
}
