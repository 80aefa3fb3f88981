namespace Velmora.UI;

using System;
using Velmora.Art;
using Velmora.Engine;

/// <summary>The ground on which a fight will be, as the place behind a screen.</summary>
public sealed class Scenery : Graphic
{
    private IReadOnlyList<GroundLayer> _layers = [];

    /// <summary>The ground, by the name that the tables of stages give.</summary>
    public string Ground
    {
        get;
        set => _layers = [.. Grounds.LayersOf(field = value).Where(layer => !layer.IsBefore)];
    } = string.Empty;

    public override void Emit(DrawContext context)
    {
        var area = Rect.Rect;
        var scale = Math.Max(Rect.Size.X / Picture.Width, Rect.Size.Y / Picture.Height);
        foreach (var layer in _layers)
        {
            var sprite = Assets.Load<Sprite>(layer.Picture)!;
            var size = sprite.Size * scale;
            var content = new SpriteContent(
                sprite, new(area.Center.X - (size.X / 2), area.Center.Y - (Picture.Height * scale / 2), size.X, size.Y));
            context.Add(content, Colour * layer.Light, Parameters, Blend);
        }
    }
}

public static class SceneryExtensions
{
    /// <summary>It reaches a little beyond its box, so that a page may move without baring its edge.</summary>
    public static Scenery Scenery(this Box page, string ground, float dusk = 0.2f)
    {
        var place = page.Add("Scenery", At.Fill(0, -30, 0, -30), new Image { Colour = new(0.09f, 0.06f, 0.16f) });
        return place.Add(
            new Scenery { Ground = ground, TakesHits = false, Colour = new(1 - dusk, 1 - dusk, 1 - (dusk * 0.7f)) }, At.Fill(), null, null);
    }
}
