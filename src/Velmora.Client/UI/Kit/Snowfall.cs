namespace Velmora.UI;

using System;
using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Flakes sink over a place, the near ones larger and faster, and sway a little.</summary>
public sealed class Snowfall : Graphic
{
    private const int Count = 90;

    private readonly SpriteContent _flake = new(Assets.Load<Sprite>("fx/flake")!, new(-20, -20, 40, 40));

    public override void Emit(DrawContext context)
    {
        var area = Rect.Rect;
        var time = (float)Clock.Game.TotalSeconds;
        for (var i = 0; i < Count; i++)
        {
            float near = Noise.Hash(i, 1, 9), way = (time * (0.05f + (0.07f * near))) + Noise.Hash(i, 2, 9);
            var x = area.X + (area.Width * Noise.Hash(i, 3, 9)) + (26 * MathF.Sin((time * (0.3f + near)) + (i * 1.7f)));
            var y = area.Y + (area.Height * (1.05f - (1.1f * (way - MathF.Floor(way)))));
            context.Add(
                _flake, Matrix3x2.CreateScale(0.2f + (0.45f * near)) * Matrix3x2.CreateTranslation(x, y) * context.Matrix,
                Colour.White.Fade(0.5f + (0.5f * near)), Parameters);
        }
    }
}
