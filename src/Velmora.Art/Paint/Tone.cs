namespace Velmora.Art;

using SkiaSharp;

/// <summary>One material under the warm light: lit side, body, shaded side, and the light that catches it from behind.</summary>
internal readonly record struct Tone(SKColor Light, SKColor Base, SKColor Shade, SKColor Rim = default)
{
    public static readonly Tone Brass = Of("fff0b4", "e5a03f", "84431f", "ffe7a6");
    public static readonly Tone Steel = Of("f2f6ff", "a9b4d0", "5a5f8e", "9be4ff");
    public static readonly Tone Iron = Of("b9b6cc", "77748f", "413c5e", "9be4ff");
    public static readonly Tone Wood = Of("d99a5e", "9c5f3c", "5c3430", "ffb547");
    public static readonly Tone Leather = Of("c9814f", "8f4f38", "4f2a32", "ffb547");
    public static readonly Tone Cloth = Of("fff3d8", "e6cfa3", "a5815f", "ffd98a");
    public static readonly Tone Paper = Of("fff8e6", "f6e7c8", "d3ad7c", "fff8e6");
    public static readonly Tone Plum = Of("7c5aa6", "523a7c", "2d1f4c", "b98cff");
    public static readonly Tone Heather = Of("b795d8", "7d5aa8", "44306f", "e6c8ff");
    public static readonly Tone Wine = Of("e8746a", "b33c50", "64204a", "ffb28a");
    public static readonly Tone Scarf = new(new(0xffffb07a), new(0xffe8583c), new(0xff8f2a45));
    public static readonly Tone Hide = new(new(0xffd0925f), new(0xff85503e), new(0xff432539));
    public static readonly Tone Linen = new(new(0xfffff6de), new(0xffe8cfae), new(0xffa8819a));
    public static readonly Tone Moss = Of("9ccf95", "46755a", "1f4448", "ffd98a");
    public static readonly Tone Sap = Of("fff0b8", "ffb02e", "c4521a", "fff3c4");
    public static readonly Tone Ember = Of("ffb07a", "f0592f", "93243a", "ffd98a");
    public static readonly Tone Leaf = Of("c4e98c", "6fb060", "2f6152", "d8ff9a");
    public static readonly Tone Water = Of("c9f4ff", "46a8ee", "2a4f9e", "c9f4ff");
    public static readonly Tone Violet = Of("ecc6ff", "a95cf0", "55289e", "ffd0ff");
    public static readonly Tone Rose = Of("ffc4cf", "f4536b", "8e2350", "ffd0c0");
    public static readonly Tone Mint = Of("dcfff2", "45d6c0", "1d7286", "e9fff9");
    public static readonly Tone Earth = Of("f0cd92", "c08a4a", "6b4032", "ffe0a0");
    public static readonly Tone Asleep = Of("7d7192", "5d5074", "3b2f57", "8f83a6");

    /// <summary>The metals and stones by which a grade is told at a glance; index 0 is unused.</summary>
    public static readonly Tone[] Grade =
    [
        Iron, Of("d9d2c6", "9a948c", "565060", "ffe9c4"), Leaf, Water, Violet, Of("ffe0a0", "ff9838", "a8421f", "fff0c0"),
        Rose, Of("fff7bd", "ffcf3d", "b56a14", "ffffff"), Mint, Of("ffffff", "e9ecff", "9a98d4", "ffffff"),
    ];

    public static Tone Of(string light, string body, string shade, string rim) =>
        new(Hue.Hex(light), Hue.Hex(body), Hue.Hex(shade), Hue.Hex(rim));

    /// <summary>Light leans to sap and shade to violet: that shared lean is what makes all things stand in one dusk.</summary>
    public static Tone Of(SKColor c, float lift = .42f, float drop = 1)
    {
        var shade = new SKColor((byte)(c.Red * .56f), (byte)(c.Green * .46f), (byte)MathF.Min(255, c.Blue * .62f + 26));
        return new(c.Mix(new(0xffffe9b8), lift), c, c.Mix(shade, drop), Hue.Sap);
    }

    public static Tone Of(string hex, float lift = .42f, float drop = 1) => Of(Hue.Hex(hex), lift, drop);

    /// <summary>The tone as seen from further away, with more air before it.</summary>
    public Tone Toward(SKColor air, float t) => new(Light.Mix(air, t), Base.Mix(air, t), Shade.Mix(air, t), Rim.Mix(air, t));

    /// <summary>The tone in less light.</summary>
    public Tone Dim(float t) => new(Light.Mix(Hue.Plum, t), Base.Mix(Hue.Plum, t), Shade.Mix(Hue.Night, t), Rim.Mix(Hue.Plum, t));
}
