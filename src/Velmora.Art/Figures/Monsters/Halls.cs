namespace Velmora.Art;

using SkiaSharp;

/// <summary>
/// What those of the broken halls are made of: blue steel and old cloth, so that they stand out from pale stone and evening sky.
/// </summary>
internal static class Halls
{
    public static readonly Tone
        Steel = Tone.Of("7c97cf"), DarkSteel = Tone.Of("4a5690"), Cloth = Tone.Of("c43a52"), Ivy = Tone.Of("6fa55f"),
        Dark = new(Hue.Hex("3a2c63"), Hue.Hex("241844"), Hue.Hex("150d2c"));

    /// <summary>The drop of sap that all wore who served here.</summary>
    public static void Drop(this SKCanvas c, float x, float y, float size) =>
        c.At(x, y, size, () => c.Spot("0,-12! 6,-1 6,6 0,11 -6,6 -6,-1", Hue.Sap));

    /// <summary>A ring that one can look through: its hole runs the other way round.</summary>
    public static SKPath Ring(float x, float y, float r, float width) => Shape.Build(b =>
    {
        b.AddOval(new SKRect(x - r, y - r, x + r, y + r), SKPathDirection.Clockwise);
        b.AddOval(new SKRect(x - r + width, y - r + width, x + r - width, y + r - width), SKPathDirection.CounterClockwise);
    });

    public static void Rivets(this SKCanvas c, params (float X, float Y)[] places)
    {
        foreach (var (x, y) in places)
        {
            c.Dot(x, y, 2.6f, Hue.Line.Fade(.7f));
            c.Dot(x - .5f, y - .6f, 1.6f, Creature.Brass.Light);
        }
    }
}
