/*
 * Draws the pictures that the emitters in Effects refer to by name, as fx/essence/kind or
 * fx/thing. Add registers them with Pictures as drawing callbacks: stills have one cell, moving
 * kinds are strips of Moments cells side by side. The private Add clips and centres each cell and
 * passes a time t between 0 and 1 to the drawing method, which works out its shape from t alone.
 * Out, In and Part shape that time, Burst supplies the spiky outline, and Lined opens a layer that
 * gives solid matter its dark line. Drawing methods use y pointing down, with the middle of the
 * cell as origin.
 */
namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>
/// The pictures that effects are put together from, one of each kind for every essence. What burns up is a strip of moments: drawn
/// fire never fades, a hole eats it from the middle.
/// </summary>
internal static class EffectPictures
{
    /// <summary>Moments in a strip.</summary>
    public const int Moments = 9;

    /// <summary>
    /// The kinds registered here must match those that Effects puts into its picture names, and
    /// strips must keep Moments cells, because the emitters take their frame count from the same
    /// constant.
    /// </summary>
    public static void Add()
    {
        foreach (var e in Essence.All)
        {
            Still(e, "crumb", 34, c => Crumb(c, e, 0, 0, 2.4f, 0));
            Still(e, "glow", 128, c => Glow(c, e.Body));
            Still(e, "ring", 128, c => Ring(c, e));
            Still(e, "plus", 34, c => Plus(c, e));
            Still(e, "chevron", 44, c => Chevron(c, e));
            // The orb is a burst frozen in its whole state: size 1 and hole 0, so nothing is eaten
            // away.
            Still(e, "orb", 84, c => c.At(0, 0, 1, () => Burning(c, Burst(e, 8, 30, 2), e, 1, 0)));
            Add($"fx/{e.Name}/column", 170, 270, 1, (c, _) => Column(c, e), .06f);
            Add($"fx/{e.Name}/burst", 260, 260, Moments, (c, t) => BurstAt(c, e, t));
            Add($"fx/{e.Name}/slash", 250, 190, Moments, (c, t) => Slash(c, e, t));
            // Seven crumbs sit on the hoop, so turning it by a seventh of a circle brings it back
            // to the same picture. Nine moments divide that turn evenly, and the step from the
            // last to the first is as large as the others, so the strip can repeat without a jump.
            Add($"fx/{e.Name}/hoop", 190, 74, Moments, (c, t) => Hoop(c, e, t * MathF.Tau / 7, front: true));
            Add($"fx/{e.Name}/hoop/back", 190, 74, Moments, (c, t) => Hoop(c, e, t * MathF.Tau / 7, front: false));
            // Both halves in one picture, for a ring that lies flat with nobody standing inside
            // it. The back half goes first so that the front covers its ends.
            Add($"fx/{e.Name}/circle", 190, 74, Moments, (c, t) =>
            {
                Hoop(c, e, t * MathF.Tau / 7, front: false);
                Hoop(c, e, t * MathF.Tau / 7, front: true);
            });
            Add($"fx/{e.Name}/ribbon", 190, 70, Moments, (c, t) => Ribbon(c, e, t, front: true));
            Add($"fx/{e.Name}/ribbon/back", 190, 70, Moments, (c, t) => Ribbon(c, e, t, front: false));
            // The pivot lies at .04 of 300, which is 12 units, close to the 15 that Rise leaves
            // below its ground line. An emitter can thus place the picture by its foot.
            Add($"fx/{e.Name}/rise", 150, 300, Moments, (c, t) => Rise(c, e, t), .04f);
        }

        // Only the outline of the first element's burst is used; the fill is white, so one spark
        // serves every essence.
        Add("fx/spark", 220, 220, 1, (c, _) => c.Fill(Burst(Essence.Elements[0], 4, 86, 8), SKColors.White));
        Add("fx/shadow", 240, 60, 1, (c, _) =>
        {
            c.Dot(0, 0, 100, 15, Hue.Hex("1d1136").Fade(.62f), 6);
            c.Dot(0, 0, 70, 9, Hue.Hex("140b28").Fade(.55f), 3);
        });
        Add("fx/dust", 64, 64, 1, (c, _) => c.Dot(0, 0, 20, 17, Hue.Hex("f0c4a6").Fade(.75f), 6));
        Add("fx/firefly", 40, 40, 1, (c, _) => Props.Spark(c, 0, 0, 2.6f, Hue.Amber));
        Add("fx/flake", 40, 40, 1, (c, _) => c.Dot(0, 0, 10, 10, Hue.Hex("eef3ff"), 3));
        Add("fx/coin", 44, 44, 1, (c, _) => Coin(c));
        Add("fx/gold", 60, 60, 1, (c, _) => GoldStar(c));
        Add("fx/heart", 60, 60, 1, (c, _) => Heart(c));
        Add("fx/rays", 360, 360, 1, (c, _) => c.Rays(0, 0, 176, 12, Hue.Sap, .55f, .1f));
        Add("fx/leaf", 34, 34, 1, (c, _) => c.At(0, 0, 1, () =>
        {
            c.Fill(Shape.Cut("-12,4! -6,-6 12,-8! 6,6"), Hue.Leaf);
            c.Stroke("-11,4 10,-7", Hue.Moss, 1.6f);
        }));
    }

