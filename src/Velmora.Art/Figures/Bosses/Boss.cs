namespace Velmora.Art;

using System;
using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmora.Engine;

/// <summary>
/// What only the greatest beasts have: a look for each of the five times they stand up again, and limbs that reach for far places.
/// A raid opens with Appear; after each lost wave but the last they leave with Disappear, and then they fall with Die. Between raids
/// they go to sleep with TurnOver_02, lie in Standing, and wake with StandingToIdle.
/// </summary>
internal static class Boss
{
    public const int Waves = 5;

    /// <summary>The skin of a wave, from 1.</summary>
    public static string Skin(int wave) => $"wave-{wave}";

    /// <summary>One puppet with a skin for each wave. Parts that no blow ever marks are painted once.</summary>
    /// <param name="rig">The beast unhurt.</param>
    /// <param name="draw">The beast after so many lost waves.</param>
    /// <param name="scarred">How the slots begin that tell of it.</param>
    public static PuppetData ToPuppet(this Rig rig, Func<int, Figure> draw, params string[] scarred)
    {
        var whole = rig.ToPuppet();
        return whole with
        {
            Skins = [.. Enumerable.Range(0, Waves).Select(lost => new Skin(Skin(lost + 1), Worn(lost)))],
        };

        Dictionary<string, string?> Worn(int lost)
        {
            var pictures = whole.Slots.ToDictionary(slot => slot.Name, slot => slot.Picture);
            foreach (var slot in lost == 0 ? [] : draw(lost).AddPictures())
            {
                if (scarred.Any(start => slot.Name.StartsWith(start, StringComparison.Ordinal)))
                {
                    pictures[slot.Name] = slot.Picture;
                }
            }

            return pictures;
        }
    }

    /// <summary>Turns and stretches a limb so that it always ends in a hand that goes its own way beside it.</summary>
    /// <param name="motion">Has the way of the hand already.</param>
    /// <param name="limb">As painted it hangs straight down, or stands straight up.</param>
    /// <param name="down">How far down it goes as painted; less than nothing is up.</param>
    /// <param name="hand">The joint to reach.</param>
    /// <param name="x">Where the hand rests, seen from the limb.</param>
    /// <param name="y">The same, downwards.</param>
    public static Motion Reach(this Motion motion, string limb, float down, string hand, float x, float y)
    {
        StringBuilder turns = new(), lengths = new(), widths = new();
        var way = MathF.Sign(down);
        for (var time = 0f; time <= motion.Length; time += 1 / 30f)
        {
            float dx = x + motion.At(hand, BoneProperty.X, time), dy = y + motion.At(hand, BoneProperty.Y, time);
            var stretch = MathF.Sqrt((dx * dx) + (dy * dy)) / MathF.Abs(down);
            turns.Append(CultureInfo.InvariantCulture, $"{time}:{MathF.Atan2(-dx * way, dy * way) * 180 / MathF.PI} ");
            lengths.Append(CultureInfo.InvariantCulture, $"{time}:{stretch} ");
            widths.Append(CultureInfo.InvariantCulture, $"{time}:{MathF.Pow(MathF.Max(1, stretch), -.25f)} ");
        }

        return motion.Turn(limb, turns.ToString()).Size(limb, widths.ToString(), lengths.ToString());
    }

    /// <summary>
    /// Fire, water or light that leaves something in long tongues: the same shape in several colours, the hottest inside.
    /// </summary>
    public static void Tongues(this SKCanvas c, SKColor[] colours, float[] shares, params float[][] bones)
    {
        for (var i = 0; i < colours.Length; i++)
        {
            SKPath? all = null;
            foreach (var bone in bones)
            {
                var points = bone.Select((value, at) => at % 3 == 2 ? MathF.Max(.5f, value * shares[i]) : value).ToArray();
                var tongue = new Limb(points).Outline();
                all = all?.And(tongue) ?? tongue;
            }

            if (i == 0)
            {
                c.Soft(all!, colours[0], 18, SKBlendMode.Screen);
                c.Stroke(all!, Hue.Line, 9);
            }

            c.Fill(all!, colours[i]);
        }
    }
}
