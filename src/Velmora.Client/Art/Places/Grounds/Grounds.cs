namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>The nine lands as battle grounds, by world.</summary>
internal static class Grounds
{
    public static readonly string[] Depths = ["far", "middle", "near"];

    private static readonly (string Land, Action<SKCanvas>[] Layers)[] Lands =
    [
        ("Root forest", [RootForest.Far, RootForest.Middle, RootForest.Near]),
        ("Bright meadow", [BrightMeadow.Far, BrightMeadow.Middle, BrightMeadow.Near]),
        ("Deep mines", [DeepMines.Far, DeepMines.Middle, DeepMines.Near]),
        ("Broken halls", [BrokenHalls.Far, BrokenHalls.Middle, BrokenHalls.Near]),
        ("Ash plains", [AshPlains.Far, AshPlains.Middle, AshPlains.Near]),
        ("High ice", [HighIce.Far, HighIce.Middle, HighIce.Near]),
        ("Mist sea", [MistSea.Far, MistSea.Middle, MistSea.Near]),
        ("Quiet fields", [QuietFields.Far, QuietFields.Middle, QuietFields.Near]),
        ("Old gardens", [OldGardens.Far, OldGardens.Middle, OldGardens.Near]),
    ];

    public static int Count => Lands.Length;

    /// <summary>The picture of one layer; worlds count from 1.</summary>
    public static string NameOf(int world, string depth) => $"ground/{world}/{depth}";

    public static void Add()
    {
        for (var world = 1; world <= Lands.Length; world++)
        {
            for (var depth = 0; depth < Depths.Length; depth++)
            {
                Pictures.Add(NameOf(world, Depths[depth]), Picture.Recipe(Lands[world - 1].Layers[depth]));
            }
        }
    }
}
