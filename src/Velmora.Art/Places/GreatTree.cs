namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The great tree at dusk: one bright axis from the crown through the name, the hollow and the hero to the button.</summary>
internal static class GreatTree
{
    /// <summary>Where the nine lands hang on the map, by world; so wide is each.</summary>
    public static readonly SKPoint[] Places =
    [
        new(262, 458), new(452, 498), new(832, 498), new(1022, 458), new(1036, 254), new(850, 290), new(434, 290),
        new(248, 254), new(641, 214),
    ];

    public const float PlaceWidth = 164;

    private static readonly Tone Bark = new(new(0xffa06c86), new(0xff4e335f), new(0xff231843));
    private static readonly Tone Crown = new(new(0xff82609a), new(0xff46366c), new(0xff1f1740));
    private static readonly Tone Snow = new(new(0xfffaf6ff), new(0xffb9b8ec), new(0xff5c559c));
    private static readonly Tone Near = new(new(0xff54417a), new(0xff2c2150), new(0xff17102c));

    /// <summary>The tree and its mound are lifted to leave room for the button at its foot.</summary>
    private const float Raise = -29;

    public static void Title(SKCanvas c)
    {
        Draw(c);
        Logo.Draw(c, 640, 186, 108);
    }

    /// <summary>The tree from nearby: somebody small before a great door.</summary>
    public static void Door(SKCanvas c)
    {
        const float zoom = 2.5f;
        c.Translate(640 - (640 * zoom), 330 - (552 * zoom));
        c.Scale(zoom);
        Draw(c);
    }

    public static void Draw(SKCanvas c) => Draw(c, isMap: false);

    /// <summary>The tree in the cold season: snow lies on everything that looks up.</summary>
    public static void Winter(SKCanvas c)
    {
        Draw(c, isMap: false, snows: true);
        for (var i = 0; i < 260; i++)
        {
            var near = MathF.Pow(Noise.Hash(i, 3, 14), 3);
            c.Dot(
                1280 * Noise.Hash(i, 1, 14), 720 * Noise.Hash(i, 2, 14), 1.1f + (3.2f * near), SKColors.White.Fade(.55f + (.3f * near)),
                .4f + near);
        }
    }

    /// <summary>The tree while the games are on: lanterns and pennants hang from land to land.</summary>
    public static void Festival(SKCanvas c)
    {
        Draw(c);
        Tone[] papers = [Tone.Sap, Tone.Rose, Tone.Mint, Tone.Water];
        foreach (var (fromX, fromY, toX, toY, sag) in ((float, float, float, float, float)[])
            [(160, 300, 556, 344, 62), (724, 344, 1118, 306, 62), (20, 420, 160, 300, 30), (1118, 306, 1262, 430, 30)])
        {
            c.Cord(Shape.Through(false, [.. Enumerable.Range(0, 13).Select(i => At(i / 12f))]), Tone.Cloth.Shade, 1.6f, 4.4f);
            var count = (int)(MathF.Abs(toX - fromX) / 30);
            for (var i = 1; i < count; i++)
            {
                var (p, paper) = (At(i / (float)count), papers[(i + (int)fromX) % papers.Length]);
                if (i % 2 == 0)
                {
                    c.Body(Shape.Poly(p.X - 9, p.Y, p.X + 9, p.Y, p.X + 1, p.Y + 22), paper, 3, 2.4f);
                    continue;
                }

                c.Glow(p.X, p.Y + 16, 54, paper.Light.Mix(Hue.Amber, .5f), .8f);
                c.Body(Shape.Oval(p.X, p.Y + 16, 10, 12), paper with { Base = paper.Base.Mix(Hue.Sap, .45f) }, 4, 2.4f);
                c.Fill(Shape.Board(new(p.X - 5, p.Y + 2, p.X + 5, p.Y + 6), 1), Hue.Line);
            }

            SKPoint At(float t) => new(fromX + ((toX - fromX) * t), fromY + ((toY - fromY) * t) + (sag * 4 * t * (1 - t)));
        }
    }

    /// <summary>The tree with all nine lands in reach. They sleep; the map lays awake ones over them.</summary>
    public static void Map(SKCanvas c) => Draw(c, isMap: true);

