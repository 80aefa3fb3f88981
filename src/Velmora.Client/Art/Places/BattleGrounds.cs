namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>
/// Battle grounds in three layers: far, middle and near. A layer is a picture as wide as the screen that joins
/// itself at the sides, so that it can scroll for ever at its own speed.
/// </summary>
internal static class BattleGrounds
{
    const int Wide = 1280, High = 720;

    /// <summary>The sheet shows a wide strip of each picture: how much of what is cut goes off the top.</summary>
    const float Crop = .8f;

    /// <summary>The fighters' floor begins here.</summary>
    const float Floor = 520;

    static readonly (string Name, Action<SKCanvas>[] Layers)[] Places =
    [
        ("Root forest", [RootForestFar, RootForestMiddle, RootForestNear]),
        ("Bright meadow", [MeadowFar, MeadowMiddle, MeadowNear]),
        ("Deep mines", [MinesFar, MinesMiddle, MinesNear]),
        ("Ash plains", [AshFar, AshMiddle, AshNear]),
    ];

    public static void Draw(SKCanvas c)
    {
        c.Fill(Shape.Poly(0, 0, Wide, 0, Wide, High, 0, High), Hue.Night);
        for (int i = 0; i < Places.Length; i++)
        {
            float x = 4 + i % 2 * 638, y = 4 + i / 2 * 359;
            SKImage[] layers = [.. Places[i].Layers.Select(Bake)];
            Together(c, layers, Ui.Box(x, y, 634, 268));
            Widgets.Flag(c, x + 24 + Lettering.Measure(Places[i].Name, 14, true) / 2, y + 10, Places[i].Name, 14, Figures.Scarf);
            for (int k = 0; k < 3; k++)
            {
                Alone(c, layers[k], Ui.Box(x + k * 213, y + 272, 208, 81));
                c.Write(Depths[k], x + k * 213 + 9, y + 290, 13, Hue.Parchment, 0, Hue.Line);
            }
        }
    }

    static readonly string[] Depths = ["far", "middle", "near"];

