namespace Velmora.Art;

using SkiaSharp;

/// <summary>
/// Draws one small object in a box of 100 by 100, so that its outline can still be read at 64 pixels. The accent is the
/// colour of its stone, cloth or liquid.
/// </summary>
internal delegate void Thing(SKCanvas c, Tone accent);

internal static class ThingExtensions
{
    public static void Put(this SKCanvas c, Thing thing, Tone accent, float x, float y, float size) =>
        c.At(x, y, size / 100, () => thing(c, accent));
}
