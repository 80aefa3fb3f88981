namespace Velmora.Art;

using SkiaSharp;

/// <summary>The wolf of fire. He lies behind a ridge of burnt stone and has just lifted his head.</summary>
internal static class FireWolf
{
    private static readonly Tone Fur = Tone.Of("9a5a5c", "4c2a42", "221230", "ff8a3a");
    private static readonly Tone Ash = Tone.Of("d8a090", "8a5560", "43263f", "ffb070");
    private static readonly Tone Horn = Tone.Of("fff0d8", "e6c8a8", "9a6a68", "ffd98a");
    private static readonly Tone Stone = new(new(0xffa8707c), new(0xff4c3048), new(0xff21142e));

    private static readonly SKMatrix[] Sides = [SKMatrix.CreateScale(-1, 1), SKMatrix.Identity];

    /// <summary>In a box of 860 by 740; his eyes are in its middle.</summary>
    public static void Draw(SKCanvas c) => c.At(430, 370, 1, () =>
    {
        c.Glow(0, 20, 400, Hue.Ember, .8f);
        Mane(c, 190, 190, 15, 3, Tone.Of("e85a3a", "b02f3c", "5a1a3a", "ff8a4a"));
        Mane(c, 176, 140, 14, 8, Tone.Of("ffb05a", "f0662f", "a8303a", "ffd98a"));
        Mane(c, 160, 92, 13, 5, Tone.Of("fff0a0", "ffb040", "e8642f", "fff6cf"));
        Shoulders(c);
        Ears(c);
        Face(c);
        Eyes(c);
        Jaws(c);
        Ridge(c);
        Embers(c);
    });

    /// <summary>Tongues of fire around the head; all of them lick upwards.</summary>
    private static void Mane(SKCanvas c, float reach, float length, int tongues, int seed, Tone tone)
    {
        var mane = Shape.Circle(0, 20, reach);
        for (var i = 0; i < tongues; i++)
        {
            float turn = (i / (tongues - 1f) * 230) - 115, tall = length * (.7f + (.5f * Noise.Hash(i, 1, seed))), wide = reach * .3f;
            using var tongue = Shape.Cut(
                $"{-wide},30! {-wide * .95f},{-tall * .3f} {-wide * .2f},{-tall * .62f} {wide * .5f},{-tall}! "
                    + $"{wide * .62f},{-tall * .5f} {wide},{-tall * .14f} {wide},30!");
            var place = SKMatrix.CreateRotationDegrees(turn)
                .PreConcat(SKMatrix.CreateTranslation(0, -reach * .9f))
                .PreConcat(SKMatrix.CreateScale(turn > 0 ? -1 : 1, 1));
            mane = mane.And(tongue.With(SKMatrix.CreateTranslation(0, 20).PreConcat(place)));
        }

        c.Haze(mane, tone.Base, 16, 12);
        c.Body(mane, tone, 10, 3);
    }

    private static void Shoulders(SKCanvas c)
    {
        using var chest = Shape.Cut("-326,330! -316,210 -230,120 -120,96 0,120 120,96 230,120 316,210 326,330!");
        c.Body(chest, Fur, 22, 4, () =>
        {
            for (var i = 0; i < 26; i++)
            {
                float x = -270 + (540 * Noise.Hash(i, 1, 4)), y = 130 + (160 * Noise.Hash(i, 2, 4));
                c.Stroke($"{x},{y} {x * 1.03f},{y + 22} {x * 1.02f},{y + 44}", Fur.Shade.Fade(.7f), 5);
            }

            c.Glow(0, 190, 190, Hue.Ember, .7f);
        });
    }

    private static void Ears(SKCanvas c)
    {
        foreach (var side in Sides)
        {
            c.Body(Shape.Cut("34,-88! 66,-182 136,-262! 160,-170 150,-60!").With(side), Fur, 13, 4.4f);
            c.Body(
                Shape.Cut("70,-98! 92,-172 130,-222! 138,-156 128,-76!").With(side), Tone.Of("ff9a5a", "a8404a", "4a1a38", "ffd98a"), 9, 0);
        }
    }

