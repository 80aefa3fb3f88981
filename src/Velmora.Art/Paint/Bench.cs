namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// A place to build one small thing from parts. The parts are turned, not the canvas: the light must stay at the
/// upper left however the thing lies.
/// </summary>
internal sealed class Bench
{
    public const float Edge = 3.4f;

    private readonly SKCanvas _canvas;
    private readonly SKMatrix _place;
    private readonly float _size = 1; // marks on a part grow with it, outlines do not: all things seem drawn with one pen

    /// <summary>For things drawn in a box of 100 by 100; they are turned about its middle.</summary>
    public Bench(SKCanvas canvas, float turn = 0) : this(canvas, SKMatrix.CreateRotationDegrees(turn, 50, 50), 1) { }

    private Bench(SKCanvas canvas, SKMatrix place, float size) => (_canvas, _place, _size) = (canvas, place, size);

    /// <summary>For things built around a point: a joint, a grip, the ground they stand on.</summary>
    public static Bench Along(SKCanvas canvas, float turn, float x = 50, float y = 50, float size = 1) => new(
        canvas,
        SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateScale(size, size)), size);

    public void Part(Points points, Tone tone, float depth = 6, Action? surface = null, float line = Edge) =>
        Part(Shape.Cut(points), tone, depth, surface, line);

    public void Part(SKPath shape, Tone tone, float depth = 6, Action? surface = null, float line = Edge) =>
        _canvas.Body(shape.With(_place), tone, depth * _size, line, surface);

    public void Ball(float x, float y, float r, Tone tone, float depth = 4, float line = Edge) =>
        Part(Shape.Oval(x, y, r, r), tone, depth, null, line);

    public void Mark(Points line, SKColor color, float width, float blur = 0) => Mark(Shape.Line(line), color, width, blur);

    public void Mark(SKPath line, SKColor color, float width, float blur = 0)
    {
        using var pen = Ink.Pen(color, width * _size, blur * _size);
        _canvas.DrawPath(line.With(_place), pen);
    }

    public void Spot(Points shape, SKColor color, float blur = 0) => Spot(Shape.Cut(shape), color, blur);

    public void Spot(SKPath shape, SKColor color, float blur = 0)
    {
        using var paint = Ink.Fill(color, blur * _size);
        _canvas.DrawPath(shape.With(_place), paint);
    }

    public void Dot(float x, float y, float r, SKColor color, float blur = 0) => Spot(Shape.Oval(x, y, r, r), color, blur);

    public void Glow(float x, float y, float r, SKColor color, float alpha)
    {
        var at = _place.MapPoint(x, y);
        _canvas.Glow(at.X, at.Y, r * _size, color, alpha);
    }

    public void Glint(float x, float y, float r)
    {
        var at = _place.MapPoint(x, y);
        _canvas.Glint(at.X, at.Y, r * _size);
    }

    /// <summary>Rows of half rings: mail, scales, bark. Only the lower half is drawn; full rings are noise when small.</summary>
    public void Scales(float top, float row, float wide, int rows, SKColor color, float width)
    {
        for (var i = 0; i < rows; i++)
        {
            for (var x = i % 2 * wide / 2; x < 100 + wide; x += wide)
            {
                Mark($"{x - wide * .46f},{top + i * row} {x},{top + i * row + row * .62f} {x + wide * .46f},{top + i * row}", color, width);
            }
        }
    }

    /// <summary>A polished stone: one sharp light above, one soft glow below where the light leaves it.</summary>
    public void Gem(float x, float y, float rx, float ry, Tone tone, float line = Edge) =>
        Part(Shape.Oval(x, y, rx, ry), tone, ry * .5f, () =>
        {
            Spot(Shape.Oval(x + rx * .25f, y + ry * .45f, rx * .55f, ry * .36f), tone.Light.Fade(.75f), ry * .2f);
            Spot(Shape.Oval(x - rx * .28f, y - ry * .36f, rx * .34f, ry * .22f), SKColors.White.Fade(.95f));
        }, line);
}
