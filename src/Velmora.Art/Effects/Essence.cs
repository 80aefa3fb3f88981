namespace Velmora.Art;

using SkiaSharp;
using Velmora.Model.Elemental;

/// <summary>The shape that the smallest piece of an effect has.</summary>
internal enum Crumb
{
    Star, Flame, Drop, Stone, Leaf,
}

/// <summary>What an effect is made of: a hot core, a body and an edge, and crumbs of its own shape.</summary>
internal sealed record Essence(string Name, Crumb Crumb, SKColor Core, SKColor Body, SKColor Edge)
{
    public static readonly Essence[] Elements =
    [
        Of("normal", Crumb.Star, "ffffff", "ffeec2", "e3a05e"), Of("fire", Crumb.Flame, "fff0a8", "ff9736", "d63c2e"),
        Of("water", Crumb.Drop, "eefcff", "5cc0ff", "2c62c4"),
        Of("land", Crumb.Stone, "ffe3a6", "cf9550", "75483a"), Of("wind", Crumb.Leaf, "f4fff2", "80e6ba", "2b9484"),
    ];

    public static readonly Essence
        Sap = Of("sap", Crumb.Star, "fffbe0", "ffcf5a", "e0762c"), Life = Of("life", Crumb.Leaf, "f6ffe0", "a6e06a", "3f8f5c"),
        Rose = Of("rose", Crumb.Star, "fff0f0", "ff8a9c", "c2335e"),
        Violet = Of("violet", Crumb.Star, "fbefff", "c48cff", "6a3cb4"), Gloom = Of("gloom", Crumb.Stone, "d9c6ff", "7a5ab0", "2e1f52"),
        Mint = Of("mint", Crumb.Star, "f0fffb", "6ff0d8", "23879a");

    public static IEnumerable<Essence> All => [.. Elements, Sap, Life, Rose, Violet, Gloom, Mint];

    public static Essence For(ElementalType element) => Elements[(int)element];

    private static Essence Of(string name, Crumb crumb, string core, string body, string edge) =>
        new(name, crumb, Hue.Hex(core), Hue.Hex(body), Hue.Hex(edge));
}