    static SKImage Bake(Action<SKCanvas> layer)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Wide, High, SKColorType.Rgba8888, SKAlphaType.Premul));
        layer(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>All three as in battle, each scrolled by its own amount: the joints lie in the middle of the view.</summary>
    static void Together(SKCanvas c, SKImage[] layers, SKRect view)
    {
        int keep = c.Save();
        c.ClipRoundRect(new SKRoundRect(view, 10), antialias: true);
        float scale = view.Width / Wide, top = view.Top - (High * scale - view.Height) * Crop;
        for (int k = 0; k < 3; k++)
            for (int n = -1; n <= 1; n++)
            {
                float scroll = (k + 1) * 210 % Wide, x = view.Left + (n * Wide - scroll) * scale;
                c.DrawImage(layers[k], new SKRect(x, top, x + Wide * scale + .3f, top + High * scale), new SKSamplingOptions(SKCubicResampler.Mitchell));
            }
        c.RestoreToCount(keep);
    }

    static void Alone(SKCanvas c, SKImage layer, SKRect view)
    {
        int keep = c.Save();
        c.ClipRoundRect(new SKRoundRect(view, 7), antialias: true);
        c.Fill(Shape.Board(view, 7), new SKColor(0xff2b1f4a));
        float scale = view.Width / Wide, top = view.Top - (High * scale - view.Height) * Crop;
        c.DrawImage(layer, new SKRect(view.Left, top, view.Right, top + High * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        c.RestoreToCount(keep);
    }

    /// <summary>Runs a painting three times, one screen apart, so that what leaves on one side enters on the other.</summary>
    static void Joined(SKCanvas c, Action paint)
    {
        for (int n = -1; n <= 1; n++) c.At(n * Wide, 0, 1, paint);
    }

    /// <summary>A hill line that meets itself: its noise repeats with the screen.</summary>
    static SKPath Hills(float top, float height, int waves, int seed, float foot = High + 20)
    {
        var p = new List<SKPoint> { new(-40, foot), new(-40, foot) };
        for (int i = -1; i <= 33; i++)
        {
            float x = i * 40;
            p.Add(new(x, top + height * (Noise.At(x * waves / Wide, 1, seed, waves) * .7f + Noise.At(x * waves * 2 / Wide, 2, seed, waves * 2) * .3f)));
        }
        p.Add(new(1320, foot));
        p.Add(new(1320, foot));
        return Shape.Through(true, [.. p]);
    }

    /// <summary>Slanting light that falls in from the upper left.</summary>
    static void Shafts(SKCanvas c, SKColor colour, int count, float power, int seed)
    {
        for (int i = 0; i < count; i++)
        {
            float x = i * Wide / count + 60 * Noise.Hash(i, 1, seed), w = 26 + 60 * Noise.Hash(i, 2, seed), lean = 230;
            SKPath shaft = Shape.Poly(x, -20, x + w, -20, x + w * 1.7f + lean, 560, x - w * .4f + lean, 560);
            c.Beam(shaft, colour.Fade(power), colour.Fade(power * .5f), colour.Fade(0));
        }
    }

    /// <summary>The strip on which the fighters stand: calm, a little lighter than all around it, laid on in flat strokes.</summary>
    static void Lane(SKCanvas c, SKColor back, SKColor middle, SKColor front, SKColor worn)
    {
        SKPath floor = Hills(Floor, 12, 6, 4);
        c.Stroke(floor, Hue.Line, 5);
        c.Fill(floor, Brush.Down(Floor, High, back, middle, front));
        c.Inside(floor, () => Joined(c, () =>
        {
            for (int i = 0; i < 5; i++) c.Mist(i * 256 + 90 * Noise.Hash(i, 1, 2), 596, 260, 40, worn, .6f);
            for (int i = 0; i < 110; i++)
            {
                float y = Floor + 14 + 180 * Noise.Hash(i, 2, 21);
                c.Dab(i * 11.64f, y, 30 + 60 * Noise.Hash(i, 3, 21), 3 + (y - Floor) / 50, (i % 2 == 0 ? worn : front).Fade(.1f + .16f * Noise.Hash(i, 4, 21)));
            }
        }));
    }

    static void Slabs(SKCanvas c, int count, SKColor top, SKColor side, int seed)
    {
        for (int i = 0; i < count; i++)
        {
            float x = i * Wide / (float)count + 40 * Noise.Hash(i, 1, seed), y = 560 + 110 * Noise.Hash(i, 2, seed),
                s = (13 + 22 * Noise.Hash(i, 3, seed)) * (y / 600);
            SKPath slab = Shape.Pebble(x, y, s * 1.5f, s * .4f, i, .16f);
            c.Fill(slab.Moved(0, 4), side);
            c.Fill(slab, top);
        }
    }

    // ---- Root forest: violet dusk between trunks, warm light from the left ----

    static readonly Tone Bark = new(new(0xffc08a90), new(0xff5f3f68), new(0xff281b48));
    static readonly Tone Fern = new(new(0xffcfdc86), new(0xff568c70), new(0xff28465e));
    static readonly SKColor ForestAir = new(0xff8a72ae);

    static void RootForestFar(SKCanvas c)
    {
        var light = new Lighting { Air = ForestAir };
        c.Wash(0, 560, new(0xff2f2458), new(0xff5f4a90), new(0xffb47fae), new(0xffffc08a));
        for (int depth = 0; depth < 2; depth++)
        {
            Joined(c, () =>
            {
                for (int i = 0; i < 7 + depth; i++)
                {
                    float step = Wide / (7f + depth), x = i * step + 70 * Noise.Hash(i, depth, 2), w = 30 + 34 * Noise.Hash(i, depth, 3) + depth * 18,
                        bend = 30 * MathF.Sin(i * 2.3f + depth);
                    new Limb(x - w * 1.6f, 570, w * .6f, x - w * .3f, 500, w, x, 380, w * .9f, x + bend, 180, w * .8f, x + bend * .4f, -30, w)
                        .Paint(c, Bark, light, 0, .45f, i, .7f - depth * .24f);
                    new Limb(x + w * 1.7f, 570, w * .6f, x + w * .4f, 490, w * .7f, x + w * .1f, 400, w * .4f)
                        .Paint(c, Bark, light, 0, .45f, i, .7f - depth * .24f);
                    new Limb(x + bend * .8f, 230, w * .5f, x + bend + 60, 150, w * .3f, x + bend + 130, 90, w * .16f)
                        .Paint(c, Bark, light, 0, .4f, i, .7f - depth * .24f);
                }
            });
            c.Wash(240, 540, new SKColor(0xfff5c4a4).Fade(0), new SKColor(0xfff5c4a4).Fade(.6f - depth * .2f));
        }
        Joined(c, () =>
        {
            for (int i = 0; i < 26; i++)
                Foliage.Clump(c, i * 49.23f, 150 + 50 * Noise.Hash(i, 4, 4), 62, 46, 12, Fern, light, i, .44f);
            for (int i = 0; i < 22; i++)
                Foliage.Clump(c, i * 58.2f, 92 + 50 * Noise.Hash(i, 4, 6), 76, 54, 14, Fern, light, i + 40, .2f);
            for (int i = 0; i < 20; i++)
                Foliage.Clump(c, i * 64, 528 + 16 * Noise.Hash(i, 5, 6), 52, 40, 12, Fern, light, i + 80, .46f);
            c.Glow(210, 430, 420, new(0xffffb870), .7f, .8f);
            Shafts(c, new(0xffffd8a0), 5, .5f, 3);
        });
    }

    static void RootForestMiddle(SKCanvas c)
    {
        var light = new Lighting { Air = ForestAir, Rim = Hue.Amber, RimPower = .8f };
        light.Lamps.Add(new Lamp(392, 400, 190, Hue.Amber, 1.1f));
        light.Lamps.Add(new Lamp(965, 480, 170, new SKColor(0xff6fe0f0), .9f));
        Joined(c, () =>
        {
            float[][] roots =
            [
                [760, 590, 60, 830, 520, 84, 872, 400, 86, 866, 240, 76, 890, 60, 80, 880, -40, 90], [1040, 590, 40, 960, 530, 60, 905, 440, 50, 890, 330, 34],
                [90, 580, 96, 140, 430, 66, 270, 316, 54, 430, 322, 54, 560, 430, 66, 610, 580, 96],
                    [200, 590, 50, 250, 470, 40, 330, 396, 30, 450, 380, 24, 540, 470, 30, 560, 580, 44],
            ];
            for (int i = 0; i < roots.Length; i++)
            {
                var root = new Limb(roots[i]);
                root.Paint(c, Bark, light, 3.5f, .45f, i + 3, .06f);
                root.Carve(c, 14, Hue.Line.Fade(.7f), Hue.Amber.Fade(.16f), 5, i + 9);
                for (int m = 0; m < 5; m++)
                {
                    SKPoint p = root.At(.25f + m * .13f, i is 0 ? -.7f : .6f);
                    Foliage.Clump(c, p.X, p.Y, 20, 10, 7, Fern, light, m, .05f);
                }
            }
            c.Stroke(Shape.Open(392, 336, 392, 372), Hue.Line, 3);
            Props.Lantern(c, 392, 370, 38);
            var cap = new Tone(new(0xffb8f6ff), new(0xff4fb0d8), new(0xff3a4f8f));
            Props.Mushroom(c, 956, 526, 82, cap, true, -.1f);
            Props.Mushroom(c, 1006, 528, 52, cap, true, .14f);
            Props.Mushroom(c, 1176, 528, 44, cap, true, .1f);
            Props.Mushroom(c, 676, 528, 38, cap, true, -.1f);
            for (int i = 0; i < 22; i++)
                Foliage.Clump(c, i * 58.2f, 548 + 12 * Noise.Hash(i, 1, 4), 46, 28, 11, Fern, light, i, .04f);
        });
    }

    static void RootForestNear(SKCanvas c)
    {
        Lane(c, new(0xff6f9070), new(0xff5f6480), new(0xff2c2050), new(0xffe0b890));
        var light = new Lighting { Rim = Hue.Amber };
        Joined(c, () =>
        {
            Slabs(c, 9, new(0xffd6b4a0), new(0xff4a3c66), 5);
            foreach (var (x, y, w) in ((float, float, float)[])[(150, 556, 22), (640, 640, 30), (1010, 552, 20)])
            {
                var root = new Limb(x - 170, y + 12, 3, x - 100, y - 2, w * .8f, x, y - 8, w, x + 110, y + 2, w * .7f, x + 190, y + 14, 3);
                c.Shadow(x, y + 12, 150, 9, .4f);
                root.Paint(c, Bark, light, 3, .45f, (int)x);
                for (int m = 0; m < 3; m++) Foliage.Clump(c, root.At(.3f + m * .2f, .5f).X, root.At(.3f + m * .2f).Y - w * .3f, 20, 8, 6, Fern, light, m);
            }
            for (int i = 0; i < 128; i++)
                Foliage.Grass(c, i * 10, Floor + 13, 17 + 13 * Noise.Hash(i, 1, 4), 4, Fern, i);
            var dark = new Tone(new(0xff5f7f8a), new(0xff33496a), new(0xff1d2246));
            foreach (var (x, size) in ((float, float)[])[(90, 74), (196, 48), (560, 56), (840, 80), (1130, 52)])
                Foliage.Broad(c, x, 706, size, 6, dark, (int)x, Hue.Amber, 3);
            for (int i = 0; i < 18; i++)
                Props.Spark(c, 1280 * Noise.Hash(i, 1, 9), 330 + 260 * Noise.Hash(i, 2, 9), 1.4f + 1.6f * Noise.Hash(i, 3, 9), Hue.Amber);
        });
    }

    // ---- Bright meadow: the one place where it is still day ----

    static readonly Tone Grass = new(new(0xfff8f09a), new(0xffa2c661), new(0xff569270));
    static readonly Tone Crown = new(new(0xfff2ee8a), new(0xff94be5c), new(0xff4c8a6c));
    static readonly SKColor DayAir = new(0xffb4cdf0);

    static void MeadowFar(SKCanvas c)
    {
        var light = new Lighting { Air = DayAir, Rim = Hue.Sap };
        c.Wash(0, 560, new(0xff4a78cc), new(0xff7fb0ea), new(0xffcfe0f0), new(0xffffe2b4), new(0xffffd49a));
        Joined(c, () =>
        {
            c.Glow(150, 210, 520, new(0xfffff0c0), .85f);
            GreatTree(c, light, 840, 470);
            var cloud = new Tone(new(0xfffffcf2), new(0xfff0dfe6), new(0xffa9b0e0));
            foreach (var (x, y, w) in ((float, float, float)[])[(330, 372, 360), (230, 344, 220), (470, 350, 190), (1150, 330, 300), (1040, 352, 190),
                (640, 250, 170)])
                Props.Cloud(c, x, y, w, cloud, (int)x);
            HangingLand.Draw(c, 7, 480, 236, 84, light, .42f, true);
        });
        SKPath far = Hills(404, 60, 4, 8), near = Hills(440, 54, 3, 5);
        c.Fill(far, new SKColor(0xff9ab4d8), new SKColor(0xffc8d8c8));
        c.Fill(near, new SKColor(0xff8cbc9e), new SKColor(0xffcfdc96));
        c.Inside(near, () => Joined(c, () =>
        {
            SKColor[] crops = [new(0xfff0cf7a), new(0xffb59ad8), new(0xffa8cc78)];
            for (int i = 0; i < 9; i++)
            {
                float x = i * 142 + 30 * Noise.Hash(i, 1, 6), y = 484 + 10 * Noise.Hash(i, 2, 6);
                SKPath field = Shape.Poly(x, y, x + 92, y - 6, x + 128, y + 24, x - 12, y + 30);
                c.Fill(field, crops[i % 3].Fade(.75f));
                for (int row = 1; row < 6; row++) c.Stroke(Shape.Open(x + row * 15, y - row, x - 12 + row * 23, y + 30 - row), Hue.Heather.Fade(.22f), 2);
            }
        }));
        Joined(c, () =>
        {
            for (int i = 0; i < 30; i++)
                Foliage.Clump(c, i * 42.7f, 486 + 18 * Noise.Hash(i, 1, 2), 19, 13 + 7 * Noise.Hash(i, 2, 2), 6, Crown, light, i, .36f);
        });
    }

    /// <summary>Wherever one stands, the great tree is at the end of the view.</summary>
    static void GreatTree(SKCanvas c, Lighting light, float x, float y)
    {
        var pale = new Tone(new(0xffd8c8e8), new(0xff8f90c8), new(0xff6f78b8));
        float[][] limbs =
        [
            [-90, 0, 10, -30, -60, 34, -14, -170, 30, -90, -262, 20, -190, -290, 6],
            [90, 0, 10, 34, -60, 36, 14, -170, 32, 84, -256, 20, 190, -282, 6],
            [0, 10, 50, 0, -120, 40, 4, -260, 28, 10, -330, 10],
        ];
        foreach (float[] joints in limbs) Limb.Placed(joints, x, y).Paint(c, pale, light, 0, .3f, 4, .5f);
        foreach (var (dx, dy, rx, ry) in ((float, float, float, float)[])[(-190, -296, 80, 40), (190, -290, 84, 42), (-96, -330, 96, 50), (100, -332, 96, 50),
            (0, -362, 110, 54)])
            Foliage.Clump(c, x + dx, y + dy, rx, ry, 13, new(new(0xffd4ecc8), new(0xff94b8c0), new(0xff7a94c4)), light, (int)rx, .5f);
    }

    static void MeadowMiddle(SKCanvas c)
    {
        var light = new Lighting { Air = DayAir, Rim = Hue.Sap, RimPower = .5f };
        SKPath hill = Hills(432, 84, 2, 12);
        c.Stroke(hill, new SKColor(0xff4a6a72), 4);
        c.Fill(hill, Brush.Down(440, 560, new(0xffe8e284), new(0xffb4cc68), new(0xff7fb070)));
        Joined(c, () =>
        {
            c.Inside(hill, () =>
            {
                for (int i = 0; i < 60; i++)
                    Foliage.Grass(c, i * 21.4f, 478 + 66 * Noise.Hash(i, 1, 8), 11, 3, Grass, i);
            });
            Props.Windmill(c, 330, 500, 250, false);
            Props.Tree(c, 120, 528, 190, Crown, light, 4);
            Props.Tree(c, 730, 530, 210, Crown, light, 9);
            Props.Tree(c, 846, 536, 140, Crown, light, 15);
            Props.Tree(c, 1130, 530, 180, Crown, light, 22);
            foreach (var (x, y, s) in ((float, float, float)[])[(214, 520, 40), (256, 528, 48), (980, 522, 46), (1024, 530, 40)]) Props.Sheaf(c, x, y, s);
            Fence(c, 420, 516, 6);
            for (int i = 0; i < 20; i++)
                Foliage.Clump(c, i * 64 + 20, 542 + 8 * Noise.Hash(i, 1, 4), 36, 15, 9, Crown, light, i);
        });
    }

    static void Fence(SKCanvas c, float x, float y, int posts)
    {
        var wood = new Tone(new(0xfff0c898), new(0xffb07f68), new(0xff6a4660));
        for (int i = 0; i < posts; i++)
        {
            float px = x + i * 52, py = y + 5 * MathF.Sin(i * 1.5f);
            c.Body(Shape.Board(new(px, py - 13, px + 54, py - 8), 2, i, 1.5f), wood, 2, 2);
            c.Body(Shape.Board(new(px - 4, py - 26, px + 4, py + 8), 3, i), wood, 3, 2);
        }
    }

    static void MeadowNear(SKCanvas c)
    {
        Lane(c, new(0xffb4cc68), new(0xff8ab868), new(0xff3f7a68), new(0xfff5e0a4));
        Track(c, 566, 642, new(0xfff3dcaa), new(0xffd9b47c));
        Joined(c, () =>
        {
            for (int i = 0; i < 128; i++)
                Foliage.Grass(c, i * 10, Floor + 13, 17 + 12 * Noise.Hash(i, 1, 4), 4, Grass, i);
            SKColor[] petals = [new(0xfffff6e0), new(0xffff8a6a), new(0xffffd24a), new(0xffc99af5)];
            for (int i = 0; i < 46; i++) Flower(c, i * 27.8f + 14 * Noise.Hash(i, 3, 3), Floor + 4 + 16 * Noise.Hash(i, 2, 3), 5.5f, petals[i % 4]);
            var blade = new Tone(new(0xffb8d878), new(0xff5f9a68), new(0xff38706c));
            for (int i = 0; i < 22; i++) Foliage.Grass(c, i * 58.2f, 706, 40 + 20 * Noise.Hash(i, 1, 7), 7, blade, i + 40);
            for (int i = 0; i < 26; i++) Flower(c, i * 49.2f + 30 * Noise.Hash(i, 3, 5), 654 + 22 * Noise.Hash(i, 2, 5), 11, petals[(i * 3 + 1) % 4]);
        });
    }

    /// <summary>A dirt road with two ruts; both its edges repeat with the screen.</summary>
    static void Track(SKCanvas c, float top, float foot, SKColor earth, SKColor rut)
    {
        SKPath road = Hills(top, 12, 7, 31).Op(Hills(foot, 14, 6, 32), SKPathOp.Difference);
        c.Fill(road.Moved(0, 3), Grass.Shade.Fade(.6f));
        c.Fill(road, earth, earth.Mix(rut, .45f));
        c.Inside(road, () => Joined(c, () =>
        {
            for (int i = 0; i < 90; i++)
            {
                bool back = i % 2 == 0;
                c.Dab(i * 14.2f, (back ? Noise.Lerp(top, foot, .36f) : Noise.Lerp(top, foot, .78f)) + 4 * Noise.Hash(i, 1, 5), 40, back ? 3 : 4.5f,
                    rut.Fade(.5f));
            }
            for (int i = 0; i < 26; i++)
                c.Dab(i * 49.2f, Noise.Lerp(top, foot, Noise.Hash(i, 1, 6)) + 6, 9 + 8 * Noise.Hash(i, 2, 6), 2.5f,
                    i % 2 == 0 ? SKColors.White.Fade(.4f) : Figures.Leather.Light.Fade(.5f));
        }));
    }

    static void Flower(SKCanvas c, float x, float y, float r, SKColor petal)
    {
        c.Stroke(Shape.Open(x, y + r * 2.4f, x + 1, y), Grass.Shade, r * .4f);
        for (int i = 0; i < 5; i++)
        {
            float a = i * MathF.Tau / 5 - 1.57f;
            c.Fill(Shape.Circle(x + MathF.Cos(a) * r * .62f, y + MathF.Sin(a) * r * .5f, r * .52f), petal);
        }
        c.Fill(Shape.Circle(x, y, r * .36f), Hue.Amber);
    }

    // ---- Deep mines: cold crystal light behind, warm lanterns in front ----

    static readonly Tone Rock = new(new(0xff9a90c8), new(0xff4f4682), new(0xff241c4a));
    static readonly Tone Timber = new(new(0xffe0a070), new(0xff8a5650), new(0xff452844));
    static readonly SKColor CaveAir = new(0xff4a5fae);

    static void MinesFar(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff1b1640), new(0xff2d3478), new(0xff4a78b8), new(0xff6fb0d0));
        Joined(c, () =>
        {
            c.Glow(640, 420, 420, new(0xff8fe8f5), .7f, .8f);
            for (int depth = 0; depth < 3; depth++)
                for (int i = 0; i < 12; i++)
                {
                    float x = i * 106.7f + 60 * Noise.Hash(i, depth, 3), w = 26 + 40 * Noise.Hash(i, depth, 4), mid = MathF.Abs(x - 640) / 640,
                        deep = 90 + 200 * mid * Noise.Hash(i, depth, 5) + depth * -20 + 50;
                    SKColor tone = new SKColor(0xff4a68b0).Mix(new(0xff241c50), depth / 2f);
                    c.Fill(Shape.Round(x - w, -20, x - w, -20, x - w * .4f, deep * .6f, x, deep, x, deep, x + w * .5f, deep * .55f, x + w, -20, x + w, -20),
                        tone);
                    c.Fill(Shape.Round(x - w, 600, x - w, 600, x - w * .5f, 540 - deep * .3f, x + 4, 520 - deep * .45f, x + 4, 520 - deep * .45f, x + w * .4f,
                        540 - deep * .25f, x + w, 600, x + w, 600), tone);
                }
            Props.Crystal(c, 560, 540, 50, 200, -.12f, new SKColor(0xff7fd0f0).Mix(CaveAir, .35f));
            Props.Crystal(c, 640, 540, 64, 270, .05f, new SKColor(0xff9be4ff).Mix(CaveAir, .3f));
            Props.Crystal(c, 716, 540, 40, 150, .2f, new SKColor(0xff8f9cf5).Mix(CaveAir, .35f));
        });
        c.Wash(330, 560, new SKColor(0xff8fd8f0).Fade(0), new SKColor(0xff8fd8f0).Fade(.4f));
    }

    static void MinesMiddle(SKCanvas c)
    {
        var light = new Lighting { Air = CaveAir, Rim = new SKColor(0xff8fe8f5), RimPower = .8f };
        light.Lamps.Add(new Lamp(300, 330, 210, Hue.Amber, 1.2f));
        light.Lamps.Add(new Lamp(1010, 350, 200, Hue.Amber, 1.1f));
        Joined(c, () =>
        {
            Frame(c, light, 150, 450, 250);
            Frame(c, light, 880, 1140, 270);
            c.Body(Shape.Board(new(130, 400, 1160, 414), 4, 3, 3), Timber, 4, 3, new SKColor(0xff8fe8f5));
            for (int i = 0; i < 10; i++) c.Stroke(Shape.Open(470 + i * 42, 400, 470 + i * 42, 384), Hue.Line, 7);
            for (int i = 0; i < 10; i++) c.Stroke(Shape.Open(470 + i * 42, 400, 470 + i * 42, 384), Timber.Base, 3);
            c.Stroke(Shape.Open(452, 386, 660, 382, 870, 386), Hue.Line, 8);
            c.Stroke(Shape.Open(452, 386, 660, 382, 870, 386), Timber.Light, 3.5f);
            Bucket(c, 664, 330);
            Props.Lantern(c, 300, 274, 40);
            Props.Lantern(c, 1010, 296, 40);
            Props.Rock(c, 40, 560, 230, 150, Rock, 3, 3.5f);
            Props.Rock(c, 1240, 560, 240, 190, Rock, 5, 3.5f);
            Props.Rock(c, 700, 560, 260, 84, Rock, 8, 3.5f);
            Props.Crystal(c, 620, 556, 34, 120, -.16f, new(0xff7fd8f5));
            Props.Crystal(c, 662, 558, 26, 78, .1f, new(0xffa98cf5));
            Props.Crystal(c, 1150, 556, 36, 130, .16f, new(0xffa98cf5));
            Props.Crystal(c, 1108, 558, 24, 76, -.12f, new(0xff7fd8f5));
        });
    }

    /// <summary>Two posts, a beam and braces hold the roof up.</summary>
    static void Frame(SKCanvas c, Lighting light, float left, float right, float top)
    {
        new Limb(left, 570, 34, left + 4, 400, 30, left + 2, top, 32).Paint(c, Timber, light, 3.5f, .5f, 3);
        new Limb(right, 570, 34, right - 4, 400, 30, right - 2, top, 32).Paint(c, Timber, light, 3.5f, .5f, 5);
        new Limb(left + 8, top + 80, 16, left + 40, top + 44, 16, left + 76, top + 8, 16).Paint(c, Timber, light, 3, .5f, 7);
        new Limb(right - 8, top + 80, 16, right - 40, top + 44, 16, right - 76, top + 8, 16).Paint(c, Timber, light, 3, .5f, 8);
        new Limb(left - 50, top + 2, 34, (left + right) / 2, top - 5, 32, right + 50, top + 2, 34).Paint(c, Timber, light, 3.5f, .5f, 9);
    }

    static void Bucket(SKCanvas c, float x, float y)
    {
        c.Stroke(Shape.Open(x, -20, x + 3, 150, x, y - 34), Hue.Line, 7);
        c.Stroke(Shape.Open(x, -20, x + 3, 150, x, y - 34), new SKColor(0xffc9a07a), 3);
        c.Stroke(Shape.Open(x - 26, y, x - 20, y - 24, x, y - 36, x + 20, y - 24, x + 26, y), Hue.Line, 7);
        c.Stroke(Shape.Open(x - 26, y, x - 20, y - 24, x, y - 36, x + 20, y - 24, x + 26, y), Ui.Brass.Base, 3);
        for (int i = -1; i <= 1; i++) Props.Crystal(c, x + i * 15, y + 10, 17, 36 + i * 6, i * .14f, i == 0 ? new SKColor(0xffa98cf5) : new(0xff7fd8f5));
        c.Body(Shape.Round(x - 32, y, x - 32, y, x + 32, y, x + 32, y, x + 24, y + 46, x + 24, y + 46, x - 24, y + 46, x - 24, y + 46), Timber, 8, 3.5f,
            new SKColor(0xff8fe8f5));
        c.Body(Shape.Board(new(x - 33, y + 12, x + 33, y + 21), 3), Ui.Brass, 3, 2.5f);
    }

    static void Cart(SKCanvas c, float x, float y)
    {
        for (int i = 0; i < 5; i++)
            Props.Crystal(c, x - 40 + i * 20, y - 50, 20, 34 + 26 * Noise.Hash(i, 1, 5), (i - 2) * .12f,
                i % 2 == 0 ? new SKColor(0xff7fd8f5) : new(0xffa98cf5));
        c.Body(Shape.Round(x - 66, y - 62, x - 66, y - 62, x + 66, y - 62, x + 66, y - 62, x + 48, y - 10, x + 48, y - 10, x - 48, y - 10, x - 48, y - 10),
            new(new(0xffb8b4dc), new(0xff6a6498), new(0xff332c5c)), 9, 3.5f, Hue.Amber);
        c.Body(Shape.Board(new(x - 72, y - 70, x + 72, y - 56), 5), Ui.Brass, 4, 3);
        foreach (int side in (int[])[-1, 1])
        {
            c.Body(Shape.Circle(x + side * 32, y - 6, 15), new(new(0xffb8b4dc), new(0xff5a5488), new(0xff2b2450)), 5, 3.5f, Hue.Amber);
            c.Body(Shape.Circle(x + side * 32, y - 6, 5), Ui.Brass, 2, 2);
        }
    }

    static void MinesNear(SKCanvas c)
    {
        Lane(c, new(0xff6a60a0), new(0xff4f4684), new(0xff1f1740), new(0xffb0a4dc));
        Joined(c, () =>
        {
            for (int i = 0; i < 32; i++) c.Body(Shape.Board(new(i * 40 + 4, 540, i * 40 + 20, 560), 3, i, 1.5f), Timber, 3, 2);
        });
        foreach (float y in (float[])[543, 554])
        {
            c.Stroke(Shape.Open(-20, y, 1300, y), Hue.Line, 7);
            c.Stroke(Shape.Open(-20, y, 1300, y), new(0xffa9a4d4), 3.4f);
        }
        Joined(c, () =>
        {
            Cart(c, 420, 542);
            Slabs(c, 13, new(0xff8f86bc), new(0xff2b2354), 8);
            foreach (var (x, w) in ((float, float)[])[(170, 150), (700, 120), (1090, 170)])
            {
                Props.Crystal(c, x - w * .3f, 704, 22, 62, -.25f, new(0xff7fd8f5));
                Props.Crystal(c, x + w * .34f, 704, 18, 46, .3f, new(0xffa98cf5));
                Props.Rock(c, x, 712, w, w * .38f, Rock, (int)x, 3.5f);
            }
        });
    }

    // ---- Ash plains: everything is backlit by fire ----

    static readonly Tone Char = new(new(0xff8f6474), new(0xff43304f), new(0xff1f1530));
    static readonly SKColor AshAir = new(0xffb0586a);

    static void AshFar(SKCanvas c)
    {
        c.Wash(0, 560, new(0xff2a1738), new(0xff5f2a4c), new(0xffc04f50), new(0xffff9a4f));
        Joined(c, () =>
        {
            c.Glow(820, 250, 420, Hue.Ember, .8f);
            var smoke = new Tone(new(0xffe07a60), new(0xff7a3f5c), new(0xff452848));
            foreach (var (x, y, w) in ((float, float, float)[])[(900, 190, 260), (1060, 150, 320), (840, 236, 150), (300, 190, 300), (100, 160, 240)])
                Props.Cloud(c, x, y, w, smoke, (int)x);
            SKPath cone = Shape.Round(470, 560, 470, 560, 640, 430, 770, 262, 770, 262, 820, 272, 866, 258, 866, 258, 990, 420, 1180, 560, 1180, 560);
            c.Fill(cone, new SKColor(0xff7f3f58), new SKColor(0xffc8605a));
            c.Inside(cone, () =>
            {
                c.Soft(Shape.Poly(470, 560, 640, 430, 770, 262, 800, 268, 740, 560), new SKColor(0xffff9a6a).Fade(.35f), 14);
                foreach (float[] way in (float[][])[[800, 262, 790, 330, 820, 400, 790, 480, 800, 570], [836, 262, 868, 330, 880, 400, 930, 470, 950, 570]])
                {
                    c.Haze(Shape.Open(way), Hue.Ember, 22, 10);
                    c.Stroke(Shape.Open(way), Hue.Ember, 10);
                    c.Stroke(Shape.Open(way), Hue.Sap, 4);
                }
            });
            c.Glow(818, 262, 130, Hue.Sap, .9f);
        });
        c.Fill(Hills(470, 60, 5, 3), new SKColor(0xff8f4458), new SKColor(0xffd86a50));
        c.Wash(400, 560, new SKColor(0xffff9a5a).Fade(0), new SKColor(0xffff9a5a).Fade(.45f));
    }

    static void AshMiddle(SKCanvas c)
    {
        var light = new Lighting { Air = AshAir, Rim = Hue.Ember, RimPower = .95f };
        light.Lamps.Add(new Lamp(640, 560, 260, Hue.Ember, 1.1f, 30));
        Joined(c, () =>
        {
            DeadTree(c, light, 210, 560, 1, 3);
            DeadTree(c, light, 1010, 560, -.82f, 6);
            Columns(c, 480, 6, 1);
            Columns(c, 1190, 5, 4);
        });
        LavaRiver(c);
    }

    /// <summary>A band of light between the burnt wood and the fighters: it lifts both off each other.</summary>
    static void LavaRiver(SKCanvas c)
    {
        SKPath river = Hills(500, 10, 5, 9);
        c.Haze(river, Hue.Ember, 26, 14);
        c.Stroke(river, Hue.Line, 5);
        c.Fill(river, Brush.Down(500, 530, new(0xffffe08a), new(0xffff8a3a), new(0xffc8402f)));
        c.Inside(river, () => Joined(c, () =>
        {
            for (int i = 0; i < 40; i++)
                c.Dab(i * 32, 506 + 18 * Noise.Hash(i, 1, 4), 16 + 26 * Noise.Hash(i, 2, 4), 2.4f,
                    i % 3 == 0 ? new SKColor(0xfffff3c0) : new SKColor(0xff8f2f38).Fade(.75f));
        }));
    }

    static void DeadTree(SKCanvas c, Lighting light, float x, float y, float s, int seed)
    {
        float[][] limbs =
        [
            [130, -250, 16, 180, -300, 9, 240, -310, 2], [-50, -210, 20, -110, -270, 13, -160, -360, 3], [-112, -272, 10, -170, -280, 6, -220, -262, 2],
                [30, -240, 22, 10, -330, 13, 34, -430, 3],
            [-60, 10, 40, -20, -50, 60, 0, -140, 50, 40, -230, 40, 130, -250, 18, 170, -350, 3], [70, 14, 26, 34, -30, 34, 14, -90, 24],
                [-10, -140, 30, -50, -210, 20, -64, -290, 4],
        ];
        foreach (float[] joints in limbs) Limb.Placed(joints, x, y, s).Paint(c, Char, light, 3, .5f, seed++);
    }

    /// <summary>Basalt: six-sided pillars of uneven height with a lit top.</summary>
    static void Columns(SKCanvas c, float x, int count, int seed)
    {
        for (int i = 0; i < count; i++)
        {
            float w = 38, left = x + (i - count / 2f) * 34, h = 60 + 130 * Noise.Hash(i, 1, seed) * (1 - MathF.Abs(i - count / 2f) / count), top = 556 - h;
            SKPath column = Shape.Poly(left, 570, left, top, left + w * .3f, top - 7, left + w, top - 3, left + w, 570);
            c.Body(column, Char, 9, 3, Hue.Ember, .95f);
            c.Fill(Shape.Poly(left + 2, top + 1, left + w * .3f, top - 6, left + w - 2, top - 2, left + w * .7f, top + 6), new SKColor(0xffe08a78));
        }
    }

    static void AshNear(SKCanvas c)
    {
        Lane(c, new(0xff6f4a60), new(0xff54385a), new(0xff20142e), new(0xffc89088));
        Joined(c, () =>
        {
            for (int i = 0; i < 11; i++)
            {
                float x = i * 116 + 50 * Noise.Hash(i, 1, 2), y = 552 + 96 * Noise.Hash(i, 2, 2), l = 90 + 80 * Noise.Hash(i, 3, 2),
                    way = Noise.Hash(i, 4, 2) < .5f ? 1 : -1;
                SKPath crack = Shape.Join(
                    new Limb(x, y, 1, x + l * .28f, y - 3 * way, 3.5f, x + l * .5f, y + 2 * way, 5, x + l * .76f, y - 2 * way, 3.5f, x + l, y + 3 * way,
                        1).Outline(),
                    new Limb(x + l * .48f, y + 2 * way, 4, x + l * .56f, y + 8, 3, x + l * .74f, y + 12, 1).Outline());
                c.Haze(crack, Hue.Ember.Fade(.8f), 12, 7);
                c.Stroke(crack, new SKColor(0xff3a1a30), 5);
                c.Fill(crack, Hue.Sap, Hue.Ember);
            }
            Slabs(c, 8, new(0xffa87c80), new(0xff2f1d38), 11);
            foreach (var (x, w) in ((float, float)[])[(120, 130), (610, 100), (980, 150)]) Props.Rock(c, x, 712, w, w * .42f, Char, (int)x, 3.5f);
            for (int i = 0; i < 40; i++)
                Props.Spark(c, i * 32 + 20 * Noise.Hash(i, 1, 9), 150 + 480 * Noise.Hash(i, 2, 9), 1.2f + 2 * Noise.Hash(i, 3, 9), Hue.Ember);
        });
    }
}
