namespace Velmora.Art;

using System.Numerics;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Weapons in the hand. They are the same pieces that lie in the bag.</summary>
internal static class HeroArms
{
    private const float Size = 1.12f;

    /// <summary>How the hero holds the blade at rest, clockwise from up.</summary>
    private const float Held = 66;

    private static readonly SKRect Reach = new(-40, -108, 40, 32);

    /// <summary>For heroes who have nothing else.</summary>
    public static void Stick(Figure f) => f.Mark(c => Draw(c, new(1, Tone.Cloth)), Reach);

    /// <summary>A weapon that can take the place of any other.</summary>
    public static PictureRecipe Picture(Make make)
    {
        var area = SKMatrix.CreateRotationDegrees(Held).MapRect(Reach);
        return new(area.Width, area.Height, c =>
        {
            c.Translate(-area.Left, -area.Top);
            c.RotateDegrees(Held);
            Draw(c, make);
        })
        {
            Pivot = new Vector2(-area.Left / area.Width, area.Bottom / area.Height),
        };
    }

    /// <summary>The middle of the grip is at 0, 0 and the point is up; in the bag a sword lies aslant in a box of 100.</summary>
    private static void Draw(SKCanvas c, Make make)
    {
        c.Save();
        c.Scale(Size);
        c.Translate(0, -27);
        c.RotateDegrees(-45);
        c.Translate(-48, -52);
        Smithy.Sword(c, make);
        c.Restore();
    }
}