    private static void Draw(SKCanvas c, bool isMap, bool snows = false)
    {
        var light = new Lighting { Air = new SKColor(0xff94608e), Rim = new SKColor(0xffff9a62), RimPower = .75f };
        light.Lamps.Add(new Lamp(640, 540, 310, new SKColor(0xffffa040), 2.1f, 55));
        var dusk = new Lighting { Air = light.Air, Rim = light.Rim, RimPower = .5f };
        dusk.Lamps.Add(new Lamp(640, 400, 620, new SKColor(0xffff9a7a), .75f, 40));
        Sky(c);
        FarForest(c);
        BackCrown(c, dusk);
        if (isMap)
        {
            c.At(0, Raise, 1, () => Tree(c, light));
            SleepingLands(c, light);
            FrontCrown(c, dusk);
            c.At(0, Raise, 1, () => Ground(c));
        }
        else
        {
            HangingLands(c, light, far: true, snows);
            c.At(0, Raise, 1, () => { Tree(c, light, snows); CrownLand(c, light); });
            HangingLands(c, light, far: false, snows);
            FrontCrown(c, dusk);
            c.At(0, Raise, 1, () => { Ground(c, snows); Hero(c); });
        }

        Frame(c);
        Fireflies(c);
        Picture.Bloom(c, .62f, .4f);
        Picture.Vignette(c, 640, 380, 830, .8f);
    }

    private static void Sky(SKCanvas c)
    {
        SKColor[] dusk =
            [new(0xff150e2b), new(0xff231945), new(0xff45306f), new(0xff83558e), new(0xffcf767c), new(0xffffa862), new(0xffffcf8a)];
        using var shader = SKShader.CreateLinearGradient(
            new(0, 0), new(0, 640), dusk, [0, .2f, .46f, .66f, .82f, .93f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        c.DrawRect(0, 0, 1280, 720, paint);
        for (var i = 0; i < 110; i++)
        {
            c.Fill(Shape.Circle(Noise.Hash(i, 1, 5) * 1280, Noise.Hash(i, 2, 5) * 330, .5f + Noise.Hash(i, 3, 5)),
                Hue.Sap.Fade(.2f + .5f * Noise.Hash(i, 4, 5)));
        }

        for (var i = 0; i < 16; i++)
        {
            float x = Noise.Hash(i, 1, 8) * 1280, y = 300 + Noise.Hash(i, 2, 8) * 230, w = 120 + Noise.Hash(i, 3, 8) * 260;
            var cloud = Shape.Round(
                x - w, y, x - w, y, x - w * .4f, y - 9, x, y - 15, x + w * .5f, y - 7, x + w, y + 1, x + w, y + 1, x + w * .3f, y + 5,
                x - w * .4f, y + 4);
            c.Soft(cloud, new SKColor(0xff5f4080).Mix(new(0xffe0857a), (y - 300) / 230).Fade(.5f), 3);
            c.Soft(cloud.Moved(4, 5), new SKColor(0xffffb07a).Fade(.22f), 3);
        }
        c.Glow(640, 590, 560, new(0xffff9a5c), .6f, .55f);
        c.Glow(640, 90, 330, new(0xffb98ae0), .4f);
    }

    private static void FarForest(SKCanvas c)
    {
        SKColor[] tones = [new(0xffb96f86), new(0xff7f4f82), new(0xff4f3568)];
        for (var layer = 0; layer < 3; layer++)
        {
            float Ridge(float x) => 580 + layer * 22 - MathF.Abs(x - 640) / 640 * 60 - 46 * Noise.At(x / (150 - layer * 35) + 9, layer, 6);
            var p = new List<SKPoint> { new(-40, 760) };
            for (var i = -1; i <= 33; i++)
            {
                p.Add(new(i * 40, Ridge(i * 40)));
            }

            p.Add(new(1320, 760));
            c.Fill(Shape.Through(true, [.. p]), tones[layer], tones[layer].Mix(Hue.Plum, .25f));
            for (var i = 0; i < 140 && layer > 0; i++)
            {
                float x = i * 9.3f + 6 * Noise.Hash(i, 1, layer), h = (12 + 20 * Noise.Hash(i, 2, layer)) * layer * .7f, y = Ridge(x) + 6;
                c.Fill(
                    Shape.Round(x - h * .24f, y, x - h * .2f, y - h * .35f, x, y - h, x, y - h, x + h * .2f, y - h * .35f, x + h * .24f, y),
                    tones[layer]);
            }
            c.Mist(640, 612 + layer * 14, 900, 46, new(0xffffb08a), .3f);
        }
    }

    private static void HangingLands(SKCanvas c, Lighting light, bool far, bool snows)
    {
        (int Land, float X, float Y, float Width, float Air, float Branch, float Sway)[] lands = far
            ?
            [
                (6, 452, 440, 86, .42f, 120, 14), (5, 838, 452, 88, .42f, 120, -12), (1, 318, 396, 128, .24f, 100, 10),
                (7, 972, 404, 132, .24f, 100, -14),
            ]
            :
            [
                (4, 92, 236, 134, .12f, 60, 12), (2, 1190, 232, 136, .12f, 60, -12), (0, 160, 468, 206, 0, 60, 64),
                (3, 1120, 468, 196, 0, 60, -58),
            ];
        foreach (var (land, x, y, width, air, branch, sway) in lands)
        {
            Vine(c, light, x, y, width, branch, sway, air, land);
            HangingLand.Draw(c, land, x, y, width, light, air, land is 0);
            for (var i = 0; i < 15 && snows; i++)
            {
                float s = (i - 7) / 7f, size = width * (.05f + .03f * Noise.Hash(i, land, 5));
                Drift(c, x + s * width * .49f, y + width * .07f * (1 - s * s), size, light.Air, air, i);
            }
        }
    }

    private static void Drift(SKCanvas c, float x, float y, float size, SKColor haze, float air, int seed)
    {
        c.Fill(Shape.Pebble(x, y + size * .3f, size * 1.15f, size * .75f, seed), Hue.Line.Mix(haze, air));
        c.Fill(Shape.Pebble(x, y, size, size * .6f, seed), Snow.Light.Mix(haze, air), Snow.Base.Mix(haze, air));
    }

    private static void SleepingLands(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < Places.Length; i++)
        {
            var x = Places[i].X;
            var y = Places[i].Y;
            c.At(0, 0, 1, () =>
            {
                Vine(c, light, x, y, PlaceWidth, 20, (640 - x) * .06f, .16f, i);
                HangingLand.Draw(c, PlacePictures.Hanging[i], x, y, PlaceWidth, light, .2f, awake: false);
            }, tint: new(0xff9a88b8));
        }
    }

    /// <summary>One stout vine comes down from the branch and parts into three that hold the land.</summary>
    private static void Vine(SKCanvas c, Lighting light, float x, float y, float width, float branch, float sway, float air, int seed)
    {
        float knot = y - width * .82f, thick = width * .035f;
        foreach (var s in (float[])[-.92f, .92f])
        {
            new Limb(x, knot - 4, thick, x + s * width * .26f, y - width * .46f, thick * .7f, x + s * width * .47f, y + 2, thick * .8f)
                .Paint(c, Bark, light, 1, .2f, seed, air);
        }

        new Limb(x + sway, branch, thick * 2, x + sway * 1.4f, (branch + knot) / 2, thick * 1.5f, x, knot, thick * 1.5f)
            .Paint(c, Bark, light, 1.3f, .3f, seed, air);
        var leaves = Crown.Toward(light.Air, air);
        for (var i = 0; i < 9; i++)
        {
            float t = i / 9f, lx = x + sway * 1.3f * (1 - t * t), ly = Noise.Lerp(branch + 20, knot, t);
            Foliage.Leaf(c, lx, ly, width * .1f, i % 2 == 0 ? 30 : 150, i % 3 == 0 ? leaves.Light : leaves.Base);
        }
        c.Body(Shape.Pebble(x, knot, thick * 1.7f, thick * 1.9f, seed), Bark.Toward(light.Air, air), 2, 1, Hue.Amber);
    }

    private static void BackCrown(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < 30; i++)
        {
            float x = i * 45 - 10, edge = MathF.Abs(x - 640) / 640;
            Foliage.Clump(c, x, 12 + 74 * MathF.Pow(edge, 1.3f) + 34 * Noise.Hash(i, 1, 12), 70, 42, 9, Crown, light, i + 50, .34f);
        }
    }

