namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>Turns a surface's direction into one of its three tones, then adds rim light, lamps and air.</summary>
internal sealed class Lighting
{
    private static readonly Vector3 Key = Vector3.Normalize(new(-.5f, -.62f, .55f));
    private static readonly Vector3 Behind = Vector3.Normalize(new(.92f, -.28f, -.15f));

    public List<Lamp> Lamps { get; } = [];
    public SKColor Rim = Hue.Amber;
    public float RimPower = .55f;
    public SKColor Air = Hue.Dusk;

    public SKColor Shade(in Tone t, float x, float y, Vector3 n, float streak = 0, float air = 0)
    {
        var k = Vector3.Dot(n, Key) + streak;
        var c = Vector3.Lerp(V(t.Shade), V(t.Base), Noise.Step(-.12f, .3f, k));
        c = Vector3.Lerp(c, V(t.Light), Noise.Step(.55f, .92f, k));
        c = Vector3.Lerp(c, V(Rim), RimPower * Noise.Step(.72f, .93f, Vector3.Dot(n, Behind)));
        foreach (var lamp in Lamps)
        {
            Vector3 to = new(lamp.X - x, lamp.Y - y, lamp.Height);
            var far = to.Length() / lamp.Reach;
            if (far >= 1)
            {
                continue;
            }

            var facing = MathF.Max(0, Vector3.Dot(n, Vector3.Normalize(to)) + streak * .6f);
            var amount = lamp.Power * (1 - far) * (1 - far) * (.12f + facing);
            var lit = V(lamp.Colour) * (.5f + V(t.Base).Length() * .55f);
            c = Vector3.Lerp(c, lit, MathF.Min(.8f, amount * .62f)) + V(lamp.Colour) * amount * .1f;
        }
        c = Vector3.Lerp(c, V(Air), air);
        c = Vector3.Clamp(c, Vector3.Zero, Vector3.One) * 255;
        return new SKColor((byte)c.X, (byte)c.Y, (byte)c.Z);
    }

    private static Vector3 V(SKColor c) => new Vector3(c.Red, c.Green, c.Blue) / 255f;
}
