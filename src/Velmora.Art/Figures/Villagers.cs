/*
 * Paints the game's characters straight onto a Skia canvas from hand-placed outlines. Nothing is
 * sorted by depth: a figure's code runs from back to front, so moving a statement changes what
 * covers what. Coordinates are absolute figure units, with the ground near y = 0 and heads towards
 * -250, so parts that touch share numbers across statements and methods. Paired parts come from
 * loops over side = -1 and 1, which flip x when it is multiplied by side. Smith and Merchant are
 * split into public part methods whose call order is again the depth order, while At places a
 * whole figure in a scene.
 */
namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The people of the game. Figures stand on 0, 0 and are 250 high: scale the canvas to place them.</summary>
internal static class Villagers
{
    /// <summary>
    /// The colours of a tone run from light through base to shade. Sprout, Wheat and the others are
    /// shared by several methods, so changing one recolours all the shapes that use it.
    /// </summary>
    public static readonly Tone Wheat = new(new(0xffffe6ae), new(0xffe3a55f), new(0xff9c5a48));
    public static readonly Tone CloakBlue = new(new(0xff7f9cec), new(0xff4256a8), new(0xff28215f));
    public static readonly Tone Sprout = new(new(0xffe3f59a), new(0xff8fc96a), new(0xff4a8060));
    public static readonly Tone Skin = new(new(0xffffe6cc), new(0xfff2b996), new(0xffb8706a));
    private static readonly Tone Trousers = new(new(0xff7a6a9a), new(0xff4a3d6a), new(0xff2a2045));

    /// <summary>
    /// Builds a new value on each read, so SmithBody and SmithArm can set their own Rim on it
    /// without changing the light of the other figures.
    /// </summary>
    private static Lighting Soft => new() { Rim = Hue.Amber, RimPower = .8f };

    /// <summary>
    /// The scale is height / 250, so a height of 125 draws at half size with the figure's 0, 0
    /// landing on x, y. The figure gets the same canvas, already placed, and needs to know nothing
    /// of its position.
    /// </summary>
    public static void At(SKCanvas c, float x, float y, float height, Action<SKCanvas> figure, SKColor? tint = null) =>
        c.At(x, y, height / 250, () => figure(c), tint: tint);

    // ---- Hero ----

    private static void Boots(SKCanvas c, Lighting light)
    {
        // Only the centres are multiplied by side; offsets such as -15 and +15 keep their sign.
        // The top of the boot spans -36 to -6 on the left and 6 to 36 on the right, so the shape
        // is moved across rather than flipped.
        foreach (var side in (int[])[-1, 1])
        {
            new Limb(side * 18, -58, 28, side * 20, -34, 25, side * 21, -16, 24).Paint(c, Trousers, light, 4, .1f);
            c.Body(Shape.Round(
                side * 21 - 15, -30, side * 21 + 15, -30, side * 22 + 16, -12, side * 26 + 16, -4, side * 24 + 14, 2, side * 24 - 14, 2,
                side * 22 - 17, -6, side * 21 - 15, -16), Tone.Hide, 6, 4, Hue.Amber);
            // The cuff goes on last because it hides the seam: it covers y -37 to -25, and the
            // boot begins at -30 over the leg. Its tone stops at the hide's base colour, which
            // keeps it paler than the boot.
            c.Body(
                Shape.Board(new(side * 21 - 17, -37, side * 21 + 17, -25), 5, 3),
                new(Tone.Hide.Light, Tone.Hide.Light.Mix(Tone.Hide.Base, .5f), Tone.Hide.Base), 3,
                3.5f);
        }
    }