    private static void Tree(SKCanvas c, Lighting light, bool snows = false)
    {
        float[][] limbs =
        [
            [
                190, 672, 8, 330, 634, 34, 455, 580, 58, 532, 480, 62, 552, 365, 58, 540, 255, 50, 470, 165, 42, 340, 118,
                34, 200, 112, 24, 40, 150, 8,
            ],
            [
                1095, 668, 8, 952, 632, 36, 832, 578, 60, 752, 474, 66, 732, 365, 60, 748, 262, 50, 818, 172, 44, 940, 120, 36,
                1080, 110, 24, 1250, 145, 8,
            ],
            [
                330, 660, 14, 470, 606, 44, 560, 510, 60, 590, 400, 58, 590, 300, 54, 566, 205, 48, 500, 110, 42, 390, 56,
                34, 240, 40, 24, 90, 60, 10,
            ],
            [
                960, 660, 14, 822, 606, 46, 726, 510, 60, 696, 405, 58, 694, 300, 54, 726, 200, 48, 800, 104, 42, 910, 52,
                34, 1060, 36, 24, 1220, 60, 10,
            ],
            [800, 700, 16, 742, 622, 44, 700, 530, 54, 664, 420, 54, 630, 320, 52, 600, 225, 46, 556, 120, 40, 486, 30, 32, 400, -40, 26],
            [470, 706, 16, 536, 624, 46, 584, 535, 56, 620, 425, 56, 660, 325, 52, 694, 228, 46, 738, 120, 40, 806, 28, 32, 900, -40, 26],
        ];
        var seed = 3;
        foreach (var joints in limbs)
        {
            var limb = new Limb(joints);
            limb.Paint(c, Bark, light, 3, .42f, seed);
            limb.Carve(c, 18, Hue.Line.Fade(.75f), Hue.Amber.Fade(.15f), 4.5f, seed += 7);
            Vein(c, limb, seed);
            if (snows)
            {
                limb.Overgrow(c, Snow, seed);
            }
        }

        Hollow(c, light);
    }

