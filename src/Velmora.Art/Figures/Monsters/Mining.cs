namespace Velmora.Art;

using SkiaSharp;

/// <summary>What the people of the deep mines carry, and what they are made of.</summary>
internal static class Mining
{
    public static readonly Tone
        Ice = Tone.Of("7fdcf2", .8f, .75f), Rose = Tone.Of("c9a0ff", .7f, .8f), Wax = Tone.Of("f3dfb6", .7f), Iron = Tone.Of("8e86a8", .6f),
        Board = Tone.Of("d3955a");

    /// <summary>A flame on a joint that swings: it leans back when its bearer runs.</summary>
    public static void Flame(this Figure f, string joint, float x, float y, float size) => f.Turn(joint, x, y, () => f.At(0, 0, 0, () =>
    {
        f.Part(
            "0,3 -10,-4 -10,-18 -3,-28 -2,-44! 10,-28 12,-12 8,-1", new(Hue.Sap, Hue.Amber, Hue.Ember), 4,
            c => c.Spot("0,2 -6,-5 -4,-15 1,-24 6,-12 5,-3", Hue.Hex("fff8da"), .8f));
        f.Shine(0, -16, 60, Hue.Amber, .55f);
    }, size, size));

    /// <summary>A crystal that grows upwards from its place: two sides in light, one in shade.</summary>
    public static void Shard(this Figure f, float x, float y, float turn, float wide, float high, Tone tone) =>
        f.At(x, y, turn, () => f.Part(
            $"{-wide * .8f},4! {-wide},{-high * .68f}! {-wide * .1f},{-high}! {wide},{-high * .6f}! {wide * .8f},4!", tone, 3, c =>
            {
                c.Spot(
                    $"{-wide * .1f},{-high}! {wide * 1.2f},{-high * .6f}! {wide},6! {wide * .25f},6! {wide * .2f},{-high * .58f}!",
                    tone.Shade.Fade(.55f));
                c.Spot(
                    $"{-wide * .55f},2! {-wide * .65f},{-high * .62f}! {-wide * .3f},{-high * .7f}! {-wide * .25f},2!",
                    SKColors.White.Fade(.55f));
            }));
}
