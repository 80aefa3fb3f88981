namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Pictures of those who talk to the player. They look out of a brass round, over its upper edge.</summary>
internal static class Busts
{
    private const float Size = 200, Middle = Size / 2;

    private static readonly (string Name, Action<SKCanvas> Figure, float Scale, float Chest, float Head)[] All =
        [
            ("smith", Villagers.Smith, .92f, -132, 68), ("merchant", Villagers.Merchant, .92f, -128, 80),
            ("pup", Villagers.Pup, .98f, -92, 120),
        ];

    public static void Add()
    {
        foreach (var (name, figure, scale, chest, head) in All)
        {
            Pictures.Add($"bust/{name}", new(Size, Size, c =>
            {
                Knobs.Medallion(c, new(0, 0, Size, Size), Tone.Heather);
                c.Glow(Middle, Middle, 90, Hue.Amber, .5f);
                using var opening = Shape.Circle(Middle, Middle, 86)
                    .And(Shape.Poly(Middle - head, -90, Middle + head, -90, Middle + (head * .67f), 70, Middle - (head * .67f), 70));
                c.Inside(opening, () => c.At(Middle, Middle - (chest * scale), scale, () => figure(c)));
                c.Stroke(Arc(86), Hue.Line, 4);
            }) { Bleed = new(44, 90, 44, 40) });
        }
    }

    /// <summary>The lower part of the ring lies before the figure.</summary>
    private static SKPath Arc(float r) =>
        Shape.Build(b => b.ArcTo(new SKRect(Middle - r, Middle - r, Middle + r, Middle + r), 8, 164, true));
}
