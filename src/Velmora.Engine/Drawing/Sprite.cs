namespace Velmora.Engine;

using System.Numerics;

/// <summary>
/// A picture by name. What it looks like, the painter knows: it is drawn once for each size in which it is needed and kept.
/// </summary>
public sealed class Sprite(string name, float width, float height)
{
    private const float PixelsPerUnit = 100;

    public string Name { get; } = name;

    public float Width { get; } = width;

    public float Height { get; } = height;

    /// <summary>What stays unstretched when the picture is drawn in nine slices.</summary>
    public Sides Border { get; init; }

    /// <summary>Drawn for whatever size it is shown in: it has none of its own.</summary>
    public bool TakesAnySize { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Encoded or raw pixels; null for a picture that a recipe draws.</summary>
    public PixelData? Pixels { get; init; }

    public Vector2 Size => new(Width, Height);

    public Vector2 WorldSize => Size / PixelsPerUnit;

    public static Sprite? FromBytes(string name, byte[] encoded)
    {
        using var data = SkiaSharp.SKData.CreateCopy(encoded);
        using var codec = SkiaSharp.SKCodec.Create(data);
        return codec is null ? null : new(name, codec.Info.Width, codec.Info.Height) { Pixels = new(encoded, null) };
    }

    public static Sprite FromPixels(string name, int width, int height, byte[] rgba) =>
        new(name, width, height) { Pixels = new(null, rgba) };

    public override string ToString() => Name;
}

public sealed record PixelData(byte[]? Encoded, byte[]? Rgba);

/// <summary>
/// Moves one range of a picture's colours to another: a red cloth becomes a blue one. Applied once, when the picture is drawn.
/// </summary>
public sealed record ColourShift(Colour Target, float Range, float Hue, float Saturation, float Value)
{
    internal static readonly ColourShift None = new(default, 0, 0, 0, 0);
}
