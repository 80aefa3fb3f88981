namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What lies flat and carries other things: wood in brass, paper, strips and hollows.</summary>
internal static class Boards
{
    private static readonly SKColor WoodLight = Hue.Hex("54387f"), WoodDark = Hue.Hex("2b1a4c");

    /// <summary>Dark plum wood in a brass rim. The rim stands higher than the wood, so it throws a shadow inward.</summary>
    public static void Plain(SKCanvas c, SKRect r)
    {
        var seed = SeedOf(r);
        using var frame = Shape.Board(r, 24, seed);
        c.Drop(frame, 3, 10, 12);
        BrassRim(c, frame, r);
        var bed = r.Inset(6.5f);
        using var board = Shape.Board(bed, 18, seed + 1, 1);
        c.Inside(board, () =>
        {
            Wood(c, bed, seed, 1.25f);
            using (var dusk = Ink.Down(bed, Hue.Hex("8a5fc0").Fade(.2f), Hue.Night.Fade(0), Hue.Night.Fade(.55f)))
            {
                c.DrawRect(bed, dusk);
            }

            c.Glow(bed.Left + bed.Width * .25f, bed.Top, MathF.Max(bed.Width, bed.Height) * .6f, Hue.Amber, .15f);
            c.Crescent(board, 4, 6, Hue.Shadow.Fade(.62f), 5);
            c.Crescent(board, -2, -2, Hue.Amber.Fade(.35f), 1.2f);
        });
        c.Outline(board, 2.4f);
    }

    /// <summary>Light around the chosen one of several boards.</summary>
    public static void Halo(SKCanvas c, SKRect r)
    {
        using var frame = Shape.Board(r, 24, SeedOf(r));
        c.Stroke(frame, Hue.Amber, 12, 7);
        c.Stroke(frame, Hue.Hex("fff0b8"), 11);
    }

