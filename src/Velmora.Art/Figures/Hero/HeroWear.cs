namespace Velmora.Art;

using SkiaSharp;

/// <summary>What a hero wears, joint by joint: seven cuts, one for each grade of armour and one for travellers who own none.</summary>
internal sealed class HeroWear(int cut, int element, int skin)
{
    private static readonly SKColor[] Cloths =
        [Hue.Hex("3d7f8c"), Hue.Hex("b34a44"), Hue.Hex("4463b0"), Hue.Hex("a06c3e"), Hue.Hex("4f9a72")];
    private static readonly SKColor[] Trims = [Hue.Amber, Hue.Hex("ffb04a"), Hue.Hex("8fdcff"), Hue.Hex("e8cf9a"), Hue.Hex("d9f59a")];

    private static readonly Tone
        Leather = Tone.Of("7d4c36"), Brass = Tone.Of("e0a248", .65f), Wood = Tone.Of("a8784f"), Linen = Tone.Of("ecdab6"),
        Plank = Tone.Of("d3a570");
    private static readonly Tone
        Silver = Tone.Of("b9c3dc", .8f), Rune = Tone.Of("6f8bd0", .7f), Star = Tone.Of("a48ee6", .7f), Heart = Tone.Of("c4683f", .55f);
    private static readonly SKColor Nail = Hue.Hex("6b3f2a"), Shine = Hue.Hex("fff3cf");

    private readonly Tone _skin = Tone.Of(HeroHead.Skins[skin], .25f, .75f);

    /// <summary>The colour of the cloth: that of the element, or a costume's own.</summary>
    public Tone Cloth { get; init; } = Tone.Of(Cloths[element]);

    public Tone Trim { get; init; } = Tone.Of(Trims[element]);

    /// <summary>The stuff that the cut is made of, for plates, cuffs and boots.</summary>
    private Tone Metal => cut switch { 2 => Brass, 3 => Silver, 4 => Rune, 5 => Star, 6 => Heart, _ => Leather };

    public void Put(Figure f, string joint)
    {
        switch (joint)
        {
            case "head":
                HeroHead.Head(f, HeroHead.Skin(skin));
                break;
            case "weapon":
                HeroArms.Stick(f);
                break;
            case "swing":
                HeroArms.Swing(f);
                break;
            case "cape":
                Cape(f);
                break;
            case "skirt":
                Skirt(f);
                break;
            case "chest":
                Chest(f);
                Belt(f);
                Collar(f);
                break;
            case "shoulder_L":
                Shoulder(f);
                break;
            case "arm_L" or "arm_R":
                f.Limb("0,0,17 0,12,16 0,24,14", cut is 1 or 0 or 3 ? Linen : Cloth);
                break;
            case "hand_L" or "hand_R":
                Hand(f);
                break;
            case "leg_L" or "leg_R":
                f.Limb("0,0,22 0,14,21 0,28,18", Tone.Of("6f5487"));
                break;
            case "shin_L" or "shin_R":
                Boot(f);
                break;
        }
    }

    private void Cape(Figure f)
    {
        switch (cut)
        {
            case 2 or 3:
                f.Part("-10,-2 14,-2 22,40 20,80! 4,76 -10,86! -24,78 -42,84! -36,40 -22,8", cut == 2 ? Cloth : Trim, 9, c =>
                {
                    c.Stroke("-12,14 -22,78", Cloth.Shade.Fade(.6f), 2.4f);
                    c.Stitch("-40,78 -24,73 -10,80 4,71 20,75");
                });
                break;
            case 5:
                f.Part("-12,-4 16,-4 24,30 30,92! 12,70 2,96! -12,72 -36,98! -34,44 -24,8", Cloth, 9, c =>
                {
                    c.Stroke("-14,10 -24,70", Cloth.Shade.Fade(.7f), 2.4f);
                    foreach (var (x, y) in ((float, float)[])[(-24, 56), (-8, 40), (10, 58), (16, 26), (-14, 78), (20, 80)])
                    {
                        c.Glint(x, y, 4);
                    }
                });
                break;
            case 6:
                // Leaves that never fell
                foreach (var (x, y, turn, size) in ((float, float, float, float)[])
                    [(-30, 48, 26, 1), (14, 52, -14, 1), (-8, 56, 6, 1.1f), (-26, 20, 34, .9f), (10, 20, -10, .9f), (-8, 18, 10, 1)])
                {
                    f.At(
                        x, y, turn, () => f.Part("0,-26 16,-12 14,14 0,34! -14,14 -16,-12", Tone.Of(Hue.Leaf.Mix(Cloth.Base, .35f)), 5, c =>
                        {
                            c.Stroke("0,-22 0,28", Hue.Moss, 2);
                            c.Stroke("0,-4 9,-12", Hue.Moss.Fade(.7f), 1.6f);
                            c.Stroke("0,8 -9,0", Hue.Moss.Fade(.7f), 1.6f);
                        }), size, size);
                }

                break;
        }
    }