    /// <summary>One crumb: star, flame, drop, stone or leaf.</summary>
    public static void Crumb(SKCanvas c, Essence e, float x, float y, float size, float turn)
    {
        // Skips crumbs too small to see and also keeps 1 / size below from growing without limit.
        if (size < .3f)
        {
            return;
        }

        c.At(x, y, size, () =>
        {
            // The canvas is scaled by size here, so the line width is divided by it: at 2.4 a blur
            // of .75 comes out as 1.8 again. Stars are light and get a plain Save. Both calls
            // return the count from before, so one RestoreToCount ends either. Art.Crumb is
            // written out because the method Crumb hides the type in this class.
            var keep = e.Crumb == Art.Crumb.Star ? c.Save() : c.Lined(1 / size);
            switch (e.Crumb)
            {
                case Art.Crumb.Flame:
                    c.Spot("0,4 -3.6,1 -2.4,-3 1,-8! 3,-2 3.6,1", e.Edge);
                    c.Spot("0,3.4 -2.4,1 -1.4,-2 1,-5! 2,-1 2.4,1", e.Body);
                    c.Spot("0,3 -1.2,1.2 .4,-2! 1.3,1.2", e.Core);
                    break;
                case Art.Crumb.Drop:
                    c.Spot("0,4.4 -3.6,1 0,-6! 3.6,1", e.Edge);
                    c.Spot("0,3.4 -2.6,.8 0,-4! 2.6,.8", e.Body);
                    c.Dot(-1, .6f, .9f, 1.3f, e.Core);
                    break;
                case Art.Crumb.Stone:
                    c.Spot("-4,1! -2,-4! 3,-3.4! 4.4,1! 1,4!", e.Edge);
                    c.Spot("-4,1! -2,-4! 3,-3.4! 1,0!", e.Body);
                    c.Spot("-3.4,.2! -2,-4! .6,-3.6! -1,-1!", e.Core);
                    break;
                case Art.Crumb.Leaf:
                    c.Spot("-6,0! 0,-3.4 6,0! 0,3", e.Edge);
                    c.Spot("-6,0! 0,-3.4 6,0! 0,-.4", e.Body);
                    break;
                default:
                    c.Spot("0,-6! .9,-.9 6,0! .9,.9 0,6! -.9,.9 -6,0! -.9,-.9", e.Body);
                    c.Dot(0, 0, 1.3f, e.Core);
                    break;
            }

            // Drops and flames ignore the turn and stay upright, since they have a clear top and
            // bottom.
            c.RestoreToCount(keep);
        }, e.Crumb is Art.Crumb.Drop or Art.Crumb.Flame ? 0 : turn);
    }

    private static void Still(Essence e, string kind, float size, Action<SKCanvas> draw) =>
        Add($"fx/{e.Name}/{kind}", size, size, 1, (c, _) => draw(c));