    /// <summary>A tall eye: dark above, its colour below, one highlight towards the light.</summary>
    public static void Eye(SKCanvas c, float x, float y, float rx, float ry, SKColor iris)
    {
        // All sizes derive from rx and ry, so the eye keeps its proportions at any scale. With rx
        // 10 and ry 15, as on the pup, the lid line is 3.6 thick and the white highlight sits 3
        // left of and 6.3 above the centre.
        var eye = Shape.Oval(x, y, rx, ry);
        c.Fill(eye, Brush.Down(y - ry, y + ry, Hue.Line, Hue.Ink, iris));
        c.Stroke(Shape.Open(
            x - rx * .95f, y - ry * .5f, x - rx * .5f, y - ry * .9f, x, y - ry, x + rx * .5f, y - ry * .9f, x + rx * .95f, y - ry * .5f),
            Hue.Line, rx * .36f);
        // The offset is not mirrored for the other eye, so a pair of eyes catches the light on the
        // same side.
        c.Fill(Shape.Oval(x - rx * .3f, y - ry * .42f, rx * .42f, ry * .32f), SKColors.White);
        c.Fill(Shape.Oval(x + rx * .25f, y + ry * .55f, rx * .36f, ry * .16f), iris.Mix(SKColors.White, .5f).Fade(.75f));
    }

    /// <summary>The hero from behind, lantern raised, scarf in the wind.</summary>
    public static void HeroFromBehind(SKCanvas c)
    {
        // Depth runs from boots and raised arm through cloak, scarf and hair to pole, hand and
        // lantern. The arm comes before the cloak so that its shoulder end is hidden.
        var light = Soft;
        Boots(c, light);
        new Limb(38, -132, 26, 66, -140, 22, 84, -168, 20).Paint(c, CloakBlue, light, 4, .1f);
        // The hem's outer corners, -76, -34 and 60, -34, are given twice in a row. Move both
        // copies together, or the outline gains an extra point there.
        c.Body(Shape.Round(
            -30, -148, -50, -110, -66, -60, -76, -34, -76, -34, -50, -42, -30, -32, -6, -42, 14, -32, 38, -42, 60,
            -34, 60, -34, 52, -90, 32,
            -148, 0, -156), CloakBlue, 11, 4, Hue.Amber, .95f);
        c.Stroke(Shape.Open(-18, -140, -30, -95, -40, -52), Hue.Line.Fade(.45f), 3);
        c.Stroke(Shape.Open(12, -140, 18, -95, 22, -48), Hue.Line.Fade(.45f), 3);
        c.Body(
            Shape.Round(-20, -142, -60, -138, -96, -112, -128, -118, -128, -118, -112, -92, -84, -88, -50, -112, -18, -126),
            Tone.Scarf, 6, 4, Hue.Sap);
        c.Body(Shape.Round(-38, -150, 0, -162, 38, -150, 36, -130, 0, -122, -36, -130), Tone.Scarf, 6, 4, Hue.Sap);
        // Comes after the scarf so that the lower locks fall over it.
        HairFromBehind(c);
        // The pole passes the end of the arm at 84, -168, and the hand painted afterwards covers
        // both, which makes it look gripped. Its top at 92, -250 is where the hook starts, and the
        // hook ends at 112, -246, where the lantern is hung. Shift one of these and the rest must
        // follow.
        new Limb(78, -120, 9, 86, -175, 9, 92, -250, 8).Paint(c, Tone.Hide, light, 3.5f, .3f);
        c.Cord(Shape.Open(92, -250, 104, -258, 112, -246), Hue.Brass, 4, 9);
        c.Body(Shape.Pebble(86, -172, 13, 13, 5, .06f), Skin, 5, 4, Hue.Sap);
        Props.Lantern(c, 112, -246, 46);
    }

