namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>
/// A layer of a background: its picture, how far it follows the camera, the light of the hour on it, and whether it
/// lies before the fighters.
/// </summary>
internal sealed record GroundLayer(string Picture, float Speed, Colour Light, bool IsBefore)
{
    /// <summary>
    /// Whether the copy of this number is turned round. Most pictures join themselves at their sides; what grows before the fighters
    /// fills the corners of its picture, and meets itself mirrored.
    /// </summary>
    public bool IsTurned(int copy) => IsBefore && copy % 2 != 0;
}

/// <summary>The nine lands as battle grounds, by world.</summary>
internal static class Grounds
{
    /// <summary>
    /// How far each depth follows the camera: what follows seems far away, what runs against it is close to the eye. Above its
    /// top there is nothing to draw.
    /// </summary>
    private static readonly (string Name, float Speed, int Top)[] Depths =
        [("far", 0.28f, 0), ("middle", 0.14f, 0), ("near", 0, 320), ("before", -0.2f, 500)];

    private static readonly Action<SKCanvas>[][] Lands =
    [
        [RootForest.Far, RootForest.Middle, RootForest.Near, Foreground.Ferns],
        [BrightMeadow.Far, Behind(0xffcfe4f4, BrightMeadow.Middle), BrightMeadow.Near, Foreground.SunnyMeadow],
        [DeepMines.Far, Behind(0xff3f6fb0, DeepMines.Middle, .15f), DeepMines.Near, Foreground.Crystals],
        [BrokenHalls.Far, Behind(0xffd8a890, BrokenHalls.Middle), BrokenHalls.Near, Foreground.Rubble],
        [AshPlains.Far, Behind(0xffb8503c, AshPlains.Middle), AshPlains.Near, Foreground.Charred],
        [HighIce.Far, Behind(0xff8fb4e8, HighIce.Middle), HighIce.Near, Foreground.Crystals],
        [MistSea.Far, Behind(0xffa4c0c8, MistSea.Middle), MistSea.Near, Foreground.Reeds],
        [QuietFields.Far, Behind(0xff6a5fa8, QuietFields.Middle), QuietFields.Near, Foreground.Meadow],
        [OldGardens.Far, Behind(0xffdce4bc, OldGardens.Middle), OldGardens.Near, Foreground.Broad],
    ];

    /// <summary>A sun or a moon stands still in the sky, behind all that moves.</summary>
    private static readonly Dictionary<int, Action<SKCanvas>> Skies = new() { [7] = MistSea.Sky, [8] = QuietFields.Sky };

    /// <summary>The further one climbs in a land, the later it gets.</summary>
    private static readonly Colour[] Hours = [Colour.White, new(1, 0.86f, 0.8f), new(0.68f, 0.66f, 0.94f)];

    /// <summary>Backgrounds outside of the nine lands: the land they lie in, and the hour.</summary>
    private static readonly Dictionary<string, (int World, int Hour)> Elsewhere = new()
    {
        ["AdventureBoss_01"] = (4, 0), ["AdventureBoss_02"] = (4, 1), ["AdventureBoss_03"] = (4, 2),
        ["InfiniteTower_01"] = (4, 1), ["InfiniteTower_02"] = (4, 2), ["InfiniteTower_03"] = (8, 2),
        ["Chapter_Prologue"] = (1, 2), ["nest"] = (9, 1),
    };

    public static int Count => Lands.Length;

    /// <summary>The layers of a background from far to near, by the name that the tables of stages give; none for another name.</summary>
    public static IReadOnlyList<GroundLayer> LayersOf(string background)
    {
        var (world, hour) = PlaceOf(background);
        (string Name, float Speed, int Top)[] sky = Skies.ContainsKey(world) ? [("sky", 1, 0)] : [];
        return world == 0 ? [] : [.. sky.Concat(Depths).Select(
            depth => new GroundLayer(NameOf(world, depth.Name), depth.Speed, Hours[Math.Clamp(hour, 0, 2)], depth.Speed < 0))];
    }

    /// <summary>The land, from 1 to 9, in which a background lies; the first one for a name that nobody knows.</summary>
    public static int LandOf(string background) => Math.Max(1, PlaceOf(background).World);

    /// <summary>The effect of what floats in the air of a background.</summary>
    public static string AirOf(string background) => NameOf(PlaceOf(background).World, "air");

    private static (int World, int Hour) PlaceOf(string background) =>
        Elsewhere.TryGetValue(background, out var known) ? known : background.Split('_') switch
        {
            ["chapter", var land, var part] when int.TryParse(land, out var w) && int.TryParse(part, out var p) =>
                (w > Count ? 8 : w, p - 1),
            ["EventDungeon", var season, var part] when int.TryParse(season, out var e) && e > 0 && int.TryParse(part, out var p) =>
                (EventLand.Of(e), p - 1),
            _ => (0, 0),
        };

    /// <summary>Lets some of the air lie before what is painted, so that it steps back behind the fighters.</summary>
    private static Action<SKCanvas> Behind(uint air, Action<SKCanvas> layer, float share = .3f) => c =>
    {
        layer(c);
        c.DrawColor(new SKColor(air).Fade(share), SKBlendMode.SrcATop);
    };

    private static string NameOf(int world, string depth) => $"ground/{world}/{depth}";

    public static void Add()
    {
        foreach (var (world, sky) in Skies)
        {
            Pictures.Add(NameOf(world, "sky"), Picture.Recipe(sky));
        }

        for (var world = 1; world <= Lands.Length; world++)
        {
            for (var depth = 0; depth < Depths.Length; depth++)
            {
                Pictures.Add(NameOf(world, Depths[depth].Name), Picture.Recipe(Lands[world - 1][depth], Depths[depth].Top));
            }
        }
    }
}
