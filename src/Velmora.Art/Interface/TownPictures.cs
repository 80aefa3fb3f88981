namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>What only the town's own screens show: its places, its signs, and what hangs on its goods.</summary>
internal static class TownPictures
{
    private static readonly (string Name, Action<SKCanvas> Draw)[] Signs =
        [("basket", Basket), ("quill", Quill), ("flake", Flake), ("shell", Shell)];

    /// <summary>A length that reaches beyond the edge from any place on a screen.</summary>
    private const float Far = 2600;

    public static void Add()
    {
        Pictures.Add("place/market", Picture.Recipe(Market.Lane));
        Pictures.Add("place/market/stall", new(Market.Width, Market.Height, Market.Stall) { Bleed = 40 });
        foreach (var (name, draw) in Signs)
        {
            Pictures.Add($"icon/{name}", new(100, 100, c => c.At(50, 50, 0.86f, () => draw(c))) { Bleed = 8 });
        }

        for (var stage = 0; stage <= Vistas.Stages; stage++)
        {
            var own = stage;
            Pictures.Add($"vista/savings/{stage}", new(Vistas.Width, Vistas.Height, c => Vistas.Savings(c, own)) { Bleed = 16 });
        }

        Pictures.Add("vista/savings/growth", new(Vistas.Width, Vistas.Height, Vistas.Growth));
        Pictures.Add("vista/savings/harvest", new(Vistas.Width, Vistas.Height, Vistas.Harvest));
        Pictures.Add("vista/road", new(Vistas.Long, Vistas.Low, Vistas.Road) { Bleed = 16 });
        AnySize("ui/frame", new(12, 8, 12, 18), Frame);
        AnySize("ui/shelf", new(10, 6, 14, 22), Shelf);
        AnySize("ui/note", new(14, 16, 14, 18), Note);
        AnySize("ui/letter", new(14, 12, 14, 18), Letter);
        Pictures.Add("ui/hole", new(new Sides(Far, Far, Far, Far), Hole) { MaxScale = .25f });
        AnySize("ui/aim", 24, Aim);
        Pictures.Add("ui/aim/round", new(100, 100, c => Aim(c, Shape.Circle(50, 50, 48))) { Bleed = 24 });
        Pictures.Add("ui/pointer", new(100, 100, Pointer) { Bleed = 20 });
        foreach (var (name, figure) in ((string, Action<SKCanvas>)[])
            [("courier", Courier.Draw), ("pup", Villagers.Pup), ("smith", Villagers.Smith), ("merchant", Villagers.Merchant)])
        {
            Pictures.Add($"folk/{name}", Figure(figure));
        }

        Pictures.Add("Images/npc/NPC_3", Figure(Villagers.Smith));

        AnySize("ui/price", new(6, 8, 8, 12), PriceTag);
    }

    /// <summary>Brass around a picture of any size.</summary>
    private static void Frame(SKCanvas c, SKRect r)
    {
        using var frame = Shape.Board(r.Inset(-3), 9, 5, .6f).Without(Shape.Box(r.Inset(3), 4));
        c.Drop(frame, 1, 4, 4);
        Boards.BrassRim(c, frame, r);
    }

    /// <summary>A plank on which goods stand.</summary>
    private static void Shelf(SKCanvas c, SKRect r)
    {
        using var plank = Shape.Board(r, 5, 4, 1);
        c.Drop(plank, 2, 9, 7, .8f);
        c.Body(
            plank, Tone.Of("c98a78", "80506a", "40264c", "ffc98a"), 5, 3,
            () => c.Stroke($"{r.Left},{r.MidY + 1} {r.MidX},{r.MidY - 1} {r.Right},{r.MidY + 2}", Hue.Line.Fade(.3f), 1.6f));
    }

    /// <summary>A slip of paper with clipped corners.</summary>
    private static void PriceTag(SKCanvas c, SKRect r)
    {
        const float clip = 6;
        using var slip = Shape.Poly(
            r.Left + clip, r.Top, r.Right - clip, r.Top, r.Right, r.Top + clip, r.Right, r.Bottom, r.Left, r.Bottom, r.Left, r.Top + clip);
        c.Drop(slip, 1, 4, 3);
        c.Body(slip, Tone.Paper, 3, 2.6f);
    }

    /// <summary>A sheet pinned to the wood.</summary>
    private static void Note(SKCanvas c, SKRect r)
    {
        Boards.Parchment(c, r);
        foreach (var x in (float[])[r.Left + 16, r.Right - 16])
        {
            c.Dot(x + 2, r.Top + 9, 6, Hue.Line.Fade(.4f), 2);
            c.Body(Shape.Circle(x, r.Top + 5, 6.5f), Tone.Brass, 3, 2.4f);
        }
    }

    /// <summary>A closed envelope; its flap points at the seal.</summary>
    private static void Letter(SKCanvas c, SKRect r)
    {
        Boards.Parchment(c, r);
        var tip = r.Left + (r.Height * .62f);
        using var flap = Shape.Cut($"{r.Left + 2},{r.Top + 4}! {tip},{r.MidY} {r.Left + 2},{r.Bottom - 4}!");
        c.Inside(flap, () => c.Fill(flap, Hue.Hex("e2c08c")));
        c.Stroke($"{r.Left + 3},{r.Top + 4}! {tip},{r.MidY} {r.Left + 3},{r.Bottom - 4}!", Hue.Hex("7a4a44"), 2);
    }

