namespace Velmora.Engine;

using System.Numerics;

/// <summary>Something seen on a canvas.</summary>
public abstract class Graphic : Component
{
    private DrawParameters? _parameters;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether presses end here; how opaque it is plays no part.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Lets presses hit around it, or, negative, only inside.</summary>
    public Sides HitPadding { get; set; }

    public Blend Blend { get; set; }

    protected DrawParameters? Parameters => _parameters;

    public void Set(string parameter, float value) => (_parameters ??= new()).Set(parameter, value);

    public void Set(string parameter, Colour value) => (_parameters ??= new()).Set(parameter, value);

    public abstract void Emit(DrawContext context);

    internal bool IsHit(Vector2 point, Matrix3x2 matrix) =>
        Matrix3x2.Invert(matrix, out var inverse)
        && ((RectTransform)Transform).Rect.Inflate(HitPadding).Contains(Vector2.Transform(point, inverse));
}

public class Image : Graphic, ILayoutElement
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (!ReferenceEquals(field, value))
            {
                field = value;
                LayoutState.Mark(this);
            }
        }
    }

    /// <summary>Wins over the sprite as long as it is set.</summary>
    public Sprite? Override { get; set; }

    public SpriteMode Mode { get; set; }

    public FillMethod FillMethod { get; set; }

    public bool FillReversed { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>Fits the picture into the rectangle without bending it.</summary>
    public bool KeepsAspect { get; set; }

    public ColourShift? Shift { get; set; }

    public LayoutSize Width => new(0, Sprite is null || Mode is SpriteMode.Sliced or SpriteMode.Tiled ? 0 : Sprite.Width, 0);

    public LayoutSize Height => new(0, Sprite is null || Mode is SpriteMode.Sliced or SpriteMode.Tiled ? 0 : Sprite.Height, 0);

    public void SetNativeSize()
    {
        if (Sprite is { } sprite)
        {
            Rect.Size = sprite.Size;
        }
    }

    public override void Emit(DrawContext context)
    {
        var area = Rect.Rect;
        if ((Override ?? Sprite) is not { } sprite)
        {
            context.Add(new RectContent(area), Colour, Parameters, Blend);
            return;
        }

        if (KeepsAspect)
        {
            var scale = Math.Min(area.Width / sprite.Width, area.Height / sprite.Height);
            var (size, center) = (sprite.Size * scale, area.Center);
            area = new(center.X - (size.X / 2), center.Y - (size.Y / 2), size.X, size.Y);
        }

        var content = new SpriteContent(sprite, area)
        {
            Mode = Mode, Fill = Math.Clamp(Fill, 0, 1), FillMethod = FillMethod, FillReversed = FillReversed, Shift = Shift,
        };
        context.Add(content, Colour, Parameters, Blend);
    }
}

/// <summary>A picture, or a part of it, stretched over the rectangle.</summary>
public class RawImage : Graphic
{
    public Sprite? Texture { get; set; }

    public Rect UvRect { get; set; } = new(0, 0, 1, 1);

    public override void Emit(DrawContext context)
    {
        if (Texture is { } texture)
        {
            context.Add(new SpriteContent(texture, Rect.Rect) { Part = UvRect }, Colour, Parameters, Blend);
        }
    }
}
