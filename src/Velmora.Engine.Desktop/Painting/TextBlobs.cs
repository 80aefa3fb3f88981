/*
 * Turns each run of a text layout into a Skia blob that SkiaPainter can draw in several passes.
 * The full set is made on creation and only read afterwards; a text that is still appearing gets
 * its pieces made anew.
 */
namespace Velmora.Engine;

using SkiaSharp;

/// <summary>A layout's glyphs in the painter's own form, made once.</summary>
internal sealed class TextBlobs
{
    private readonly TextLayout _layout;
    private readonly List<Piece> _all;

    private TextBlobs(TextLayout layout)
    {
        _layout = layout;
        _all = Make(int.MaxValue);
    }

    public static TextBlobs Create(TextLayout layout) => new(layout);

    /// <summary>
    /// The full list is shared by all callers, so they must not change it.
    /// </summary>
    public List<Piece> UpTo(int characters) => characters >= _layout.CharacterCount ? _all : Make(characters);

    private List<Piece> Make(int characters)
    {
        List<Piece> pieces = [];
        foreach (var run in _layout.Runs)
        {
            // Counts and then takes from the front, so a run's characters have to ascend: of 4, 5,
            // 6 with a limit of 6, two glyphs show.
            var count = run.Characters.Count(character => character < characters);
            if (count == 0)
            {
                continue;
            }

            using var font =
                new SKFont(run.Typeface, run.Size) { Subpixel = true, SkewX = run.Slanted ? -0.2f : 0, Edging = SKFontEdging.Antialias };
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(
                run.Glyphs.AsSpan(0, count), font,
                Array.ConvertAll(run.Positions[..count], position => new SKPoint(position.X, position.Y)));
            if (builder.Build() is { } blob)
            {
                // Top is 0.8 of the size above the baseline, where DrawText starts its gradient:
                // baseline 50 and size 40 give 18.
                pieces.Add(new(blob, run.Size, run.Positions[0].Y - (run.Size * 0.8f), run.Colour, run.Alpha));
            }
        }

        return pieces;
    }

    internal sealed record Piece(SKTextBlob Blob, float Size, float Top, Colour? Colour, float Alpha)
    {
        /// <summary>The opacity of the letters and of their outline.</summary>
        public float Opacity => Alpha * (Colour?.A ?? 1);
    }
}
