namespace Velmora.Art;

using System;
using SkiaSharp;
using static Velmora.Art.Ground;

/// <summary>A low sun drowns in fog; old ships and a long pier stand in still water.</summary>
internal static class MistSea
{
    private const float Horizon = 466;

    private static readonly Tone Timber = new(new(0xffe0c4b0), new(0xff7a6a80), new(0xff35365e));
    private static readonly Tone Reed = new(new(0xffcfe0b0), new(0xff6a9090), new(0xff36506e));
    private static readonly SKColor Air = new(0xffa8c4cc);

    /// <summary>The sea belongs to it, since the sun glitters there.</summary>
    public static void Sky(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff2f4468), new(0xff5f8296), new(0xffa8c4bc), new(0xfff4e2b8));
        Joined(c, () =>
        {
            c.Glow(420, 400, 460, new(0xfffff0c4), 1);
            c.Fill(Shape.Circle(420, 392, 46), new SKColor(0xfffff8dc));
        });
        using (var sea = Ink.Down(new(0, Horizon, Wide, 600), new(0xffe4dcc0), new(0xff9cc0c4), new(0xff6f9cac)))
        {
            c.DrawRect(0, Horizon, Wide, 140, sea);
        }

        Joined(c, () =>
        {
            for (var i = 0; i < 60; i++)
            {
                float
                    y = 472 + 84 * Noise.Hash(i, 2, 4), near = (y - 470) / 84, x = Wide * Noise.Hash(i, 1, 4),
                    glow = MathF.Max(0, 1 - MathF.Abs(x - 420) / 260);
                c.Dab(
                    x, y, 16 + 50 * near * Noise.Hash(i, 3, 4) + 10, 1.4f + 2 * near,
                    new SKColor(0xff7fa8b4).Mix(new(0xfffffbe0), glow).Fade(.6f));
            }
        });
    }

    public static void Far(SKCanvas c)
    {
        Lighting light = new() { Air = Air };
        using var aboveWater = Shape.Poly(0, 0, Wide, 0, Wide, Horizon, 0, Horizon);
        c.Inside(aboveWater, () => Joined(c, () =>
        {
            foreach (var (x, s, air) in ((float, float, float)[])[(860, 1f, .62f), (120, .7f, .72f), (1120, .6f, .74f)])
            {
                Wreck(c, light, x, 470, s, air, (int)x);
            }
        }));
        Joined(c, () =>
        {
            foreach (var (x, y, r) in ((float, float, float)[])[(200, 440, 300), (700, 420, 360), (1080, 446, 300), (460, 470, 260)])
            {
                c.Mist(x, y, r, r * .14f, new(0xffe4ece0), .75f);
            }
        });
    }

    public static void Middle(SKCanvas c)
    {
        Lighting light = new() { Air = Air, Rim = Hue.Sap, RimPower = .6f };
        light.Lamps.Add(new Lamp(300, 400, 200, Hue.Amber, 1.1f));
        light.Lamps.Add(new Lamp(960, 400, 200, Hue.Amber, 1.1f));
        Joined(c, () =>
        {
            Wreck(c, light, 640, 504, 1.1f, .05f, 4);
            Pier(c, light);
            Props.Lantern(c, 318, 352, 38);
            Props.Lantern(c, 978, 352, 38);
            for (var i = 0; i < 26; i++)
            {
                var x = i * 49.2f + 20 * Noise.Hash(i, 1, 7);
                Foliage.Grass(c, x, 556, 34 + 44 * Noise.Hash(i, 2, 7), 6, Reed, i, .7f);
            }

            c.Mist(640, 548, 520, 30, new(0xffd8e6e0), .6f);
        });
    }

    public static void Near(SKCanvas c)
    {
        Lane(c, new(0xffa8b4a8), new(0xff7a8f98), new(0xff2f3f60), new(0xfff0e8cc));
        Joined(c, () =>
        {
            // Pools left by the tide: a piece of sky in each.
            for (var i = 0; i < 8; i++)
            {
                float x = i * 160 + 60 * Noise.Hash(i, 1, 3), y = 570 + 86 * Noise.Hash(i, 2, 3), w = 50 + 50 * Noise.Hash(i, 3, 3);
                var pool = Shape.Pebble(x, y, w, w * .2f, i + 2, .14f);
                c.Stroke(pool, new SKColor(0xff5a6c80).Fade(.7f), 4);
                c.Fill(pool, new SKColor(0xfff0e8c8), new SKColor(0xff7fb0bc));
                c.Stroke(Shape.Open(x - w * .4f, y - 2, x, y - 4, x + w * .3f, y - 2), SKColors.White.Fade(.6f), 2.2f);
            }

            Slabs(c, 9, new(0xffc4c0b8), new(0xff3f4a68), 12);
            foreach (var (x, y, turn) in ((float, float, float)[])[(330, 640, 8), (1010, 600, -12)])
            {
                c.At(x, y, 1, () => Shell(c), turn);
            }

            for (var i = 0; i < 128; i++)
            {
                if (Noise.Hash(i, 5, 4) > .4f)
                {
                    Foliage.Grass(c, i * 10, Floor + 14, 14 + 12 * Noise.Hash(i, 1, 4), 4, Reed, i);
                }
            }

            foreach (var (x, w) in ((float, float)[])[(120, 140), (720, 110), (1120, 150)])
            {
                Props.Rock(c, x, 714, w, w * .4f, new(new(0xffb4c4c8), new(0xff5f7488), new(0xff2a3450)), (int)x, 3.5f);
                Foliage.Grass(c, x + w * .5f, 716, 54, 7, Reed, (int)x);
            }

            foreach (var (x, y, r) in ((float, float, float)[])[(260, 560, 320), (840, 610, 360), (1160, 550, 260)])
            {
                c.Mist(x, y, r, r * .1f, new(0xffe0ece8), .35f);
            }
        });
    }

    /// <summary>The ribs of a ship with what is left of its mast and sail.</summary>
    private static void Wreck(SKCanvas c, Lighting light, float x, float y, float s, float air, int seed) => c.At(x, y, s, () =>
    {
        var line = air > .3f ? 0 : 3;
        var wood = Timber;
        new Limb(-20, 10, 15, -4, -120, 13, 16, -250, 9).Paint(c, wood, light, line, .4f, seed, air);
        new Limb(-70, -180, 7, 10, -196, 9, 96, -182, 6).Paint(c, wood, light, line, .4f, seed + 1, air);
        var sail = Shape.Cut("-58,-178! 10,-190 84,-178! 90,-130 78,-84! 58,-104! 44,-70! 26,-98! 4,-62! -14,-96! -36,-80! -62,-120");
        c.Body(sail, new Tone(new(0xfff4ead8), new(0xffc0b4b8), new(0xff7a7494)).Toward(Air, air), 8, line, SKColors.Empty);
        for (var i = 0; i < 6; i++)
        {
            float at = -110 + i * 42;
            new Limb(at, 20, 13, at - 14, -20, 12, at - 8, -60 - 16 * Noise.Hash(i, 1, seed), 6)
                .Paint(c, wood, light, line, .4f, seed + i, air);
        }

        var hull = Shape.Cut("-170,-52! -120,-22 -20,-10 90,-18 156,-62! 140,-6 110,24! -120,24! -150,-6");
        c.Body(hull, wood.Toward(Air, air), 10, line, () =>
        {
            for (var i = 0; i < 3; i++)
            {
                c.Stroke($"-170,{-34 + i * 17} -20,{2 + i * 13} 156,{-36 + i * 17}", wood.Shade.Mix(Air, air).Fade(.7f), 3);
            }
        });
    });

    private static void Pier(SKCanvas c, Lighting light)
    {
        foreach (var x in (float[])[120, 300, 470, 800, 960, 1140])
        {
            new Limb(true, [x, 580, 24, x + 2, 500, 22, x - 1, x is 300 or 960 ? 340 : 452, 21]).Paint(c, Timber, light, 3.4f, .5f, (int)x);
        }

        foreach (var (from, to) in ((float, float)[])[(-20, 500), (780, 1300)])
        {
            c.Body(Shape.Board(new(from, 482, to, 508), 5, (int)to, 2), Timber, 5, 3.2f, () =>
            {
                for (var x = from + 34; x < to; x += 38 + 8 * Noise.Hash((int)x, 1, 3))
                {
                    c.Stroke(Shape.Open(x, 480, x + 2, 510), Timber.Shade, 3.4f);
                    c.Stroke(Shape.Open(x + 3, 480, x + 5, 510), Timber.Light.Fade(.5f), 1.6f);
                }
            });
        }

        foreach (var (from, to) in ((float, float)[])[(120, 300), (300, 470), (800, 960), (960, 1140)])
        {
            var rope = Shape.Open(from, 462, (from + to) / 2, 484, to, 462);
            c.Cord(rope, new SKColor(0xffd9c4a0), 3, 7);
        }
    }

    private static void Shell(SKCanvas c)
    {
        c.Body(Shape.Cut("-16,8! -14,-6 0,-14 14,-6 16,8! 0,12"), Tone.Cloth, 4, 2.4f, () =>
        {
            c.Stroke("0,10 -8,-8", Tone.Cloth.Shade, 1.6f);
            c.Stroke("0,10 0,-12", Tone.Cloth.Shade, 1.6f);
            c.Stroke("0,10 8,-8", Tone.Cloth.Shade, 1.6f);
        });
    }
}
