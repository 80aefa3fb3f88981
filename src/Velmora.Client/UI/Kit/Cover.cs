namespace Velmora.UI;

using System;
using System.Numerics;
using Velmora.Engine;

/// <summary>A picture that covers its rectangle without bending; what is too much lies outside.</summary>
public sealed class Cover : Image
{
    /// <summary>The light in a room that is not drawn yet.</summary>
    public static readonly Colour Lamplight = new(0.46f, 0.28f, 0.38f);

    /// <summary>The light that hides what lies behind until the picture is drawn.</summary>
    public Colour? Until { get; init; }

    /// <summary>The share of what is too much in height that lies below; the rest lies above.</summary>
    public float Below { get; set; } = 0.5f;

    /// <summary>Who stands in the picture, and on which point of it, in shares from its lower left corner.</summary>
    public (Transform Who, Vector2 On)? Stand { get; set; }

    public override void Emit(DrawContext context)
    {
        if ((Override ?? Sprite) is { } sprite)
        {
            var area = Rect.Rect;
            var scale = Math.Max(Rect.Size.X / sprite.Width, Rect.Size.Y / sprite.Height);
            var size = sprite.Size * scale;
            var corner = area.Center - (size / 2);
            corner.Y = area.Y - ((size.Y - area.Height) * Below);
            if (Stand is var (who, on) && Matrix3x2.Invert(Transform.WorldMatrix, out var into))
            {
                // Large enough that nothing behind the picture is seen, wherever its point lies.
                var point = Vector2.Transform(who.WorldMatrix.Translation, into);
                var share = (point - new Vector2(area.X, area.Y)) / Rect.Size;
                var (left, right) = (share / on, (Vector2.One - share) / (Vector2.One - on));
                var least = Vector2.Max(left, right) * Rect.Size / sprite.Size;
                size = sprite.Size * Math.Max(scale, Math.Max(least.X, least.Y));
                corner = point - (size * on);
            }

            context.Add(new SpriteContent(sprite, new(corner.X, corner.Y, size.X, size.Y)) { Until = Until }, Colour, Parameters, Blend);
        }
    }
}