    private void Skirt(Figure f)
    {
        switch (cut)
        {
            case 2:
                // Shingles of wood, the outer ones first.
                foreach (var (x, turn) in ((float, float)[])[(-19, 14), (18, -13), (-8, 5), (8, -4)])
                {
                    f.At(x, -2, turn, () => f.Part("-10,-4! 10,-4! 12,22! 8,31 -7,32 -12,23!", Wood, 4, c =>
                    {
                        c.Stroke("-3,0 -4,20", Wood.Shade.Fade(.8f), 1.8f);
                        c.Stroke("-12,24 0,27 12,24", Hue.Brass, 3.4f);
                    }));
                }

                break;
            case 3:
                f.Part("-23,-8 22,-8 31,24! 16,30 0,26 -16,30 -32,24!", Silver, 7, c => Mail(c, -4, 30));
                f.Part("-10,-8! 12,-8! 14,38! 2,46! -11,38!", Cloth, 6, c => c.Stroke("-11,33 2,41 14,33", Trim.Base, 3.4f));
                break;
            case 4:
                f.Part("-24,-8 23,-8 30,20 38,50! 20,56 0,53 -20,57 -40,50! -30,18", Cloth, 9, c =>
                {
                    c.Spot("-4,-10 14,-10 20,64 -8,64", Hue.Hex("ead8b4"));
                    c.Stroke("-3,-8 -8,62", Trim.Base, 3);
                    c.Stroke("14,-8 21,62", Trim.Base, 3);
                    c.Stroke("-41,45 -20,51 0,47 20,50 39,44", Trim.Base, 5);
                    c.Stroke("-20,2 -25,44", Cloth.Shade.Fade(.7f), 2.4f);
                });
                break;
            case 5:
                f.Part("-23,-8 22,-8 28,14 24,34! 12,24! 2,42! -8,24! -24,36! -29,14", Star, 7, c =>
                {
                    c.Stroke("-10,-6 -14,24", Star.Shade.Fade(.8f), 2.2f);
                    c.Stroke("12,-6 14,22", Star.Shade.Fade(.8f), 2.2f);
                });
                break;
            case 6:
                foreach (var (x, turn) in ((float, float)[])[(-20, 16), (19, -14), (0, 0)])
                {
                    f.At(
                        x, -2, turn,
                        () => f.Part("-12,-6! 12,-6! 14,12 8,30 0,36! -8,30 -14,12", Heart, 5, c => Vein(c, "0,-2 2,12 -1,30")));
                }

                break;
            case 1:
                foreach (var (x, turn, foot) in ((float, float, int)[])[(-19, 13, 28), (18, -12, 27), (-7, 5, 31), (6, -4, 29)])
                {
                    f.At(x, -2, turn, () => f.Part(
                        $"-8,-6! 8,-6! 9,{foot - 2}! -9,{foot}!", Plank, 5, c => c.Stroke($"2,2 1,{foot - 9}", Plank.Shade.Fade(.7f), 1.8f)));
                }

                break;
            default:
                f.Part("-21,-8 20,-8 26,18! 10,22 -4,20 -27,18!", Linen, 6, c => c.Stroke("-6,-4 -8,18", Linen.Shade.Fade(.6f), 2));
                break;
        }
    }