    private static void HairFromBehind(SKCanvas c)
    {
        // The ears go under the hair, which hides their roots: they start at 50 from the middle
        // and reach 84, while the hair is only about 66 wide on either side.
        foreach (var side in (int[])[-1, 1])
        {
            c.Body(
                Shape.Round(side * 50, -186, side * 50, -186, side * 84, -204, side * 84, -204, side * 74, -180, side * 52, -170),
                Skin, 4, 4, Hue.Sap);
        }

        // The lower edge is a zigzag of locks. Their tips, such as -42, -144 and 6, -134, are the
        // points written twice.
        var hair = Shape.Round(
            -56, -190, -58, -172, -66, -158, -66, -158, -50, -160, -42, -144, -42, -144, -30, -152, -20, -136, -20, -136, -8, -148, 6,
            -134, 6, -134, 14, -148, 28, -140, 28, -140, 34, -154, 52, -148, 52, -148, 50, -162, 66, -164, 66, -164, 58, -180, 58,
            -204, 44, -236, 16, -252,
            -18, -250, -46, -232);
        c.Body(hair, Wheat, 13, 4, Hue.Sap, .95f);
        // The shadow band spans -70 to 70 and reaches down to -120, well past the hair. Inside
        // confines it to the outline, so the band needs no matching edge of its own.
        c.Inside(hair, () =>
        {
            c.Soft(Shape.Round(-70, -168, -30, -176, 10, -168, 70, -178, 70, -120, -70, -120), Wheat.Shade.Fade(.55f), 6);
            // Each entry is the lower tip of a strand and its lean. The upper end lies at x + 2 *
            // lean, 56 higher, so the strand at -44 with lean 9 ends at -26 and the one at 52 with
            // lean -10 ends at 32: the signs draw them together towards the crown.
            foreach (var (x, y, lean) in ((float, float, float)[])
                [(-44, -146, 9), (-20, -138, 5), (6, -136, -2), (29, -142, -7), (52, -150, -10)])
            {
                c.Fill(
                    Shape.Round(x, y, x, y, x + lean - 4, y - 30, x + lean * 2, y - 56, x + lean * 2, y - 56, x + lean + 5, y - 28),
                    Wheat.Shade.Fade(.7f));
            }

            c.Stroke(Shape.Open(-42, -214, -30, -232, -10, -242), new SKColor(0xfffff8dc).Fade(.8f), 5);
        });
        SproutOnHead(c, 2, -246);
    }

    /// <summary>Two leaves on the crown of the head: the mark by which the hero is known at any size.</summary>
    public static void SproutOnHead(SKCanvas c, float x, float y)
    {
        // The point x, y is on the scalp. The stem starts 6 below it, overlapping the hair, and
        // both leaves start near its upper end and cover it. The leaves rise up to 54 above y, so
        // on the hero, at y = -246, they reach about -300: leave room above the nominal 250 when
        // placing him.
        c.Cord(Shape.Open(x, y + 6, x - 2, y - 8, x + 2, y - 20), Sprout.Base, 5, 12);
        c.Body(
            Shape.Round(
                x + 2, y - 18, x + 2, y - 18, x - 8, y - 38, x - 26, y - 44, x - 46, y - 38, x - 46, y - 38, x - 36,
                y - 20, x - 18, y - 14),
            Sprout,
            5, 4, Hue.Sap);
        c.Body(
            Shape.Round(
                x + 2, y - 18, x + 2, y - 18, x + 8, y - 42, x + 28, y - 54, x + 52, y - 52, x + 52, y - 52, x + 42,
                y - 28, x + 22, y - 16),
            Sprout,
            5, 4, Hue.Sap);
        c.Stroke(Shape.Open(x - 4, y - 22, x - 20, y - 30, x - 36, y - 34), Sprout.Shade.Fade(.7f), 2.6f);
        c.Stroke(Shape.Open(x + 8, y - 24, x + 24, y - 36, x + 42, y - 46), Sprout.Shade.Fade(.7f), 2.6f);
    }

    // ---- Moss pup: a ball of moss with leaf ears and a bud of light for a tail ----

