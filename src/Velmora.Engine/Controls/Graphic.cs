namespace Velmora.Engine;

using System.Numerics;

/// <summary>Something seen on a canvas.</summary>
public abstract class Graphic : Component, IRenderer
{
    private DrawParameters? _parameters;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether presses end here; how opaque it is plays no part.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Tells of what lies just below whether a press reaches it all the same.</summary>
    public Func<SceneObject, bool>? LetsThrough { get; set; }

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
    private SpriteContent? _content;
    private RectContent? _blank;

    public Sprite? Sprite
    {
        get;
        set => Change(ref field, value, resizes: true);
    }

    /// <summary>Shown instead of the sprite as long as it is set.</summary>
    public Sprite? Override
    {
        get;
        set => Change(ref field, value, resizes: true);
    }

    public SpriteMode Mode
    {
        get;
        set => Change(ref field, value, resizes: true);
    }

    public FillMethod FillMethod
    {
        get;
        set => Change(ref field, value);
    }

    public bool FillReversed
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The part that is seen of a filled picture, from 0 to 1.</summary>
    public float Fill
    {
        get;
        set => Change(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    /// <summary>Fits the picture into the rectangle without bending it.</summary>
    public bool KeepsAspect
    {
        get;
        set => Change(ref field, value);
    }

    public ColourShift? Shift
    {
        get;
        set => Change(ref field, value);
    }

    public LayoutSize Width =>
        new(0, Shown is { TakesAnySize: false } sprite && Mode is SpriteMode.Simple or SpriteMode.Filled ? sprite.Width : 0, 0);

    public LayoutSize Height =>
        new(0, Shown is { TakesAnySize: false } sprite && Mode is SpriteMode.Simple or SpriteMode.Filled ? sprite.Height : 0, 0);

    private Sprite? Shown => Override ?? Sprite;

    public override void Emit(DrawContext context)
    {
        var area = Rect.Rect;
        if (Shown is not { } sprite)
        {
            _blank = _blank?.Area == area ? _blank : new(area);
            context.Add(_blank, Colour, Parameters, Blend);
            return;
        }

        if (KeepsAspect)
        {
            var size = sprite.Size * Math.Min(area.Width / sprite.Width, area.Height / sprite.Height);
            var center = area.Center;
            area = new(center.X - (size.X / 2), center.Y - (size.Y / 2), size.X, size.Y);
        }

        if (_content is null || _content.Area != area)
        {
            _content = new(sprite, area) { Mode = Mode, Fill = Fill, FillMethod = FillMethod, FillReversed = FillReversed, Shift = Shift };
        }

        context.Add(_content, Colour, Parameters, Blend);
    }

    private void Change<T>(ref T field, T value, bool resizes = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return;
        }

        field = value;
        _content = null;
        if (resizes)
        {
            Layout.Changed(this);
        }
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
