namespace Velmora.Art;

using SkiaSharp;

/// <summary>The road winds up around a mountain of fire and passes behind it.</summary>
internal sealed class VolcanoPlan : LandPlan
{
    private static readonly Tone Ash = new(new(0xffc08490), new(0xff64445f), new(0xff2a1b3e));

    private static readonly SKPath
        Cone = Shape.Cut(
            "446,398 486,340 524,268 556,204 584,150! 604,143 640,150 676,142 698,151! 726,206 760,270 796,336 842,396 826,418 796,408 "
                + "762,430 728,418 694,438 652,428 612,442 576,424 538,434 502,412 466,420"),
        Crater = Shape.Oval(641, 151, 57, 13);

    public override SKPoint[] Stones { get; } =
    [
        new(160, 470), new(222, 552), new(328, 598), new(446, 616), new(566, 622), new(688, 620), new(808, 606), new(924, 574),
        new(1026, 516), new(1084, 428), new(1026, 338), new(908, 284), new(396, 282), new(286, 336), new(276, 430), new(370, 498),
        new(488, 526), new(612, 532), new(780, 500), new(646, 420),
    ];

    public override SKPath[] Plates { get; } = [Clod(640, 424, 580, 226, 2.2f)];

    public override SKPath[] Bare { get; } = [Shape.Oval(640, 400, 370, 150)];

    public override int Wooded => 110;

    public override float Growth => 52;

    public override SKPath Hides => Cone;

    protected override Tone Roots => new(new(0xffa0607c), new(0xff4a2c50), new(0xff1f1434));

    public override void Cover(MapSite s)
    {
        var ash = s.In(Ash);

        // The mountain's foot rises in shelves.
        for (var i = 0; i < 5; i++)
        {
            var shelf = Shape.Pebble(640, 416 - i * 8, 430 - i * 34, 162 - i * 18, 5 + i, .03f, 17);
            s.C.Soft(shelf.Moved(6, 8), Hue.Night.Fade(.4f), 5);
            using var slope = Ink.Slope(
                new(240, 300), new(1040, 540), ash.Light.Mix(ash.Base, .4f - i * .05f), ash.Base.Mix(ash.Light, .1f),
                ash.Base.Mix(ash.Shade, .6f));
            s.C.DrawPath(shelf, slope);
            s.C.Stroke(shelf.Moved(1, 2), ash.Light.Fade(.4f), 2);
        }

        foreach (var joints in (float[][])
            [
                [518, 414, 20, 476, 450, 20, 432, 500, 22, 448, 560, 26, 420, 610, 30, 410, 654, 32],
                [774, 414, 20, 832, 444, 20, 866, 500, 24, 850, 560, 26, 872, 600, 30, 876, 650, 32],
                [846, 384, 14, 930, 392, 18, 1010, 416, 20, 1110, 424, 24, 1176, 470, 28, 1184, 530, 28],
            ])
        {
            s.C.Inside(Plates[0], () => Lava(s, new Limb(joints).Outline()));
        }

        Fall(s, 1182, 500, 26, 84, Molten(s));
        Fall(s, 410, 638, 32, 84, Molten(s));
        Fall(s, 875, 632, 32, 88, Molten(s));
    }

    private static Tone Molten(MapSite s) => s.Awake ? s.Flora.Water : new(new(0xff9a5c74), new(0xff6a3a5c), new(0xff3a2248));

    private static void Lava(MapSite s, SKPath p)
    {
        var t = Molten(s);
        s.C.Haze(p, Hue.Ember.Fade(s.Awake ? .8f : .2f), 16, 9);
        s.C.Stroke(p, new(0xff351626), 7);
        s.C.Fill(p, t.Base);
        s.C.Inside(p, () =>
        {
            s.C.Stroke(p, t.Shade, 7);
            for (var i = 0; i < 26; i++)
            {
                s.C.Dab(
                    p.Bounds.Left + p.Bounds.Width * Noise.Hash(i, 1, 4), p.Bounds.Top + p.Bounds.Height * Noise.Hash(i, 2, 4), 12, 2.6f,
                    t.Light.Fade(.9f));
            }
        });
    }

    public override void Road(MapSite s, SKPath road)
    {
        s.C.Stroke(road.Moved(0, 5), Hue.Night.Fade(.6f), 30);
        s.C.Stroke(road, new(0xff1f1230), 28);
        s.C.Stroke(road, s.In(new SKColor(0xff8a6274)), 21);
        s.C.Stroke(road.Moved(0, -2), s.In(new SKColor(0xffb4868c)).Fade(.7f), 12);
    }

    public override IEnumerable<Landmark> Landmarks(MapSite s)
    {
        yield return new(640, 300, 0, () => Mountain(s));
        foreach (var thing in (Landmark[])
            [.. Homes(s, (140, 400, 54), (1150, 380, 54), (1164, 520, 46)), .. Wonders(s, (560, 580, 40), (950, 470, 46), (330, 380, 40))])
        {
            yield return thing;
        }
    }

    private static void Mountain(MapSite s)
    {
        var (c, ash) = (s.C, s.In(Ash));
        c.Glow(640, 150, 210, Hue.Ember, s.Awake ? .6f : .2f);
        Tone smoke = s.Awake ? new(new(0xffffb080), new(0xff8f4c64), new(0xff4e2e54)) : new(new(0xff8a70a4), new(0xff54427a),
            new(0xff2f2452));
        foreach (var (x, y, r) in ((float, float, float)[])[(792, 58, 46), (742, 44, 40), (716, 76, 38), (674, 72, 28), (682, 104, 27),
            (650, 122, 20)])
        {
            c.Body(Shape.Pebble(x, y, r, r * .78f, (int)r, .08f), smoke, r * .34f, 0);
        }

        c.Soft(Cone.Moved(12, 12), Hue.Night.Fade(.5f), 8);
        c.Body(Cone, ash, 15, 4, () =>
        {
            for (var i = 0; i < 15; i++)
            {
                float k = i / 14f, top = 590 + 100 * k, foot = 456 + 380 * k, bend = top + (foot - top) * .3f;
                var ridge = Shape.Open(top, 150, bend, 250 + 30 * Noise.Hash(i, 1, 2), foot, 400);
                c.Stroke(ridge, ash.Shade.Fade(.5f), 7);
                c.Stroke(ridge.Moved(-5, 0), ash.Light.Fade(.4f), 3);
            }
        });
        c.Inside(Cone, () =>
        {
            foreach (var joints in (float[][])
                [
                    [612, 148, 14, 596, 220, 15, 570, 290, 18, 540, 350, 20, 514, 440, 22], [676, 148, 14, 704, 230, 15, 716, 300, 18, 760,
                    370, 20, 778, 440, 22], [644, 150, 12, 640, 200, 11, 652, 250, 9, 646, 300, 3],
                ])
            {
                Lava(s, new Limb(joints).Outline());
            }
        });
        foreach (var (x, y, w) in ((float, float, float)[])[(454, 420, 40), (562, 440, 46), (606, 446, 30), (708, 444, 44),
            (736, 436, 30), (838, 414, 44)])
        {
            Props.Rock(c, x, y, w, w * .66f, ash, (int)x, 2.6f);
        }

        c.Stroke(Crater, Hue.Line, 6);
        c.Fill(Crater, s.Awake ? Hue.Sap : ash.Shade, s.Awake ? Hue.Ember : ash.Shade);
        c.Stroke(Crater.Moved(0, 3), ash.Light.Fade(.6f), 2.4f);
    }
}
