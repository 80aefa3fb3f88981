namespace Velmora.Art;

using SkiaSharp;

/// <summary>The colours of the world at dusk. Everything on screen is mixed from these.</summary>
internal static class Hue
{
    public static readonly SKColor Night = new(0xff171029), Plum = new(0xff2b1f4a), Dusk = new(0xff4a3470), Heather = new(0xff7a5a9e);
    public static readonly SKColor Amber = new(0xffffb547), Sap = new(0xffffd98a), Ember = new(0xffff7a3d);
    public static readonly SKColor Parchment = new(0xfff6e7c8), Ink = new(0xff2c2036), Cream = new(0xfffffaf0);
    public static readonly SKColor Line = new(0xff1b1230), Shadow = new(0xff0c0719);
    public static readonly SKColor Leaf = new(0xff7fbf6a), Moss = new(0xff46755a), Sky = new(0xff69c7f0), Deep = new(0xff2f6fb3);
    public static readonly SKColor Brass = new(0xffd9a05b), BrassDark = new(0xff7a4a33);

    public static SKColor Hex(string rgb) => SKColor.Parse(rgb);

    public static SKColor Mix(this SKColor a, SKColor b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new SKColor(
            (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
    }

    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha((byte)(255 * Math.Clamp(alpha, 0, 1)));
}
