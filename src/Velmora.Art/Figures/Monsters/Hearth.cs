namespace Velmora.Art;

using SkiaSharp;

/// <summary>What burns, smokes and looks at us in the ash plains.</summary>
internal static class Hearth
{
    public static readonly Tone
        Fire = new(Hue.Hex("ffb44e"), Hue.Hex("ff8a2b"), Hue.Hex("e23f35")),
        Coal = new(Hue.Hex("9d8fc4"), Hue.Hex("54476f"), Hue.Hex("2b2046")),
        Smoke = new(Hue.Hex("ffffff"), Hue.Hex("cfc6ea"), Hue.Hex("8a74b8"));

    /// <summary>A flame on a joint that swings: it leans back when its bearer runs.</summary>
    public static void Torch(this Figure f, string joint, float x, float y, float size, float light = 60) =>
        f.Turn(joint, x, y, () => f.At(0, 0, 0, () =>
        {
            f.Part("0,5 -13,-1 -17,-14 -12,-26! -8,-20 -6,-34 2,-50! 6,-36 10,-26 15,-32! 17,-14 12,0", Fire, 4, c =>
            {
                c.Spot("0,4 -9,-2 -9,-14 -1,-32! 5,-18 9,-12 8,-1", Hue.Hex("ffc03c"), 1);
                c.Spot("0,3 -5,-2 -5,-9 0,-20! 5,-9 5,-1", Hue.Hex("fffbe2"), .8f);
            });
            f.Shine(0, -16, light, Hue.Ember, .42f);
        }, size, size));

    /// <summary>Dark eyes with a fire far behind them. The brows say the rest: above nought they worry, below it they mean it.</summary>
    public static void EmberEyes(this Figure f, Tone lid, SKColor glow, float worry, params (float X, float Y, float Rx, float Ry)[] eyes)
    {
        var reach = eyes.Select(eye => new SKRect(eye.X - 28, eye.Y - 34, eye.X + 28, eye.Y + 26)).Aggregate(SKRect.Union);
        f.Either(
            "eyes", reach,
            (string.Empty, () => Open(worry, glow)),
            ("/blink", () => f.Mark(c =>
            {
                foreach (var (x, y, rx, ry) in eyes)
                {
                    c.Stroke($"{x - rx - 1},{y + 1} {x},{y + ry * .5f} {x + rx + 1},{y + 1}", Hue.Line, 4);
                }
            })),
            ("/hurt", () => f.Mark(c =>
            {
                for (var i = 0; i < eyes.Length; i++)
                {
                    var (x, y, r, _) = eyes[i];
                    var way = i > 0 ? -1 : 1;
                    c.Stroke($"{x - way * r},{y - r * .8f} {x + way * r * .8f},{y}! {x - way * r},{y + r * .8f}", Hue.Line, 4.6f);
                }
            })),
            ("/fierce", () => Open(-8, Hue.Ember)));

        void Open(float tilt, SKColor colour) => f.Mark(c =>
        {
            for (var i = 0; i < eyes.Length; i++)
            {
                var (x, y, rx, ry) = eyes[i];
                var way = i > 0 ? -1 : 1;
                c.Dot(x, y, rx + 1, ry + 1, Hue.Line);
                c.Inside(Shape.Oval(x, y, rx, ry), () => c.Dot(x, y + ry * .75f, rx * .9f, ry * .6f, colour, 1.4f));
                c.Dot(x - rx * .3f, y - ry * .4f, rx * .4f, ry * .34f, SKColors.White);
                c.Dot(x + rx * .35f, y + ry * .3f, rx * .18f, ry * .15f, SKColors.White);
                if (tilt < 0)
                {
                    c.Spot(
                        $"{x - way * (rx + 4)},{y - ry - 7}! {x + way * (rx + 4)},{y - ry - 4}! "
                            + $"{x + way * (rx + 4)},{y - ry * .1f}! {x - way * (rx + 4)},{y - ry * .8f}!",
                        lid.Base);
                    c.Stroke($"{x - way * (rx + 4)},{y - ry * .85f} {x + way * (rx + 3)},{y - ry * .1f}", Hue.Line, 4.6f);
                }
                else if (tilt > 0)
                {
                    c.Stroke(
                        $"{x - way * rx},{y - ry - 5} {x},{y - ry - 6 - tilt * .6f} {x + way * rx * .8f},{y - ry - 5 - tilt}",
                        Hue.Line, 3.4f);
                }
            }
        });
    }

    /// <summary>A cloud of smoke as one shape, from its round puffs.</summary>
    public static SKPath Puffs(params (float X, float Y, float R)[] puffs) =>
        Shape.Join([.. puffs.Select(puff => Shape.Circle(puff.X, puff.Y, puff.R))]);
}
