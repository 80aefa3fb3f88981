namespace Velmora.Game.Scenery;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>
/// The land behind and before the fighters, in layers of which each follows the camera in its own way. A layer is as wide as a screen and comes again
/// and again, every other time mirrored, so that one can run for ever.
/// </summary>
public sealed class BattleBackground : Component
{
    /// <summary>A little more than the screen, so that the camera can shake.</summary>
    private const float PixelScale = 6.4f / 720 * 100 * 1.04f;

    /// <summary>What grows before the fighters hides no more than their feet.</summary>
    private const float Foreground = -0.35f;

    /// <summary>Behind a seam in the sky there would be nothing, so its copies reach over each other by a pixel.</summary>
    private const float Seam = 1.002f;

    private List<(GroundLayer Layer, SpriteRenderer[] Copies)> _layers = [];

    public string Name { get; private set; } = string.Empty;

    /// <summary>Another land fades in over the old one.</summary>
    public void Load(string name, float fadeSeconds)
    {
        if (Name == name)
        {
            return;
        }

        var old = _layers;
        var order = old.Count == 0 ? 0 : old[0].Copies[0].SortingOrder - 10;
        (Name, _layers) = (name, [.. Grounds.LayersOf(name).Select((layer, i) => (layer, MakeCopies(layer, order + i)))]);
        if (_layers.Count == 0)
        {
            throw new FailedToLoadResourceException<SceneObject>(name);
        }

        foreach (var copy in old.SelectMany(layer => layer.Copies))
        {
            copy.Fade(0, fadeSeconds);
            copy.SceneObject.Destroy(Math.Max(0.01f, fadeSeconds));
        }

        Place();
    }

    public void Clear()
    {
        foreach (var copy in _layers.SelectMany(layer => layer.Copies))
        {
            copy.SceneObject.Destroy();
        }

        (Name, _layers) = (string.Empty, []);
    }

    protected override void OnLateFrame() => Place();

    private SpriteRenderer[] MakeCopies(GroundLayer layer, int order) =>
    [
        .. Enumerable.Range(0, 3).Select(_ =>
        {
            SpriteRenderer copy = new()
            {
                Sprite = Pictures.Find(layer.Picture), Colour = layer.Light, SortingLayer = layer.IsBefore ? "InGameForeground" : "InGameBackground", SortingOrder = order,
            };
            Scene.Place(new(layer.Picture, copy), Transform);
            return copy;
        }),
    ];

    private void Place()
    {
        if (Camera2D.Main is not { } camera)
        {
            return;
        }

        var center = camera.Transform.Position;
        foreach (var (layer, copies) in _layers)
        {
            // What lies far away goes along with the camera.
            var width = copies[0].Sprite!.WorldSize.X * PixelScale;
            var passed = center.X * (1 - layer.Speed);
            var first = (int)MathF.Round(passed / width);
            var scale = layer == _layers[0].Layer ? PixelScale * Seam : PixelScale;
            for (var i = 0; i < copies.Length; i++)
            {
                var number = first + i - 1;
                copies[i].Transform.Position = new(center.X - passed + (number * width), layer.IsBefore ? Foreground : 0, 0);
                copies[i].Transform.LocalScale = new(number % 2 == 0 ? scale : -scale, PixelScale, 1);
            }
        }
    }
}
