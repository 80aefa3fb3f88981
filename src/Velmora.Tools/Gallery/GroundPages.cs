namespace Velmora.Tools.Gallery;

using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>The grounds of battles.</summary>
internal static class GroundPages
{
    private static readonly string[] Lands = ["chapter_01", "chapter_02", "chapter_09"];

    public static IEnumerable<Page> All =>
    [
        .. Enumerable.Range(1, Grounds.Count).Select(world => Land($"ground-{world}", $"chapter_{world:00}_01")),
        Land("ground-boss", "chapter_01_03", "ground/boss/air"),
        new("ground-hours", () => Theatre.Draw(Hours)),
    ];

    /// <summary>A land, and what has come to float in its air.</summary>
    private static Page Land(string name, string ground, string? air = null) => new(name, () => Theatre.Draw(
        () =>
        {
            Put(ground, default, 1, scrolled: 5);
            Scene.Place(Assets.Load<Effect>(air ?? Grounds.AirOf(ground))!.Create());
        },
        host => host.Advance(6)));

    /// <summary>The same lands early, late and at night.</summary>
    private static void Hours()
    {
        for (var i = 0; i < 9; i++)
        {
            Put($"{Lands[i % 3]}_{(i / 3) + 1:00}", new((i % 3 - 1) * 4.26f, (1 - (i / 3)) * 2.4f), 0.325f);
        }
    }

    /// <summary>Each layer has scrolled by its own amount, so that the joints can be seen.</summary>
    public static void Put(string ground, Vector2 place, float scale, float scrolled = 0)
    {
        foreach (var layer in Grounds.LayersOf(ground))
        {
            var picture = Pictures.Find(layer.Picture)!;
            for (var copy = 0; copy < (scrolled == 0 ? 1 : 2); copy++)
            {
                SpriteRenderer renderer = new() { Sprite = picture, Colour = layer.Light, FlipX = layer.IsTurned(copy) };
                Theatre.Put(
                    new(layer.Picture, renderer), place.X - (scrolled * (1 - layer.Speed)) + (copy * picture.WorldSize.X), place.Y, scale);
            }
        }
    }
}
