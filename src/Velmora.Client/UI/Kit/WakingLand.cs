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
    public required SoftMask Awake { get; init; }

    public required Image Vein { get; init; }

    /// <summary>The stones that are won, and the next one.</summary>
    public int Stones
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, StoneCount);
            Awake.Sprite = Assets.Load<Sprite>($"map/wake/{field}")!;
            Vein.Sprite = Assets.Load<Sprite>($"map/vein/{field}");
        }
    }

    public static int StoneCount => LandMap.Stones.Length;

    /// <summary>Where a stone lies, from the middle of the land.</summary>
    public Vector2 PlaceOf(int stone)
    {
        var (point, scale) = (LandMap.Stones[stone], Rect.Size.X / Picture.Width);
        return new((point.X - (Picture.Width / 2)) * scale, ((Picture.Height / 2) - point.Y) * scale);
    }
}