    public static void Pup(SKCanvas c)
    {
        // Tail and paws lie behind the body, the body behind the ears, and the ears behind the
        // head. The face goes on last.
        var light = Soft;
        var moss = new Tone(new(0xffd5e88a), new(0xff7fb070), new(0xff3f6a64));
        new Limb(64, -50, 12, 100, -72, 11, 112, -118, 8).Paint(c, moss, light, 4, .2f);
        // The glow is laid down before the bud, so the light spreads behind it and leaves its
        // colours clear.
        c.Glow(112, -134, 100, Hue.Amber, .8f);
        c.Body(
            Shape.Round(112, -112, 96, -134, 112, -168, 112, -168, 130, -134),
            new(new(0xfffffbe0), new(0xffffc95a), new(0xffe8783a)), 6, 4, Hue.Sap);
        // The outer paws come first, so the inner ones overlap them: the paw at -40 reaches to
        // -23, and the one at -16 begins at -33.
        foreach (var x in (float[])[-40, 44, -16, 20])
        {
            c.Body(Shape.Pebble(x, -9, 17, 12, 3, .04f), Tone.Linen, 5, 4, Hue.Amber);
        }

        Foliage.Clump(c, 4, -58, 76, 48, 20, moss, light, 7, 0, .9f, 4);
        // The head is centred on x = -6, not 0, hence the - 6 after the mirrored terms here and at
        // the eyes. The ears are painted before the head clump so that the moss covers their
        // roots.
        foreach (var side in (int[])[-1, 1])
        {
            var ear = Shape.Round(
                side * 34 - 6, -148, side * 34 - 6, -148, side * 52 - 6, -206, side * 104 - 6, -214, side * 104 - 6, -214, side * 100 - 6,
                -164, side * 62 - 6, -130);
            c.Body(ear, moss, 8, 4, Hue.Sap);
            c.Stroke(Shape.Open(side * 46 - 6, -144, side * 66 - 6, -172, side * 94 - 6, -204), moss.Shade, 3.4f);
        }
        Foliage.Clump(c, -6, -110, 72, 56, 20, moss, light, 9, 0, .9f, 4);
        c.Body(Shape.Round(-56, -100, -46, -128, -6, -138, 34, -128, 44, -100, 32, -76, -6, -67, -44, -76), Tone.Linen, 7, 3, null);
        // Nine leaves form a fringe over the top edge of the face. Dividing by 8 makes the arch
        // symmetrical: y is -131 at i = 0 and i = 8 and -140 at i = 4, while x runs from -52 to 40
        // around the middle at -6. Base and light moss alternate so that neighbours stay distinct.
        for (var i = 0; i < 9; i++)
        {
            Foliage.Leaf(c, -52 + i * 11.5f, -131 - 9 * MathF.Sin(i / 8f * MathF.PI), 21, 98 - i * 3, i % 2 == 0 ? moss.Base : moss.Light);
        }

        foreach (var side in (int[])[-1, 1])
        {
            Eye(c, side * 24 - 6, -99, 10, 15, new SKColor(0xff5f9a5a));
            c.Soft(Shape.Oval(side * 38 - 6, -83, 9, 5.5f), new SKColor(0xfff0705a).Fade(.5f), 3);
        }
        c.Fill(Shape.Round(-14, -93, -6, -96, 2, -93, -2, -87, -6, -85, -10, -87), Hue.Line);
        c.Stroke(Shape.Open(-13, -79, -6, -75, 1, -79), Hue.Line, 3);
    }

    // ---- Smith: a badger as broad as his anvil ----

    private static readonly Tone Grey = new(new(0xffc9bccf), new(0xff857a98), new(0xff493f62));
    private static readonly Tone Snow = new(new(0xfffffaf0), new(0xffefe0dc), new(0xffa892b4));
    private static readonly Tone Dark = new(new(0xff5f5478), new(0xff372c4e), new(0xff1f1633));

    public static void Smith(SKCanvas c)
    {
        // The hammer has to precede the arm, whose fist then closes over the handle. Code that
        // paints the parts itself needs the same order.
        SmithBody(c);
        SmithHammer(c);
        SmithArm(c);
        SmithHead(c);
    }

    public static void SmithBody(SKCanvas c)
    {
        var light = Soft;
        light.Rim = Hue.Ember;
        foreach (var side in (int[])[-1, 1])
        {
            c.Body(Shape.Round(
                side * 34 - 24, -46, side * 34 + 24, -46, side * 36 + 27, -10, side * 36 + 22, 3, side * 36 - 24, 3, side * 36 - 26, -10),
                Tone.Hide, 8, 4, Hue.Ember);
        }

        // This arm starts inside the barrel's outline and is painted first, so the chest covers
        // the shoulder. The hand at the end of the method covers its lower end.
        new Limb(62, -134, 50, 100, -108, 46, 96, -62, 38).Paint(c, Grey, light, 4, .35f, 4);
        var barrel = Shape.Round(-66, -148, -88, -92, -74, -34, 0, -24, 74, -34, 88, -92, 66, -148, 0, -166);
        c.Body(barrel, Grey, 14, 4, Hue.Ember, .9f);
        var apron = Shape.Round(
            -44, -150, -44, -150, -52, -112, -70, -96, -68, -40, -62, -18, -62, -18, 0, -8, 62, -18, 62, -18, 68, -40, 70, -96, 52, -112,
            44, -150, 44, -150, 0, -140);
        c.Body(apron, Tone.Hide, 11, 4, Hue.Sap);
        c.Stroke(Shape.Open(-58, -92, 0, -82, 58, -92), Tone.Hide.Shade, 4);
        c.Body(
            Shape.Board(new(-30, -76, 30, -42), 8, 3),
            new(Tone.Hide.Light, Tone.Hide.Base.Mix(Tone.Hide.Light, .35f), Tone.Hide.Shade), 4, 3);
        c.Body(Shape.Board(new(8, -100, 16, -62), 3), Tone.Brass, 2, 3);
        c.Body(Shape.Pebble(97, -52, 22, 21, 3), Dark, 7, 4, Hue.Ember);
    }

