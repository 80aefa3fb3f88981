namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>A layer of a background: its picture, how far it follows the camera, and the light of the hour on it.</summary>
internal sealed record GroundLayer(string Picture, float Speed, Colour Light);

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

    /// <summary>How far each depth follows the camera; what follows wholly seems to lie at the horizon.</summary>
    private static readonly float[] Speeds = [0.28f, 0.14f, 0];

    /// <summary>The further one climbs in a land, the later it gets.</summary>
    private static readonly Colour[] Hours = [Colour.White, new(1, 0.86f, 0.8f), new(0.68f, 0.66f, 0.94f)];

    /// <summary>Backgrounds outside of the nine lands: the land they lie in, and the hour.</summary>
    private static readonly Dictionary<string, (int World, int Hour)> Elsewhere = new()
    {
        ["AdventureBoss_01"] = (5, 2), ["AdventureBoss_02"] = (6, 2), ["AdventureBoss_03"] = (7, 2),
        ["InfiniteTower_01"] = (4, 1), ["InfiniteTower_02"] = (4, 2), ["InfiniteTower_03"] = (8, 2), ["Chapter_Prologue"] = (1, 2), ["nest"] = (9, 1),
    };

    public static int Count => Lands.Length;

    /// <summary>The layers of a background from far to near, by the name that the tables of stages give; none for another name.</summary>
    public static IReadOnlyList<GroundLayer> LayersOf(string background)
    {
        var (world, hour) = Elsewhere.TryGetValue(background, out var known) ? known : background.Split('_') switch
        {
            ["chapter", var land, var part] when int.TryParse(land, out var w) && int.TryParse(part, out var p) => (w > Count ? 8 : w, p - 1),
            ["EventDungeon", var season, var part] when int.TryParse(season, out var e) && int.TryParse(part, out var p) => ((e * 2 % Count) + 1, p - 1),
            _ => (0, 0),
        };
        return world == 0 ? [] : [.. Depths.Select((depth, i) => new GroundLayer(NameOf(world, depth), Speeds[i], Hours[Math.Clamp(hour, 0, 2)]))];
    }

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