    /// <summary>Moments side by side, each drawn around its own middle.</summary>
    private static void Add(string name, float width, float height, int moments, Action<SKCanvas, float> draw, float foot = .5f) =>
        Pictures.Add(name, new(width * moments, height, c =>
        {
            for (var i = 0; i < moments; i++)
            {
                var keep = c.Save();
                // One unit is cut off on each side, so a glow or blur cannot run into the
                // neighbouring moment and flash up at the edge of its frame.
                c.ClipRect(new((i * width) + 1, 0, ((i + 1) * width) - 1, height));
                c.Translate((i + .5f) * width, height / 2);
                // Takes the middle of each moment: with nine, t runs from .056 to .944 in steps of
                // .111 and never reaches 0 or 1. A still gets 0.
                draw(c, moments == 1 ? 0 : (i + .5f) / moments);
                c.RestoreToCount(keep);
            }
        }) { MaxScale = 1.5f, Pivot = new(.5f, foot) });

    // ---- matter ----

    /// <summary>Whatever is drawn until the canvas is restored gets the dark line that figures have. Light goes without it.</summary>
    private static int Lined(this SKCanvas c, float width = 1)
    {
        // A blurred silhouette with a steep edge: the line stays round, and grows thin where the shape does.
        var line = Hue.Line;
        using var wide = SKImageFilter.CreateBlur(1.8f * width, 1.8f * width);
        // The last row turns the blurred alpha a into 6a - .5: below about .08 nothing is left,
        // from .25 on the line is solid. The other rows replace the colour with that of the line.
        using var dark = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, line.Red / 255f, 0, 0, 0, 0, line.Green / 255f, 0, 0, 0, 0, line.Blue / 255f, 0, 0, 0, 6, -.5f,
        ]);
        using var under = SKImageFilter.CreateColorFilter(dark, wide);
        // null stands for the layer's own content, which is merged second and so lies on top of
        // its dark silhouette.
        using var both = SKImageFilter.CreateMerge(under, null);
        using SKPaint layer = new() { ImageFilter = both };
        // The filter works when the layer is restored, on all that was drawn into it. The caller
        // must therefore end it with RestoreToCount, using the returned count or an earlier one.
        return c.SaveLayer(layer);
    }

    /// <summary>Spikes, tongues, drops, shards or hooks around a middle.</summary>
    private static SKPath Burst(Essence e, int arms, float r, int seed)
    {
        var all = Shape.Build(path =>
        {
            for (var i = 0; i < arms; i++)
            {
                var a = (i * 360f / arms) + (Noise.Hash(i, 1, seed) - .5f) * 18;
                // Even arms are long and vary more, odd ones are short. With a hash of .5 an even
                // arm gets .84 r, an odd one (.68 + .064) * .8, about .6 r. An odd number of arms
                // puts two long ones next to each other, which keeps the burst from looking
                // regular.
                var l = r * (.68f + .32f * Noise.Hash(i, 2, seed) * (i % 2 == 0 ? 1 : .4f)) * (i % 2 == 0 ? 1 : .8f);
                // Each arm is drawn pointing up, towards negative y, and then rotated into place.
                path.AddPath(
                    e.Crumb switch
                    {
                        Art.Crumb.Flame => Shape.Ribbon(
                            $"0,0,{r * .5f} 0,{-l * .45f},{r * .4f} {l * .16f},{-l * .8f},{r * .17f} {l * .05f},{-l * 1.12f},.2"),
                        Art.Crumb.Drop => Shape.Build(splash =>
                        {
                            splash.AddPath(Shape.Ribbon($"0,0,{r * .45f} 0,{-l * .42f},{r * .24f} 0,{-l * .8f},.2"));
                            splash.AddPath(Shape.Cut($"0,{-l * .74f}! {r * .1f},{-l} 0,{-l * 1.12f} {-r * .1f},{-l}"));
                        }),
                        Art.Crumb.Stone => Shape.Cut(
                            $"{-r * .17f},{-l * .16f}! {-r * .15f},{-l * .74f}! {r * .03f},{-l * 1.06f}! {r * .17f},{-l * .66f}! "
                                + $"{r * .14f},{-l * .12f}!"),
                        Art.Crumb.Leaf => Shape.Ribbon(
                            $"{-l * .1f},0,.2 {l * .28f},{-l * .42f},{r * .2f} {l * .1f},{-l * .86f},{r * .15f} "
                                + $"{-l * .36f},{-l * 1.04f},.2"),
                        _ => Shape.Cut($"{-r * .2f},0! {-r * .08f},{-l * .5f} 0,{-l * 1.14f}! {r * .08f},{-l * .5f} {r * .2f},0!"),
                    },
                    SKMatrix.CreateRotationDegrees(a),
                    SKPathAddMode.Append);
            }

            if (e.Crumb != Art.Crumb.Leaf)
            {
                path.AddPath(Shape.Circle(0, 0, r * .34f));
            }
        });
        // Joins the overlapping arms and the hub into one outline. Simplify returns null when it
        // fails, and then the raw path is used.
        return all.Simplify() ?? all;
    }

    /// <summary>Three tones of one shape, then a hole that eats it from the middle.</summary>
    private static void Burning(SKCanvas c, SKPath shape, Essence e, float size, float hole)
    {
        var keep = c.Save();
        c.Scale(size);
        // The glow is drawn before the layer opens, so it gets no dark line and the hole does not
        // cut it. It fades by itself and is gone once the hole reaches about .38. Dividing by size
        // undoes the scaling of the blur.
        c.Soft(shape, e.Body.Fade(.55f * MathF.Max(0, 1 - hole * 2.6f)), 12 / MathF.Max(.3f, size));
        c.RestoreToCount(keep);
        keep = c.Lined();
        foreach (var (scale, colour, turn) in ((float, SKColor, float)[])[(1, e.Edge, 0), (.84f, e.Body, 3), (.56f, e.Core, 9)])
        {
            c.At(0, 0, size * scale, () => c.Fill(shape, colour), turn);
        }

        if (hole > 0)
        {
            // DstOut removes what is already there, by the alpha of the paint, so the white does
            // not show. It reaches only the layer opened by Lined, and since the line is made
            // afterwards, the rim of the hole gets one too.
            using var eat = Ink.Fill(SKColors.White, 0, SKBlendMode.DstOut);
            c.Scale(size * hole * 1.02f);
            c.RotateDegrees(17);
            c.DrawPath(shape, eat);
            c.DrawCircle(0, 0, shape.Bounds.Width * .3f, eat);
        }

        c.RestoreToCount(keep);
    }

    /// <summary>
    /// Fast at first, then slowing: half of the time gives .875 of the way. Values outside 0 to 1
    /// are clamped, so callers may pass t / .42 and stay at 1 afterwards.
    /// </summary>
    private static float Out(float t) => 1 - MathF.Pow(1 - Math.Clamp(t, 0, 1), 3);

    private static float In(float t) => MathF.Pow(Math.Clamp(t, 0, 1), 2);

    /// <summary>
    /// The share of the stretch between from and to that t has covered: Part(.5, .26, .98) is .24 /
    /// .72, a third. The two bounds must differ.
    /// </summary>
    private static float Part(float t, float from, float to) => Math.Clamp((t - from) / (to - from), 0, 1);

    // ---- movement ----

    private static void BurstAt(SKCanvas c, Essence e, float t) =>
        Burning(c, Burst(e, e.Crumb == Art.Crumb.Star ? 11 : 9, 96, 3), e, .4f + .74f * Out(t / .5f), Part(t, .26f, .98f));

    /// <summary>The way of a blade: widest where it was fastest, eaten up from where it began.</summary>
    private static void Slash(SKCanvas c, Essence e, float t)
    {
        var from = Out(Part(t, .3f, 1));
        var to = Out(t / .42f);
        // The tail has caught up with the tip. This leaves the last two of the nine moments empty:
        // at t = .833 the tail is at .987 and only .013 of the way remains.
        if (to - from < .03f)
        {
            return;
        }

        var keep = c.Save();
        foreach (var (width, colour, aside) in ((float, SKColor, float)[])[(34, e.Edge, 0), (24, e.Body, 2), (12, e.Core, 5)])
        {
            var points = new float[9 * 3];
            for (var i = 0; i < 9; i++)
            {
                var u = from + ((to - from) * i / 8);
                // Runs from 1.08 to -.08 half turns, so the blade goes from the left over the top
                // to the right and a little below its centre on both sides.
                var a = MathF.PI * (1.08f - (1.16f * u));
                points[i * 3] = MathF.Cos(a) * (108 - aside);
                points[(i * 3) + 1] = 62 - (MathF.Sin(a) * (118 - aside));
                // The power of 1.4 moves the widest place from the middle to about .61 of the way,
                // nearer the tip. The .3 keeps the ends from having no width at all.
                points[(i * 3) + 2] = .3f + (width * MathF.Sin(MathF.PI * MathF.Pow(i / 8f, 1.4f)) * (1 - (t * .35f)));
            }

            var blade = new Limb(points).Outline();
            // True only for the edge tone, which must stay first in the list: it lays the glow
            // under everything and then opens the lined layer that all three tones share.
            // RestoreToCount(keep) closes that layer, so the result of Lined is not needed.
            if (aside == 0)
            {
                c.Soft(blade, e.Body.Fade(.5f), 8);
                c.Lined();
            }

            c.Fill(blade, colour);
        }

        c.RestoreToCount(keep);
    }

    /// <summary>Half of a ring around a body, set with crumbs: water wears drops, land wears stones.</summary>
    private static void Hoop(SKCanvas c, Essence e, float turn, bool front)
    {
        const float w = 76;
        var half = Shape.Build(b => b.AddArc(new(-w, -w * .29f, w, w * .29f), front ? 0 : 180, 180));
        c.Stroke(half, e.Body.Fade(.6f), 17, 7);
        c.Stroke(half, front ? e.Body : e.Edge, 10);
        c.Stroke(half, front ? e.Core : e.Body, 4.4f);
        for (var i = 0; i < 7; i++)
        {
            var a = (MathF.Tau * i / 7) + turn;
            // Reads as (sin >= 0) == front. A positive sine is the lower, nearer half, so a crumb
            // is drawn by exactly one of the two calls and changes sides as the hoop turns.
            if (MathF.Sin(a) >= 0 == front)
            {
                Crumb(c, e, MathF.Cos(a) * w, (MathF.Sin(a) * w * .29f) - 4, front ? 2.6f : 1.9f, a * 57);
            }
        }
    }

    /// <summary>One turn of a ribbon that climbs around a body: half of it passes behind.</summary>
    private static void Ribbon(SKCanvas c, Essence e, float t, bool front)
    {
        var from = In(Part(t, .4f, 1));
        var to = Out(t / .6f);
        if (to - from < .05f)
        {
            return;
        }

        var points = new float[9 * 3];
        for (var i = 0; i < 9; i++)
        {
            var u = from + ((to - from) * i / 8);
            // The front half runs from right to left, the back half from left to right behind the
            // body. Both climb the same 22 units within their picture.
            var a = MathF.PI * (front ? u : u + 1);
            points[i * 3] = MathF.Cos(a) * 80;
            points[(i * 3) + 1] = (MathF.Sin(a) * 20) + 12 - (u * 22);
            // A piece shorter than about .42 of the way is also made thinner, so the ribbon grows
            // out of a thread and ends as one.
            points[(i * 3) + 2] = .3f + ((front ? 20 : 13) * MathF.Min(1, (to - from) * 2.4f) * MathF.Sin(MathF.PI * i / 8f));
        }

        var sickle = new Limb(points).Outline();
        c.Soft(sickle, e.Body.Fade(.6f), 7);
        var keep = c.Lined();
        c.Fill(sickle, front ? e.Body : e.Edge);
        if (front)
        {
            // The bright tone is the same shape moved up by 5 and clipped to the ribbon, which
            // leaves a darker band along the lower edge. The last RestoreToCount also undoes this
            // Save.
            c.Save();
            c.ClipPath(sickle, antialias: true);
            c.Fill(sickle.Moved(0, -5), e.Core);
        }

        c.RestoreToCount(keep);
    }

    /// <summary>What breaks out of the ground: tongues of fire, a wave, a spire of rock, a whirl, a beam of light.</summary>
    private static void Rise(SKCanvas c, Essence e, float t)
    {
        // From here on y = 0 is the ground and negative values rise above it. The shift is not
        // undone here, because the loop that draws the strip restores the canvas after each
        // moment.
        c.Translate(0, 135);
        switch (e.Crumb)
        {
            case Art.Crumb.Drop:
                Wave(c, e, t);
                break;
            case Art.Crumb.Leaf:
                Whirl(c, e, t);
                break;
            default:
                Pillar(c, e, t);
                break;
        }
    }

    private static void Pillar(SKCanvas c, Essence e, float t)
    {
        // The pillar is up at t = .36, stands, and is eaten from .5 on. In the shapes below g
        // multiplies only the heights, so the foot keeps its width while the top shoots up.
        var g = Out(t / .36f);
        var gone = Part(t, .5f, 1);
        if (gone >= 1)
        {
            return;
        }

        var shape = e.Crumb switch
        {
            Art.Crumb.Flame => Shape.Cut(
                $"-40,{-40 * g} -20,{-112 * g} -33,{-170 * g}! 3,{-146 * g} 14,{-250 * g}! 36,{-138 * g} 27,{-86 * g} 40,{-34 * g} "
                    + $"30,4 0,11 -30,4"),
            Art.Crumb.Stone => Shape.Cut($"-33,1! -30,{-100 * g}! -8,{-214 * g}! 14,{-184 * g}! 27,{-72 * g}! 36,2! 12,11! -14,9!"),
            _ => Shape.Cut($"-20,2 -13,{-100 * g} 0,{-262 * g}! 13,{-100 * g} 20,2 0,10"),
        };
        c.Soft(shape, e.Body.Fade(.4f * (1 - gone)), 12);
        var keep = c.Lined();
        // Scaling happens around the ground point, so all three tones stand on the same foot. The
        // extra .06 makes the inner ones a little slimmer than the shape itself.
        foreach (var (size, colour) in ((float, SKColor)[])[(1, e.Edge), (.74f, e.Body), (.42f, e.Core)])
        {
            c.Save();
            c.Scale(size, size + .06f);
            c.Fill(shape, colour);
            c.Restore();
        }

        if (gone > 0)
        {
            // The pillar's own shape, growing from just below the ground, erases it from the foot
            // upwards, so the tip is the last to go.
            using var eat = Ink.Fill(SKColors.White, 0, SKBlendMode.DstOut);
            c.Translate(0, 10);
            c.Scale(gone * 1.2f, gone * 1.08f);
            c.DrawPath(shape, eat);
        }

        c.RestoreToCount(keep);
    }

    private static void Wave(SKCanvas c, Essence e, float t)
    {
        var g = Out(t / .4f) * (1 - In(Part(t, .62f, 1)));
        var gone = Part(t, .6f, 1);
        // Also protects the foam below, where a radius is divided by g.
        if (g < .05f)
        {
            return;
        }

        // Opened before the scaling, so the line keeps an even width although the wave is
        // stretched upward.
        var keep = c.Lined();
        c.Translate(-10 + (18 * t), 0);
        c.Scale(1.56f * (.88f + gone * .16f), 2.6f * g);
        c.Spot("-42,0! -30,-30 -8,-66 20,-74 40,-56 38,-36! 30,-48 16,-48 12,-32 22,-12 44,0! 20,3 -20,3", e.Edge);
        c.Spot("-34,0! -22,-28 -4,-58 18,-66 32,-56! 12,-54 2,-36 8,-14 26,0!", e.Body);
        c.Spot("-22,0! -14,-24 -2,-42! -6,-20 2,0!", e.Body.Mix(e.Core, .6f));
        foreach (var (x, y, r) in ((float, float, float)[])
            [(-6, -66, 6), (6, -74, 7.4f), (20, -77, 7.6f), (33, -68, 7), (41, -55, 6), (39, -42, 4.6f)])
        {
            // The canvas is scaled by 2.6 g in height. Dividing by g cancels the collapse of the
            // wave, so the foam dots stay nearly round while the water sinks.
            c.Dot(x, y, r, r * .62f / g, e.Core);
        }

        c.RestoreToCount(keep);
    }

    private static void Whirl(SKCanvas c, Essence e, float t)
    {
        var g = Out(t / .35f) * (1 - In(Part(t, .66f, 1.02f)));
        if (g < .05f)
        {
            return;
        }

        c.Scale(1.7f, 2.9f);
        // Here the canvas is already stretched, so half the width is asked for: a blur of .9
        // becomes about 1.5 across and 2.6 in height.
        var keep = c.Lined(.5f);
        for (var i = 0; i < 7; i++)
        {
            var y = -4 - (i * 12.5f * g);
            var w = (9 + (i * 5.4f)) * g;
            // Each arc leaves a gap of 150 degrees. Every level starts 70 degrees after the one
            // below, and the whole turns by about 78 degrees from moment to moment, which reads as
            // spinning.
            var arc = Shape.Build(b => b.AddArc(new(-w, y - (w * .18f), w, y + (w * .18f)), (i * 70) + (t * 700), 210));
            c.Stroke(arc, e.Edge, 6);
            c.Stroke(arc, e.Body, 4);
            c.Stroke(arc, e.Core, 1.5f);
        }

        c.RestoreToCount(keep);
    }

    // ---- single signs ----

    private static void Glow(SKCanvas c, SKColor colour) => c.Glow(0, 0, 64, colour, .95f);

    private static void Ring(SKCanvas c, Essence e)
    {
        c.Stroke(Shape.Circle(0, 0, 52), e.Body.Fade(.7f), 9, 4);
        c.Stroke(Shape.Circle(0, 0, 52), e.Core, 4);
    }

    /// <summary>A soft pillar of light. The blur takes away both its edges and its lid.</summary>
    private static void Column(SKCanvas c, Essence e)
    {
        // The light is strongest at the foot and has faded to nothing at y = -120, just above the
        // top of the rectangle.
        using var p = Ink.Slope(new(0, 120), new(0, -120), [e.Body.Fade(.8f), e.Body.Fade(.36f), e.Body.Fade(0)], [0, .5f, 1]);
        p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        c.DrawRoundRect(-46, -112, 92, 230, 46, 14, p);
    }

    private static void Plus(SKCanvas c, Essence e)
    {
        var keep = c.Lined();
        // Both bars of one tone come before the next tone. Drawn bar by bar, the dark edge of the
        // second would cross the bright core of the first.
        foreach (var (width, colour) in ((float, SKColor)[])[(12, e.Edge), (7, e.Core)])
        {
            c.Stroke("-8,0 8,0", colour, width);
            c.Stroke("0,-8 0,8", colour, width);
        }

        c.RestoreToCount(keep);
    }

    private static void Chevron(SKCanvas c, Essence e)
    {
        var keep = c.Lined();
        // Points up. Effects.Buff turns it by 180 degrees for the worse, so there is no second
        // picture.
        c.Spot("0,-16! 18,3! 18,14! 0,-2! -18,14! -18,3!", e.Edge);
        c.Spot("0,-11! 14,3! 14,8! 0,-4! -14,8! -14,3!", e.Core);
        c.RestoreToCount(keep);
    }

    private static void Coin(SKCanvas c)
    {
        c.Body(Shape.Circle(0, 0, 15), Tone.Sap, 5);
        c.Stroke(Shape.Circle(0, 0, 9), Tone.Sap.Shade.Fade(.8f), 2);
        c.Dot(-5, -6, 3.4f, 2.4f, SKColors.White.Fade(.9f), .6f);
    }

    /// <summary>
    /// A radius of 24 in a cell of 60 leaves 6 units around the points for the outline.
    /// </summary>
    private static void GoldStar(SKCanvas c) => c.Body(Shape.Star(0, 0, 24, 11, 5), Tone.Sap, 6);

    private static void Heart(SKCanvas c) => c.Body(Shape.Cut("0,20! -20,0 -18,-15 -8,-18 0,-9! 8,-18 18,-15 20,0"), Tone.Rose, 6);
}