    private static void Face(SKCanvas c)
    {
        using var right = Shape.Cut(
            "-1,-146! 14,-118! 40,-128! 46,-106 116,-88 150,-44! 204,-18! 168,2! 208,52! 158,52! 176,104! 122,92! 96,118 60,150 -1,160!");
        using var head = right.And(right.With(Sides[0]));
        c.Drop(head, 0, 16, 16, .7f);
        c.Body(head, Fur, 18, 4.6f, () =>
        {
            foreach (var side in Sides)
            {
                foreach (var hair in (string[])
                    [
                        "150,-30 172,-18 192,-16", "140,20 166,34 192,46", "118,66 142,82 164,94",
                        "36,-104 44,-76 40,-54", "84,-92 88,-70 84,-52",
                    ])
                {
                    c.Stroke(Shape.Line(hair).With(side), Fur.Shade, 5);
                }
            }

            // What burns in him shows between the hairs of his brow.
            foreach (var crack in (string[])["0,-116 8,-88 -6,-62 2,-30", "2,-88 22,-76 30,-56", "-4,-66 -24,-58 -32,-42"])
            {
                c.Haze(Shape.Line(crack), Hue.Ember, 14, 5);
                c.Stroke(crack, new(0xffff8a3a), 5.4f);
                c.Stroke(crack, Hue.Sap, 2.2f);
            }
        });
        c.Body(Shape.Cut("0,-34 24,-20 40,26 66,64 62,100 30,116 0,118 -30,116 -62,100 -66,64 -40,26 -24,-20"), Ash, 13, 3.4f);
        c.Body(Shape.Cut("-30,42 0,32 30,42! 26,66 0,80 -26,66 -30,42!"), Tone.Of("8a6a80", "33203a", "160c24", "ffb070"), 7, 3.6f);
        c.Dot(-11, 48, 8, 4, SKColors.White.Fade(.6f));
    }

    private static void Eyes(SKCanvas c)
    {
        foreach (var side in Sides)
        {
            using var eye = Shape.Cut("34,-14! 58,-36 98,-42! 92,-14 62,0").With(side);
            c.Glow(side.ScaleX * 68, -20, 96, Hue.Amber, 1);
            c.Stroke(eye, Hue.Line, 9);
            c.Fill(eye, Hue.Hex("fff8c8"), Hue.Hex("ff9a2a"));
            c.Inside(eye, () => c.Dot(side.ScaleX * 66, -20, 5, 15, Hue.Line));
            c.Dot((side.ScaleX * 66) - 8, -27, 4.4f, SKColors.White);
            c.Body(Shape.Cut("18,-22! 46,-56 112,-66! 104,-44 58,-38 30,-12!").With(side), Fur, 7, 4);
        }
    }

    private static void Jaws(SKCanvas c)
    {
        c.Body(Shape.Cut("-64,110! -30,120 0,122 30,120 64,110! 52,162 26,188 0,194 -26,188 -52,162"), Fur, 9, 4.4f);
        using var throat = Shape.Cut("-54,108! -26,120 0,122 26,120 54,108! 42,146 20,164 0,168 -20,164 -42,146");
        c.Fill(throat, Hue.Hex("5a1430"), Hue.Hex("ffb040"));
        c.Inside(throat, () => c.Glow(0, 164, 70, Hue.Sap, 1));
        c.Outline(throat, 3);
        foreach (var side in Sides)
        {
            c.Body(Shape.Cut("26,112! 46,106! 38,152!").With(side), Horn, 4, 3);
            c.Body(Shape.Cut("8,118! 22,116! 15,136!").With(side), Horn, 3, 2.6f);
            c.Body(Shape.Cut("14,168! 30,162! 24,138!").With(side), Horn, 3, 2.6f);
        }
    }

    /// <summary>His paws lie on the stone before him.</summary>
    private static void Ridge(SKCanvas c)
    {
        using var ridge = Shape.Cut(
            "-428,366! -396,318 -340,268 -240,278 -130,252 0,274 130,252 240,280 340,264 396,316 428,366! 300,352 150,368 0,352 "
                + "-150,368 -300,352");
        c.Body(ridge, Stone, 14, 4, () =>
        {
            foreach (var crack in (string[])
                ["-330,320 -250,310 -190,332 -120,318", "100,330 180,312 260,330 330,318", "-40,300 10,318 60,304"])
            {
                c.Haze(Shape.Line(crack), Hue.Ember, 16, 7);
                c.Stroke(crack, Hue.Ember, 6);
                c.Stroke(crack, Hue.Sap, 2.4f);
            }
        });
        foreach (var side in Sides)
        {
            c.Body(Shape.Cut("132,286 138,210 190,180 258,192 286,240 284,286 250,306 170,306").With(side), Fur, 15, 4.4f, () =>
            {
                foreach (var toe in (string[])["180,306 176,268 184,250", "232,306 234,268 226,250"])
                {
                    c.Stroke(Shape.Line(toe).With(side), Hue.Line, 6);
                }
            });
            foreach (var x in (float[])[156, 206, 258])
            {
                c.Body(Shape.Cut($"{x - 12},292! {x},284 {x + 12},292! {x},332!").With(side), Horn, 4, 3);
            }
        }
    }

    private static void Embers(SKCanvas c)
    {
        for (var i = 0; i < 46; i++)
        {
            Props.Spark(
                c, -400 + (800 * Noise.Hash(i, 1, 8)), -340 + (640 * Noise.Hash(i, 2, 8)), 1 + (1.8f * Noise.Hash(i, 3, 8)), Hue.Ember);
        }
    }
}
