namespace Velmora.Art;

using SkiaSharp;

/// <summary>Weapons in the hand: the grip is at 0, 0 and the point is up.</summary>
internal static class HeroArms
{
    private static readonly Tone Leather = Tone.Of("7d4c36"), Brass = Tone.Of("e0a248", .65f), Steel = Tone.Of("b4c3de", .8f);

    public static void Blade(Figure f)
    {
        f.Part("-8,-14! -10,-40 -14,-68 0,-100! 14,-68 10,-40 8,-14!", Steel, 7, c =>
        {
            c.Stroke("0,-16 0,-78", Steel.Shade.Fade(.75f), 3);
            c.Spot("-9,-46! -11,-68 -3,-86! -5,-60", SKColors.White.Fade(.9f), .5f);
        });
        f.Limb("0,-10,8 0,8,8", Leather, 3);
        f.Part("-20,-20! -10,-15 10,-15 20,-20! 20,-9 8,-6 -8,-6 -20,-9", Brass);
        f.Part(Shape.Circle(0, 13, 6), Tone.Of(Hue.Amber), 3);
    }
}