    /// <summary>The arm hangs on -62, -134; what the hand holds lies behind it.</summary>
    public static void SmithArm(SKCanvas c)
    {
        var light = Soft;
        light.Rim = Hue.Ember;
        new Limb(-62, -134, 50, -104, -122, 46, -104, -164, 38).Paint(c, Grey, light, 4, .35f, 5);
        // The fist's centre, -104, -172, is also the origin of SmithHammer. Change them together,
        // or the hammer leaves the hand.
        c.Body(Shape.Pebble(-104, -172, 23, 22, 4), Dark, 7, 4, Hue.Ember);
    }

    /// <summary>
    /// Drawn in coordinates local to the grip, so the turn pivots on the fist. Before turning, the
    /// handle runs from 52 below the grip to 80 above it.
    /// </summary>
    public static void SmithHammer(SKCanvas c) => c.At(-104, -172, 1, () =>
    {
        new Limb(0, 52, 13, 0, -18, 13, 0, -80, 13).Paint(c, Tone.Hide, Soft, 4, .4f);
        c.Body(
            Shape.Board(new(-42, -110, 42, -64), 10, 5, 2), new(new(0xffdfe6f5), new(0xff8f94b8), new(0xff4a4670)), 9, 4, Hue.Ember, .9f);
        // The band stands 4 units proud of the hammer head above and below, -114 to -60 against
        // -110 to -64, so it reads as wrapped around it.
        c.Body(Shape.Board(new(-10, -114, 10, -60), 5), Tone.Brass, 4, 3);
    }, turn: -14);

    public static void SmithHead(SKCanvas c)
    {
        foreach (var side in (int[])[-1, 1])
        {
            c.Body(Shape.Pebble(side * 50, -232, 18, 17, 4), Dark, 5, 4, Hue.Ember);
            c.Fill(Shape.Oval(side * 50, -229, 8, 8), Snow.Base);
        }
        var head = Shape.Round(
            -62, -186, -80, -166, -80, -166, -62, -158, -56, -144, -56, -144, -34, -142, 0, -132, 34, -142, 56, -144, 56, -144, 62, -158,
            80, -166, 80, -166, 62, -186, 50, -228, 0, -244, -50, -228);
        c.Body(head, Snow, 10, 4, Hue.Ember, .9f);
        c.Inside(head, () =>
        {
            // The dark stripes begin above the skull, at -248 against its top at -244, and depend
            // on Inside to end at its edge. They are wide enough, 14 to 46 from the middle, to
            // hold the eyes at 27.
            foreach (var side in (int[])[-1, 1])
            {
                c.Fill(Shape.Round(
                    side * 14, -248, side * 13, -216, side * 14, -188, side * 18, -166, side * 18, -166, side * 36, -172, side * 44, -196,
                    side * 46, -246), new SKColor(0xff5b4d78), new SKColor(0xff41355c));
            }
        });
        foreach (var side in (int[])[-1, 1])
        {
            c.Fill(Shape.Oval(side * 27, -189, 8.5f, 11.5f), Hue.Night);
            c.Fill(Shape.Oval(side * 27 - 2.6f, -194, 3.7f, 4.3f), SKColors.White);
            c.Fill(Shape.Oval(side * 27 + 2, -182, 3.4f, 1.8f), Grey.Light.Fade(.6f));
            c.Stroke(Shape.Open(side * 22, -208, side * 29, -210, side * 36, -206), Grey.Light.Fade(.8f), 4);
        }
        // The muzzle follows the stripes because it covers their inner lower ends. Nose and mouth
        // then go on top of it.
        c.Body(Shape.Round(-26, -166, -18, -182, 0, -186, 18, -182, 26, -166, 16, -148, 0, -144, -16, -148), Snow, 6, 3);
        c.Fill(Shape.Round(-13, -178, 0, -182, 13, -178, 8, -168, 0, -164, -8, -168), Hue.Line);
        c.Fill(Shape.Oval(-4, -177, 4, 2), SKColors.White.Fade(.6f));
        c.Stroke(Shape.Open(0, -165, 0, -160), Hue.Line, 3);
        c.Stroke(Shape.Open(-13, -160, -6, -154, 0, -153, 6, -154, 13, -160), Hue.Line, 3.2f);
        c.Body(
            Shape.Round(-54, -222, -54, -222, 0, -240, 54, -222, 54, -222, 52, -212, 52, -212, 0, -228, -52, -212, -52, -212),
            Tone.Scarf, 3, 3.5f);
    }

