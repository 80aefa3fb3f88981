namespace Velmora.Art;

using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using SkiaSharp;

/// <summary>A point of an outline. Width counts for bands only.</summary>
internal readonly record struct Knot(SKPoint At, bool Corner = false, float Width = 0);

/// <summary>
/// Points as "x,y x,y ...", where '!' after a point makes it a corner and a third number is the width of a band. Numbers
/// set into such a text are written with a full stop in every language: a decimal comma would tear the shape.
/// </summary>
[InterpolatedStringHandler]
internal readonly struct Points
{
    private readonly StringBuilder _text;

    public Points(int letters, int numbers) => _text = new(letters + numbers * 6);

    private Points(string all) => _text = new(all);

    public static implicit operator Points(string all) => new(all);

    public void AppendLiteral(string part) => _text.Append(part);

    public void AppendFormatted(float number) => _text.Append(number.ToString(CultureInfo.InvariantCulture));

    public Knot[] Read() => Array.ConvertAll(_text.ToString().Split(' ', StringSplitOptions.RemoveEmptyEntries), word =>
    {
        var n = Array.ConvertAll(word.TrimEnd('!').Split(','), part => float.Parse(part, CultureInfo.InvariantCulture));
        return new Knot(new(n[0], n[1]), word.EndsWith('!'), n.Length > 2 ? n[2] : 0);
    });
}
