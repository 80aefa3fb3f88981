namespace Velmora.UI;

using System;
using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Little lights that drift over a place and glow up now and then: no evening stands still.</summary>
public sealed class Fireflies : Graphic
{
    private const int Count = 22;

    private readonly SpriteContent _light = new(Assets.Load<Sprite>("fx/firefly")!, new(-20, -20, 40, 40));

    public override void Emit(DrawContext context)
    {
        var area = Rect.Rect;
        var time = (float)Clock.Game.TotalSeconds;
        for (var i = 0; i < Count; i++)
        {
            float own = Noise.Hash(i, 1, 7), pace = 0.12f + (0.12f * Noise.Hash(i, 2, 7)), turn = (time * pace) + (own * MathF.Tau);
            var x = area.X + (area.Width * Noise.Hash(i, 3, 7)) + (60 * MathF.Sin(turn)) + (18 * MathF.Sin(turn * 3.1f));
            var y = area.Y + (area.Height * (0.08f + (0.6f * Noise.Hash(i, 4, 7)))) + (34 * MathF.Sin((turn * 1.7f) + own));
            var glow = MathF.Max(0, MathF.Sin((time * (0.7f + own)) + (i * 2.4f)));
            context.Add(
                _light, Matrix3x2.CreateScale(0.5f + (0.5f * own)) * Matrix3x2.CreateTranslation(x, y) * context.Matrix,
                Colour.White.Fade(glow), Parameters, Blend.Add);
        }
    }
}