    /// <summary>Sap still moves near the hollow; further up the grooves have gone dark.</summary>
    private static void Vein(SKCanvas c, Limb limb, int seed)
    {
        for (var i = 0; i < 2; i++)
        {
            var g = limb.Groove(.22f, .56f, (i - .5f) * .8f, 5.5f, seed + i);
            c.Stroke(g, Hue.Line.Fade(.5f), 2);
            c.Fill(g, Brush.Down(330, 640, Hue.Ember.Fade(0), Hue.Ember.Fade(.75f), Hue.Amber, Hue.Amber.Fade(.1f)));
        }
    }

    /// <summary>The way into the tree: bark lips around a deep amber room.</summary>
    private static void Hollow(SKCanvas c, Lighting light)
    {
        var door = Shape.Round(643, 448, 643, 448, 668, 492, 688, 545, 682, 600, 668, 640, 612, 640, 598, 600, 594, 545, 614, 490);
        c.Stroke(door, Hue.Line, 9);
        c.Fill(door, new SKColor(0xff7a2f3a), new SKColor(0xffc85a35));
        c.Inside(door, () =>
        {
            for (var i = 0; i < 4; i++)
            {
                var s = 1 - i * .17f;
                c.Soft(door.With(SKMatrix.CreateScale(s, s, 641, 630)), new SKColor(0xffe8743a).Mix(new(0xfffff0b4), i / 3f), 5 - i);
            }
            for (var i = 0; i < 7; i++)
            {
                float x = 606 + i * 12, y = 500 + 60 * Noise.Hash(i, 2, 4);
                new Limb(x, 440, 7, x + 3, (440 + y) / 2, 4, x + 1, y, 1)
                    .Paint(c, new(new(0xffffb060), new(0xffa0483a), new(0xff5a2440)), light, 0);
            }
        });
        new Limb(594, 668, 22, 590, 600, 18, 588, 545, 15, 606, 492, 13, 640, 446, 10).Paint(c, Bark, light, 2.5f, .4f, 5);
        new Limb(690, 668, 22, 692, 600, 18, 694, 545, 15, 676, 492, 13, 646, 446, 10).Paint(c, Bark, light, 2.5f, .4f, 6);
        c.Glow(641, 560, 230, Hue.Amber, .75f);
    }

    /// <summary>The ninth land sits in the fork of the crown, far above the hero: the end of the climb.</summary>
    private static void CrownLand(SKCanvas c, Lighting light)
    {
        c.Glow(646, 100, 210, Hue.Sap, .5f);
        HangingLand.Draw(c, 8, 646, 122, 116, light, .12f, true);
    }

    private static void FrontCrown(SKCanvas c, Lighting light)
    {
        for (var i = 0; i < 34; i++)
        {
            float x = i * 40 - 20, edge = MathF.Abs(x - 640) / 640;
            if (edge < .16f)
            {
                continue;
            }

            Foliage.Clump(c, x, -34 + 74 * MathF.Pow(edge, 1.6f) + 30 * Noise.Hash(i, 1, 2), 78, 46, 14, Crown, light, i);
        }
    }

