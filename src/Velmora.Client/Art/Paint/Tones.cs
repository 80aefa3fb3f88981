namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>The three tones that every thing is painted in.</summary>
internal readonly record struct Tones(SKColor Light, SKColor Base, SKColor Shade)
{
    /// <summary>Three tones from one colour: light leans to sap, shade to night.</summary>
    public static Tones Of(SKColor c) => new(c.Mix(Hue.Sap, .38f), c, c.Mix(new SKColor(0xff2a1850), .48f));

    public Tones Toward(SKColor air, float t) => new(Light.Mix(air, t), Base.Mix(air, t), Shade.Mix(air, t));
}