    /// <summary>Dark plum wood in a brass rim, with a brass leaf over each corner.</summary>
    public static void Panel(SKCanvas c, SKRect r)
    {
        Plain(c, r);
        foreach (var (x, sx) in ((float, int)[])[(r.Left, 1), (r.Right, -1)])
        {
            foreach (var (y, sy) in ((float, int)[])[(r.Top, 1), (r.Bottom, -1)])
            {
                CornerLeaf(c, SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateScale(sx, sy)));
            }
        }
    }

    /// <summary>A sheet to read from, singed at the edges.</summary>
    public static void Parchment(SKCanvas c, SKRect r)
    {
        var seed = SeedOf(r);
        using var sheet = Shape.Board(r, 13, seed, 2);
        c.Drop(sheet, 1, 4, 4);
        c.Inside(sheet, () =>
        {
            var all = r.Inset(-4);
            using (var paper = Ink.Slope(new(r.Left, r.Top), new(r.Right, r.Bottom), Hue.Hex("fff3d9"), Hue.Parchment, Hue.Hex("e9cf9f")))
            {
                c.DrawRect(all, paper);
            }

            Surface.Mottle(c, all, Hue.Hex("d3a768"), 110, .3f, seed);
            c.Crescent(sheet, -3, -4, Hue.Hex("b9804a").Fade(.55f), 5);
            c.Crescent(sheet, 3, 3, Hue.Hex("c9965c").Fade(.4f), 5);
            c.Crescent(sheet, 1, 1.4f, SKColors.White.Fade(.7f), .5f);
        });
        c.Stroke(sheet, Hue.Hex("5b3438"), 2.2f);
    }

    /// <summary>One line of a list.</summary>
    public static void Strip(SKCanvas c, SKRect r) => Strip(c, r, Tone.Plum.Dim(.1f));

    public static void LockedStrip(SKCanvas c, SKRect r) => Strip(c, r, Tone.Plum.Dim(.55f));

    /// <summary>The chosen line turns to paper and shines.</summary>
    public static void ChosenStrip(SKCanvas c, SKRect r)
    {
        c.Haze(Shape.Board(r.Inset(-1), 17, 2), Hue.Amber.Fade(.9f), 10, 6, SKBlendMode.SrcOver);
        Parchment(c, r);
    }

    /// <summary>Paper let into wood, to write on.</summary>
    public static void Field(SKCanvas c, SKRect r)
    {
        using var frame = Shape.Board(r, 14, 6, 1);
        c.Drop(frame, 1, 4, 4);
        c.Body(frame, Tone.Wood, 4);
        var inner = r.Inset(4);
        using var sheet = Shape.Board(inner, 10, 7, 1);
        c.Inside(sheet, () =>
        {
            using (var paper = Ink.Down(inner, Hue.Hex("e8cf9f"), Hue.Parchment, Hue.Hex("fff3d9")))
            {
                c.DrawRect(inner, paper);
            }

            c.Crescent(sheet, 2, 5, Hue.Hex("8a5a44").Fade(.6f), 3);
        });
        c.Stroke(sheet, Hue.Hex("3d2233"), 2.2f);
    }

    /// <summary>A paper tag that explains something; its tip is a picture of its own.</summary>
    public static void Tag(SKCanvas c, SKRect r)
    {
        using var tag = Shape.Board(r, 13, 9);
        c.Drop(tag, 2, 6, 6);
        c.Body(tag, Tone.Paper, 5);
    }

    public static void TagTip(SKCanvas c, SKRect r)
    {
        using var tip = Shape.Cut($"{r.Left},{r.Top}! {r.Right},{r.Top}! {r.MidX + r.Width * .1f},{r.Bottom}!");
        c.Fill(tip, Tone.Paper.Base.Mix(Tone.Paper.Shade, .3f));
        c.Stroke($"{r.Left},{r.Top}! {r.MidX + r.Width * .1f},{r.Bottom}! {r.Right},{r.Top}!", Hue.Line, 3);
    }

    /// <summary>A brass-rimmed trough of wood in which a number stands.</summary>
    public static void Pill(SKCanvas c, SKRect r)
    {
        using var pill = Shape.Board(r, r.Height / 2, 3, .8f);
        using var bed = Shape.Board(r.Inset(3), r.Height / 2 - 3, 3, .8f);
        c.Drop(pill, 1, 4, 4);
        BrassRim(c, pill, r);
        c.Inside(bed, () =>
        {
            Wood(c, r, 4, 1.1f);
            c.Crescent(bed, 2, 5, Hue.Line.Fade(.7f), 3);
        });
    }

    /// <summary>A pointed shield of cloth in brass, for the one number that counts.</summary>
    public static void Plate(SKCanvas c, SKRect r)
    {
        using var plate = Hexagon(r, 0);
        c.Drop(plate, 1, 7, 7);
        c.Body(plate, Tone.Brass, 6, 3.6f);
        c.Body(Hexagon(r, 1), Tone.Wine, 7, 2.4f);

        static SKPath Hexagon(SKRect r, float inner)
        {
            float x = inner * 18, y = inner * 8, tip = r.Height * .36f;
            return Shape.Cut(
                $"{r.Left + x},{r.MidY}! {r.Left + tip + x * .8f},{r.Top + 7 + y} {r.MidX},{r.Top + y} "
                    + $"{r.Right - tip - x * .8f},{r.Top + 7 + y} {r.Right - x},{r.MidY}! {r.Right - tip - x * .8f},{r.Bottom - 7 - y} "
                    + $"{r.MidX},{r.Bottom - y} {r.Left + tip + x * .8f},{r.Bottom - 7 - y}");
        }
    }

    /// <summary>A line scratched into the wood, deep in the middle.</summary>
    public static void Notch(SKCanvas c, SKRect r)
    {
        float y = r.MidY, m = r.MidX;
        c.Spot($"{r.Left},{y}! {m},{y - 1.6f} {r.Right},{y}! {m},{y + 1.6f}", Hue.Hex("150d26").Fade(.9f));
        c.Spot($"{r.Left},{y + 1.6f}! {m},{y + 1} {r.Right},{y + 1.6f}! {m},{y + 2.8f}", Hue.Hex("a884d0").Fade(.45f));
    }

    /// <summary>A line on paper, deep in the middle.</summary>
    public static void PaperLine(SKCanvas c, SKRect r) =>
        c.Spot($"{r.Left},{r.MidY}! {r.MidX},{r.MidY - 1.1f} {r.Right},{r.MidY}! {r.MidX},{r.MidY + 1.1f}", Hue.Hex("a8703f").Fade(.7f));

    /// <summary>A workbench: the ground of screens that have no place of their own.</summary>
    public static void Workbench(SKCanvas c, SKRect r)
    {
        using (var wood = Surface.Wood(Hue.Hex("50355c"), Hue.Hex("2f1c40"), 6, 2.6f))
        {
            c.DrawRect(r, wood);
        }

        c.Glow(r.Width * .14f, -60, r.Width * .78f, Hue.Hex("ff9f4a"), .45f);
        using var dusk = Ink.Pool(
            r.Width * .4f, r.Height * .36f, r.Width * .77f, Hue.Night.Fade(0), Hue.Night.Fade(.25f), Hue.Night.Fade(.92f));
        c.DrawRect(r, dusk);
    }

    /// <summary>Metal is told by its bands: light and dark follow each other quickly along the rim.</summary>
    public static void BrassRim(SKCanvas c, SKPath frame, SKRect r)
    {
        string[] bands = ["fff0b4", "e5a03f", "a35c28", "eeb35a", "ffe7a0", "c27a33", "84431f", "d9953f"];
        c.Outline(frame, 5);
        c.Fill(frame, SKShader.CreateLinearGradient(new(r.Left, r.Top), new(r.Left + r.Height * 1.1f, r.Top + r.Height * 1.3f),
            Array.ConvertAll(bands, Hue.Hex), [0, .14f, .3f, .42f, .5f, .62f, .85f, 1], SKShaderTileMode.Mirror));
        c.Inside(frame, () =>
        {
            c.Crescent(frame, 1, 1.6f, Hue.Hex("fff6cf").Fade(.9f), .5f);
            c.Crescent(frame, -1, -1.6f, Hue.Hex("5a2b1c").Fade(.7f), .6f);
        });
    }

    private static void Strip(SKCanvas c, SKRect r, Tone wood)
    {
        using var strip = Shape.Board(r, 15, SeedOf(r), 1.2f);
        c.Drop(strip, 1, 4, 3);
        c.Body(strip, wood, 5, 2.8f);
    }

    private static void Wood(SKCanvas c, SKRect r, int seed, float scale)
    {
        using var wood = Surface.Wood(WoodLight, WoodDark, seed, scale);
        c.DrawRect(r, wood);
    }

    private static void CornerLeaf(SKCanvas c, SKMatrix corner)
    {
        using var leaf = Shape.Cut("-4,44! -6,20 3,2 21,-6 44,-4! 37,8 27,12 22,23 11,28 7,38").With(corner);
        c.Drop(leaf, 1.5f, 3, 2.5f);
        c.Body(leaf, Tone.Brass, 5, 2.8f, () =>
        {
            c.Stroke(Shape.Line("0,36 4,20 10,10").With(corner), Tone.Brass.Shade.Fade(.75f), 1.6f);
            c.Stroke(Shape.Line("36,0 20,4 10,10").With(corner), Tone.Brass.Shade.Fade(.75f), 1.6f);
        });
        var stud = corner.MapPoint(11, 11);
        c.Body(Shape.Circle(stud.X, stud.Y, 4.4f), Tone.Sap, 3, 2);
    }

    /// <summary>Boards of different sizes come from different trees.</summary>
    private static int SeedOf(SKRect r) => (int)(r.Width * 3 + r.Height * 7) % 97 + 1;
}