    private static void Ground(SKCanvas c, bool snows = false)
    {
        var mound = Shape.Round(-60, 676, 200, 668, 420, 644, 640, 624, 860, 642, 1080, 666, 1340, 676, 1340, 860, -60, 860);
        c.Stroke(mound, Hue.Line, 5);
        c.Fill(
            mound, snows
                ? Brush.Down(624, 740, Snow.Light.Mix(Snow.Base, .45f), Snow.Base.Mix(Snow.Shade, .3f), Snow.Shade)
                : Brush.Down(624, 740, new(0xff5a4070), new(0xff2b1e4c), new(0xff150d2a)));
        c.Inside(mound, () =>
        {
            c.Glow(641, 630, 360, Hue.Amber, .9f, .32f);
            for (var i = 0; i < 6; i++)
            {
                float y = 637 + i * 13 + i * i, w = 30 + i * 9;
                var slab = Shape.Pebble(641 + (i % 2 == 0 ? -7 : 8), y, w, 5 + i * 1.3f, i + 3, .1f);
                c.Fill(slab.Moved(0, 3.5f), snows ? Snow.Shade : Hue.Line.Fade(.8f));
                c.Fill(slab, new SKColor(0xffffca86).Mix(snows ? Snow.Light.Mix(Snow.Base, .5f) : new(0xff5a3f68), i / 5f));
            }
        });
        for (var i = 0; i < 190; i++)
        {
            float x = i * 6.8f, lit = MathF.Max(0, 1 - MathF.Abs(x - 641) / 260);
            if (MathF.Abs(x - 641) < 46)
            {
                continue;
            }

            var y = 628 + 40 * MathF.Pow(MathF.Min(1, MathF.Abs(x - 640) / 560), 1.25f);
            var t = new Tone(new SKColor(0xff6a5686).Mix(new(0xffe89a58), lit), new SKColor(0xff453562).Mix(new(0xff8a4f50), lit),
                new SKColor(0xff2b2049).Mix(new(0xff4f2c4a), lit));
            Foliage.Grass(c, x, y + 4, 12 + 9 * Noise.Hash(i, 1, 4), snows ? 2 : 4, t, i);
        }
    }

    /// <summary>The open hollow throws a fan of light towards us, and the hero's shadow lies in it.</summary>
    private static void Hero(SKCanvas c)
    {
        c.Beam(Shape.Poly(604, 626, 678, 626, 850, 740, 432, 740), Hue.Amber.Fade(.75f), Hue.Ember.Fade(.25f), Hue.Ember.Fade(0));
        c.Soft(Shape.Poly(628, 650, 654, 650, 690, 730, 592, 730), Hue.Night.Fade(.5f), 6);
        c.Shadow(641, 652, 26, 5, .7f);
        Villagers.At(c, 641, 652, 84, Villagers.HeroFromBehind, new SKColor(0xffecd8dc));
    }

    /// <summary>Dark roots and broad leaves close to the eye hold the picture together and make the tree look far and tall.</summary>
    private static void Frame(SKCanvas c)
    {
        var dim = new Lighting { Rim = new SKColor(0xffff9a62), RimPower = .5f };
        dim.Lamps.Add(new Lamp(641, 560, 560, Hue.Amber, .8f, 30));
        foreach (var side in (int[])[-1, 1])
        {
            float X(float fromMiddle) => 640 + side * fromMiddle;
            var root = new Limb(X(700), 560, 110, X(590), 640, 84, X(480), 690, 58, X(340), 716, 34, X(250), 740, 16);
            root.Paint(c, Near, dim, 3.5f, .45f, 3 + side);
            root.Carve(c, 9, Hue.Line.Fade(.7f), Hue.Amber.Fade(.12f), 5, 8 + side);
        }
        var leaf = new Tone(new(0xff7a62a4), new(0xff3c2e64), new(0xff1f173c));
        SKColor warm = new(0xffff9a62);
        Foliage.Broad(c, 30, 724, 128, 7, leaf, 1, warm);
        Foliage.Broad(c, 322, 738, 74, 5, leaf, 3, warm, 2.5f);
        Foliage.Broad(c, 948, 738, 68, 5, leaf, 4, warm, 2.5f);
        Foliage.Broad(c, 1262, 640, 70, 5, leaf, 6, warm, 2.5f);
        var cap = new Tone(new(0xffa8f0ff), new(0xff4a98cc), new(0xff34507f));
        Props.Mushroom(c, 846, 700, 44, cap, true, -.12f);
        Props.Mushroom(c, 882, 708, 27, cap, true, .15f);
        Props.Mushroom(c, 816, 709, 20, cap, true, -.2f);
        Props.Mushroom(c, 306, 708, 30, cap, true, .1f);
    }

    private static void Fireflies(SKCanvas c)
    {
        for (var i = 0; i < 34; i++)
        {
            Props.Spark(c, 190 + 900 * Noise.Hash(i, 1, 3), 360 + 300 * Noise.Hash(i, 2, 3), 1 + 1.4f * Noise.Hash(i, 3, 3), Hue.Amber);
        }
    }
}