    private static PictureRecipe Figure(Action<SKCanvas> figure) => new(300, 300, c => c.At(150, 286, 1, () =>
    {
        c.Shadow(0, 0, 84, 12);
        figure(c);
    })) { Bleed = 30 };

    /// <summary>Night that reaches over the whole screen, with a soft opening in it.</summary>
    private static void Hole(SKCanvas c, SKRect r)
    {
        var keep = c.SaveLayer();
        using (var night = Ink.Fill(Hue.Night.Fade(.8f)))
        {
            c.DrawRect(r.Inset(-Far), night);
        }

        var edge = MathF.Min(r.Width, r.Height) * .2f;
        c.Soft(Shape.Box(r.Inset(edge), edge), SKColors.Black, edge * .34f, SKBlendMode.DstOut);
        c.RestoreToCount(keep);
    }

    /// <summary>Light around what is to be pressed.</summary>
    private static void Aim(SKCanvas c, SKRect r) => Aim(c, Shape.Box(r, 16));

    private static void Aim(SKCanvas c, SKPath frame)
    {
        c.Stroke(frame, Hue.Amber, 13, 7);
        c.Stroke(frame, Hue.Line, 9);
        c.Stroke(frame, Hue.Hex("fff0b8"), 5);
    }

    /// <summary>A drop of sap that has become an arrow; it points down.</summary>
    private static void Pointer(SKCanvas c)
    {
        c.Glow(50, 50, 70, Hue.Amber, .6f);
        c.Body(Shape.Cut("34,4! 66,4! 68,44! 92,44! 50,96! 8,44! 32,44!"), Tone.Sap, 9, 5);
        c.Spot("40,10 48,9 47,44 40,44", SKColors.White.Fade(.6f), 1);
    }

    /// <summary>A quill, for writing something new.</summary>
    private static void Quill(SKCanvas c)
    {
        c.Body(
            Shape.Cut("42,-44! 44,-20 18,12 -16,26! -8,-4 14,-34"), Tone.Cloth, 7, 5,
            () => c.Stroke("40,-42 10,-6 -18,28", Tone.Cloth.Shade, 3.5f));
        c.Cord(Shape.Line("-14,24 -36,44"), Tone.Brass.Base, 5, 13);
    }

    /// <summary>A snowflake, the sign of winter events.</summary>
    private static void Flake(SKCanvas c)
    {
        c.Glow(0, 0, 60, Tone.Water.Light, .5f);
        foreach (var (colour, width) in ((SKColor, float)[])[(Hue.Line, 15), (Hue.Hex("d8f0ff"), 6.5f)])
        {
            for (var turn = 0; turn < 360; turn += 60)
            {
                c.At(0, 0, 1, () =>
                {
                    c.Stroke("0,0 0,-24 0,-44", colour, width);
                    c.Stroke("-13,-40! 0,-26! 13,-40!", colour, width);
                }, turn);
            }
        }
    }

    private static void Shell(SKCanvas c)
    {
        c.Body(Shape.Cut("-16,30! 16,30! 20,44! -20,44!"), Tone.Rose, 4, 5);
        c.Body(Shape.Cut("0,36! -34,14 -46,-12 -32,-36 0,-46 32,-36 46,-12 34,14"), Tone.Rose, 9, 5, () =>
        {
            for (var x = -36; x <= 36; x += 18)
            {
                c.Stroke($"0,38 {x * .7f},-4 {x},-44", Tone.Rose.Shade.Fade(.7f), 3.4f);
            }
        });
    }

    private static void Basket(SKCanvas c)
    {
        c.Cord(Shape.Line("-30,-6 -24,-38 0,-48 24,-38 30,-6"), Tone.Wood.Light, 6, 15);
        c.Body(Shape.Cut("-42,-8! 42,-8! 36,18 28,40! -28,40! -36,18"), Tone.Earth, 9, 5, () =>
        {
            foreach (var y in (float[])[4, 18, 32])
            {
                c.Stroke($"-44,{y} 0,{y + 4} 44,{y}", Tone.Earth.Shade.Fade(.7f), 3);
            }

            for (var x = -30; x <= 30; x += 15)
            {
                c.Stroke($"{x},-10 {x * .85f},42", Tone.Earth.Shade.Fade(.7f), 3);
            }
        });
        c.Body(Shape.Board(new(-46, -14, 46, 0), 6), Tone.Earth, 4, 5);
    }

    private static void AnySize(string name, Sides bleed, Action<SKCanvas, SKRect> draw) => Pictures.Add(name, new(bleed, (c, r) =>
    {
        c.Scale(InterfacePictures.Unit);
        draw(c, new(
            r.Left / InterfacePictures.Unit, r.Top / InterfacePictures.Unit, r.Right / InterfacePictures.Unit,
            r.Bottom / InterfacePictures.Unit));
    }));
}