    // ---- Merchant: an owl in a patched shawl ----

    private static readonly Tone Plume = new(new(0xffd9a982), new(0xff9a6668), new(0xff523560));

    public static void Merchant(SKCanvas c)
    {
        // The wing comes last so that the purse hangs in front of the shawl.
        MerchantBody(c);
        MerchantHead(c);
        MerchantWing(c);
    }

    public static void MerchantBody(SKCanvas c)
    {
        var plume = Plume;
        var shawl = new Tone(new(0xffc79af0), new(0xff7f56b0), new(0xff44296f));
        foreach (var side in (int[])[-1, 1])
        {
            // Three toes to a foot, closer at the top than on the ground: on the right foot their
            // centres go from 15, 26 and 37 to 12, 26 and 40.
            for (var t = -1; t <= 1; t++)
            {
                c.Body(
                    Shape.Round(
                        side * 26 + t * 11 - 6, -10, side * 26 + t * 11 + 6, -10, side * 26 + t * 14 + 6, 2, side * 26 + t * 14 - 6, 2),
                    Tone.Brass, 3,
                    3);
            }
        }

        c.Body(Shape.Round(40, -120, 92, -96, 100, -44, 78, -18, 78, -18, 58, -30, 40, -60), plume, 9, 4, Hue.Amber);
        var body = Shape.Round(-60, -140, -80, -80, -62, -22, 0, -8, 62, -22, 80, -80, 60, -140, 0, -160);
        c.Body(body, plume, 13, 4, Hue.Amber);
        c.Inside(body, () =>
        {
            c.Fill(Shape.Round(-44, -120, -52, -60, -34, -20, 0, -12, 34, -20, 52, -60, 44, -120), Tone.Linen.Light, Tone.Linen.Base);
            // Small V strokes make the breast feathers. Rows are 17 apart, and row % 2 * 7 shifts
            // the odd ones by about half of the 15 step, so the marks interlock: row 0 is centred
            // on -45 to 45, row 1 on -38 to 52. Strokes that run past the body are cut by Inside.
            for (var row = 0; row < 4; row++)
            {
                for (var i = -3; i <= 3; i++)
                {
                    c.Stroke(
                        Shape.Open(i * 15 + row % 2 * 7 - 6, -78 + row * 17, i * 15 + row % 2 * 7, -71 + row * 17, i * 15 + row % 2 * 7 + 6,
                            -78 + row * 17), plume.Base.Fade(.45f), 3.4f);
                }
            }
        });
        var cape = Shape.Round(
            -56, -146, -78, -122, -94, -78, -94, -78, -66, -84, -40, -72, 0, -92, 40, -72, 66, -84, 94, -78, 94, -78, 78, -122, 56, -146,
            0, -150);
        c.Body(cape, shawl, 9, 4, Hue.Amber);
        // The trim runs to 96 on either side, beyond the cape's tips at 94, so that it meets the
        // edge without a gap. The patch turns about 45, -116, its own centre, and so stays in
        // place.
        c.Inside(cape, () =>
        {
            c.Stroke(Shape.Open(-96, -90, -66, -96, -40, -84, 0, -104, 40, -84, 66, -96, 96, -90), Hue.Amber, 5);
            c.Body(Shape.Board(new(34, -126, 56, -106), 4).Turned(14, 45, -116), Tone.Scarf, 3, 2);
        });
        c.Body(Shape.Circle(0, -100, 11), Tone.Brass, 4, 3.5f, Hue.Sap);
    }

