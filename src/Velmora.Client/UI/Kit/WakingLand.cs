namespace Velmora.UI;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>
/// One page of a land on the map: asleep where the hero has not been, awake around the stones that are won, with sap in the
/// road up to them.
/// </summary>
public sealed class WakingLand : Component
{
    /// <summary>The land, from 1 to 9.</summary>
    public required int World { get; init; }

    public required SoftMask Awake { get; init; }

    public required Image Vein { get; init; }

    /// <summary>The stones that are won, and the next one.</summary>
    public int Stones
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, StoneCount);
            Awake.Sprite = Assets.Load<Sprite>(PlacePictures.Wake(World, field))!;
            Vein.Sprite = Assets.Load<Sprite>(PlacePictures.Vein(World, field));
        }
    }

    public static int StoneCount => LandMap.StoneCount;

    /// <summary>The last page of a land has fewer stones, and is awake as a whole when the land is won.</summary>
    public void WakeWhole() => Awake.Sprite = Assets.Load<Sprite>(PlacePictures.Wake(World, StoneCount))!;

    /// <summary>Where a stone lies, from the middle of the land.</summary>
    public Vector2 PlaceOf(int stone)
    {
        var point = LandMap.StonesOf(World)[stone];
        var scale = Rect.Size.X / Picture.Width;
        return new((point.X - (Picture.Width / 2)) * scale, ((Picture.Height / 2) - point.Y) * scale);
    }
}

public static class LandExtensions
{
    /// <summary>A page of the map; worlds and pages count from 1. It keeps the shape of the picture and covers the whole place.</summary>
    public static WakingLand Land(this Box box, At at, int world, int page)
    {
        var root = box.Add("WakingLand", at, 1137.8f, 640);
        root.Add(Ground("/asleep"), At.Fill(), null, null);
        SoftMask mask = new() { Sprite = Assets.Load<Sprite>(PlacePictures.Wake(world, 0))! };
        root.Add("Awake", At.Fill(), mask).Add(Ground(string.Empty), At.Fill(), null, null);
        var land = root.With(new WakingLand
        {
            World = world, Awake = mask, Vein = root.Add(new Image { TakesHits = false }, At.Fill(), null, null),
        });
        land.Stones = 0;
        return land;

        Image Ground(string state) => new() { Sprite = Assets.Load<Sprite>(PlacePictures.Map(world, page) + state), TakesHits = false };
    }
}
