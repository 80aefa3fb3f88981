namespace Velmora.Engine;

using System.Numerics;

/// <summary>A picture in the world, 100 of its pixels to a unit.</summary>
public class SpriteRenderer : Component, IWorldRenderer
{
    private SpriteContent? _content;

    public Sprite? Sprite { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    public string SortingLayer { get; set; } = Layers.Default;

    public int SortingOrder { get; set; }

    public Blend Blend { get; set; }

    public ColourShift? Shift { get; set; }

    /// <summary>The size of a tiled picture; a plain one has its own.</summary>
    public Vector2? TiledSize { get; set; }

    public bool FlipX { get; set; }

    public void Emit(DrawContext context)
    {
        if (Sprite is not { } sprite)
        {
            return;
        }

        var size = TiledSize ?? sprite.WorldSize;
        var mode = TiledSize is null ? SpriteMode.Simple : SpriteMode.Tiled;
        if (_content is null || _content.Sprite != sprite || _content.Area.Size != size || _content.Mode != mode || _content.Shift != Shift)
        {
            _content = new(sprite, new(-size.X * sprite.Pivot.X, -size.Y * sprite.Pivot.Y, size.X, size.Y))
            {
                Mode = mode, Shift = Shift, PixelLength = sprite.WorldSize.X / sprite.Width,
            };
        }

        context.Add(_content, FlipX ? Matrix3x2.CreateScale(-1, 1) * context.Matrix : context.Matrix, Colour, null, Blend);
    }
}