    /// <summary>The wing with the purse hangs on -66, -100.</summary>
    public static void MerchantWing(SKCanvas c)
    {
        c.Body(Shape.Round(-70, -104, -102, -84, -104, -54, -84, -34, -66, -44, -58, -76), Plume, 8, 4, Hue.Sap);
        Purse(c, -88, -30);
    }

    public static void MerchantHead(SKCanvas c)
    {
        var plume = Plume;
        var head = Shape.Round(
            -66, -190, -76, -232, -76, -262, -76, -262, -46, -244, 0, -250, 46, -244, 76, -262, 76, -262, 76, -232, 66, -190, 40, -148, 0,
            -140, -40, -148);
        c.Body(head, plume, 11, 4, Hue.Amber, .9f);
        // Pupils sit at 30 and irises at 32, which turns the gaze slightly inward. The highlight's
        // - 5 is not mirrored, so both eyes are lit from the left.
        foreach (var side in (int[])[-1, 1])
        {
            var disc = Shape.Round(
                side * 2, -196, side * 12, -224, side * 36, -230, side * 60, -212, side * 62, -186, side * 44, -160, side * 16, -158);
            c.Body(disc, Tone.Linen, 6, 3);
            c.Fill(Shape.Circle(side * 32, -193, 21), new SKColor(0xffffd060), new SKColor(0xfff08a30));
            c.Fill(Shape.Oval(side * 30, -191, 14, 17), Hue.Line);
            c.Fill(Shape.Oval(side * 30 - 5, -199, 5.2f, 5.8f), SKColors.White);
            c.Cord(Shape.Circle(side * 32, -193, 24), Hue.Brass, 4, 8);
            c.Stroke(Shape.Open(side * 16, -209, side * 22, -215, side * 30, -217), Hue.Sap, 2.5f);
        }
        // Bridges the spectacles: rings of radius 24 around 32 leave their inner edges at 8, and
        // the bridge ends at 9, just overlapping them.
        c.Cord(Shape.Open(-9, -196, 0, -200, 9, -196), Hue.Brass, 4, 8);
        c.Body(Shape.Round(0, -188, 0, -188, 12, -176, 0, -154, 0, -154, -12, -176), Tone.Brass, 5, 3.5f);
        // The brows follow the spectacles and lie over the discs. Their tone starts at the
        // plumage's base colour, so they stand out darker than the head.
        foreach (var side in (int[])[-1, 1])
        {
            c.Body(Shape.Round(
                side * 10, -234, side * 10, -234, side * 40, -246, side * 78, -268, side * 78, -268, side * 68, -232, side * 44, -226),
                new(plume.Base, plume.Base.Mix(plume.Shade, .5f), plume.Shade), 4, 3);
        }
    }

    private static void Purse(SKCanvas c, float x, float y)
    {
        // Body, gathered neck, then the tie at y - 12 to hide the seam between them. The neck
        // rises to y - 26, so with y = -30 it overlaps the tip of the wing that holds it.
        c.Body(
            Shape.Round(x - 8, y - 14, x - 26, y + 6, x - 22, y + 24, x, y + 29, x + 22, y + 24, x + 26, y + 6, x + 8, y - 14),
            Tone.Hide, 7, 4, Hue.Sap);
        c.Body(Shape.Round(x - 9, y - 12, x - 16, y - 26, x, y - 22, x + 16, y - 26, x + 9, y - 12), Tone.Hide, 4, 4);
        c.Stroke(Shape.Open(x - 10, y - 12, x, y - 9, x + 10, y - 12), Hue.Amber, 4.5f);
        c.Body(Shape.Circle(x, y + 8, 9), Tone.Brass, 4, 2.5f);
    }
}