    private void Chest(Figure f)
    {
        switch (cut)
        {
            case 2:
                f.Part("-15,-60 15,-60 25,-50 27,-34 21,-14 0,-8 -22,-14 -29,-34 -25,-50", Brass, 8, c =>
                {
                    c.Stroke("5,-60 8,-34 5,-8", Brass.Shade, 2.4f);
                    c.Spot("-20,-46 -12,-52 -9,-38 -14,-26 -20,-32", Shine.Fade(.85f), 1.2f);
                    foreach (var (x, y) in ((float, float)[])[(-23, -36), (22, -36), (-16, -18), (17, -18)])
                    {
                        c.Dot(x, y, 2, Nail);
                    }
                });
                break;
            case 3:
                f.Part("-14,-60 14,-60 23,-50 25,-34 22,-10 -24,-10 -27,-34 -23,-50", Silver, 7, c => Mail(c, -60, -8));
                f.Part("-9,-58! 14,-58! 12,-10! -9,-10!", Cloth, 5, c =>
                {
                    c.Dot(2, -34, 7, Trim.Base);
                    c.Stroke("2,-46 2,-22", Trim.Base, 3);
                    c.Stroke("-8,-34 12,-34", Trim.Base, 3);
                });
                break;
            case 4:
                f.Part(
                    "-13,-60 13,-60 21,-50 23,-32 24,-10 -26,-10 -25,-32 -22,-50", Cloth, 8,
                    c => c.Spot("-2,-62 12,-62 14,-8 -3,-8", Hue.Hex("ead8b4")));
                f.Part("-26,-54 -14,-66 14,-66 25,-55 20,-36 0,-26 -23,-35", Rune, 6, c =>
                {
                    foreach (var rune in (string[])
                        ["-14,-52 -14,-40", "-14,-48 -8,-53", "2,-50 2,-36", "2,-42 8,-47", "2,-42 -4,-47", "15,-52 15,-42"])
                    {
                        c.Stroke(rune, Trim.Base.Fade(.7f), 5, 2);
                        c.Stroke(rune, Trim.Light, 2);
                    }
                });
                break;
            case 5:
                f.Part("-16,-62 16,-62 29,-52! 25,-32 19,-12 0,-6! -20,-12 -27,-32 -30,-52!", Star, 8, c =>
                {
                    c.Stroke("-26,-50 2,-30 27,-50", Star.Light.Fade(.7f), 2.4f);
                    c.Stroke("2,-30 1,-8", Star.Shade, 2.2f);
                    c.Spot("-21,-46 -14,-52 -12,-40 -16,-30", SKColors.White.Fade(.7f), 1.2f);
                });
                f.Part(Shape.Star(2, -32, 11, 4.6f, 4), Trim, 3);
                break;
            case 6:
                f.Part("-16,-61 15,-61 27,-50 28,-34 21,-14 0,-7 -22,-14 -30,-34 -27,-50", Heart, 8, c =>
                {
                    Vein(c, "2,-60 -2,-42 6,-26 2,-8");
                    Vein(c, "-2,-42 -16,-32 -22,-18");
                    Vein(c, "5,-28 16,-36 24,-48");
                });
                break;
            case 1:
                // Planks on a string
                f.Part("-16,-60! 16,-60! 25,-36 22,-8! 0,-5 -24,-8! -28,-36", Plank, 7, c =>
                {
                    foreach (var seam in (string[])["-11,-62 -17,-36 -13,-4", "0,-62 0,-4", "10,-62 15,-36 12,-4"])
                    {
                        c.Stroke(seam, Plank.Shade, 2.6f);
                    }

                    c.Stroke("-28,-33 0,-29 26,-33", Leather.Base, 3);
                });
                break;
            default:
                f.Part("-13,-60 13,-60 20,-52 21,-36 19,-10 -21,-10 -23,-36 -20,-52", Linen, 7, c =>
                {
                    c.Stroke("3,-58 5,-40", Linen.Shade, 2);
                    c.Stroke("-1,-50 9,-53", Leather.Base, 1.8f);
                    c.Stroke("0,-44 10,-47", Leather.Base, 1.8f);
                });
                break;
        }
    }

    private void Belt(Figure f)
    {
        f.Part("-23,-21 0,-17 21,-21! 22,-11! 0,-7 -24,-11!", cut == 0 ? Wood : Leather, 3);
        if (cut == 0)
        {
            f.Limb("-4,-14,5 -8,-4,4 -7,8,4", Wood, 2);
            return;
        }

        f.Part(Shape.Box(new(0, -20, 13, -7), 4), cut is 1 or 2 ? Brass : Trim, 3, c => c.Dot(6.5f, -13.5f, 2.6f, Nail));
    }

    private void Collar(Figure f)
    {
        switch (cut)
        {
            case 1:
                f.Part("-20,-60 -9,-68 13,-68 21,-61 18,-53 4,-49 -15,-51", Cloth, 5);
                break;
            case 2 or 3:
                f.Part("-24,-58 -10,-68 14,-68 25,-59 22,-47 5,-41 -17,-44 -27,-51", cut == 3 ? Cloth : Trim, 6, c =>
                {
                    c.Stroke("-22,-54 -4,-48 20,-53", Trim.Shade, 2.2f);
                    c.Stroke("-14,-46 -2,-43", Trim.Shade.Fade(.6f), 2);
                });
                break;
            case 4:
                f.Part(Shape.Circle(3, -30, 5.6f), Trim, 3);
                break;
            case 5 or 6:
                f.Part("-20,-58 -16,-72! 0,-64 16,-72! 21,-59 4,-53", Cloth, 5);
                break;
        }
    }

    private void Shoulder(Figure f)
    {
        switch (cut)
        {
            case 2 or 3 or 4:
                f.Part("-16,7! -18,-8 -7,-19 8,-18 17,-4 15,9! 0,4", Metal, 6, c =>
                {
                    c.Dot(-6, -9, 4.4f, 3, Shine.Fade(.9f), .8f);
                    c.Stroke("-15,3 0,0 14,4", Metal.Shade, 2);
                });
                break;
            case 5:
                f.Part(
                    "-17,8! -32,-10! -10,-20 9,-19 18,-4 15,10! 0,3", Star, 6,
                    c => c.Stroke("-28,-8 -6,-9 14,0", Star.Light.Fade(.8f), 2.2f));
                break;
            case 6:
                f.Part("-18,9! -22,-8 -12,-22 6,-22 19,-8 16,10! 0,4", Heart, 6, c => Vein(c, "-14,-4 0,-10 12,0"));
                f.At(-10, -16, -30, () => f.Part("0,4 -8,-8 0,-22! 9,-8", Tone.Leaf, 3, c => c.Stroke("0,2 0,-16", Hue.Moss, 1.6f)));
                break;
        }
    }

    private void Hand(Figure f)
    {
        f.Part("-8,22 0,19 9,22 11,30 5,38 -5,37 -10,30", _skin, 3);
        switch (cut)
        {
            case 0:
                f.Limb("0,0,13 0,8,13 0,14,13", Linen, 3);
                break;
            case 1:
                f.Limb("0,0,14 0,12,15 0,22,17", Leather, 4, c => c.Stroke("-9,17 9,17", Hue.Sap.Fade(.8f), 2));
                break;
            case 4:
                f.Part("-8,-4 8,-4 13,12 19,25! 0,29 -18,25! -12,12", Cloth, 5, c => c.Stroke("-19,21 0,25 19,21", Trim.Base, 4));
                break;
            default:
                f.Part("-8,-2 8,-2 9,12 13,23! 0,26 -13,23! -9,12", Metal, 4, c => c.Stroke("-12,18 0,21 12,18", Metal.Shade.Fade(.8f), 2));
                break;
        }
    }

    private void Boot(Figure f)
    {
        f.Part(
            "-10,2 10,2 11,17 21,23 24,31 22,36! -11,36! -13,20", cut is 0 or 1 or 4 ? Leather : Metal, 5,
            c => c.Stroke("-14,35 26,35", Hue.Hex("3a2238"), 5));
        f.Part("-12,-2 0,1 12,-2! 13,8! 0,11 -13,8!", cut is 0 or 1 ? Linen : Cloth, 3);
    }

    private static void Mail(SKCanvas c, float top, float foot)
    {
        for (var y = top; y < foot; y += 5.5f)
        {
            for (var x = -34f + (y - top) / 5.5f % 2 * 4; x < 36; x += 8)
            {
                c.Stroke($"{x - 3.6f},{y} {x},{y + 3.4f} {x + 3.6f},{y}", Silver.Shade.Fade(.75f), 1.6f);
            }
        }
    }

    /// <summary>Sap that still runs in the wood.</summary>
    private void Vein(SKCanvas c, Points line)
    {
        c.Stroke(line, Heart.Shade, 5);
        c.Stroke(line, Trim.Base.Fade(.9f), 4.4f, 1.8f);
        c.Stroke(line, Trim.Light, 1.9f);
    }
}
