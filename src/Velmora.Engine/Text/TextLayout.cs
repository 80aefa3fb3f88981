/*
 * Turns shaped text into glyph runs, sprites and link areas at fixed places, and answers from them
 * which link, caret or character belongs to a point. The constructor does the work in order:
 * BreakLines deals the pieces out to lines, Cut shortens those wider than LongestLine, and Place
 * walks each line from the left and fills the lists that the queries read. Nothing moves
 * afterwards, so other settings need a new layout. Character numbers are indices into PlainText,
 * not into the text with its tags.
 */
namespace Velmora.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Glyphs of one font, size and colour, each at its place.</summary>
public sealed record GlyphRun(
    SKTypeface Typeface, float Size, ushort[] Glyphs, Vector2[] Positions, int[] Characters, Colour? Colour, float Alpha, bool Slanted);

public sealed record InlineSprite(string Name, Rect Area, int Character);

/// <summary>Words of a text that lead somewhere, and the place of their first character.</summary>
public sealed record TextLink(string Id, string Text, int Start);

/// <summary>
/// A text with every glyph in its place. Measuring and drawing use the same one, so that they cannot disagree.
/// The origin is the upper left corner, and down is down.
/// </summary>
public sealed class TextLayout
{
    private const float LineHeight = 1.24f;
    private const float Ascent = 0.96f;

    private readonly List<GlyphRun> _runs = [];
    private readonly List<InlineSprite> _sprites = [];
    private readonly List<(string Id, int Start, int End, Rect Area)> _links = [];
    private float _end;

    public TextLayout(TextSettings settings)
        : this(settings, new ShapedText(settings))
    {
    }

    internal TextLayout(TextSettings settings, ShapedText text)
    {
        Settings = settings;
        PlainText = text.PlainText;
        var lines = BreakLines(text, settings.MaxWidth ?? float.PositiveInfinity, settings.BreaksWords);
        if (settings.LongestLine is { } longest)
        {
            lines = lines.ConvertAll(line => line.Width > longest ? Cut(line, text, longest) : line);
        }

        // Measured after the cut, so that alignment and Size count the shortened lines.
        var width = lines.Count == 0 ? 0 : lines.Max(line => line.Width);
        // Without a finite limit the widest line is the room; an infinite one would push aligned
        // lines out of reach.
        var room = settings.MaxWidth is { } max && !float.IsPositiveInfinity(max) ? max : width;
        float top = 0;
        foreach (var line in lines)
        {
            // The remainder by 3 gives a share of 0, 0.5 or 1 of the free room: in a room of 100,
            // a line of 60 begins at 0, 20 or 40.
            Place(line, (room - line.Width) * ((int)settings.Alignment % 3 / 2f), top);
            top += (line.Size * LineHeight) + settings.LineSpacing;
        }

        LineCount = lines.Count;
        // The loop adds spacing after the last line too, so it comes off again; Max keeps an empty
        // text from a negative height.
        Size = new(width, Math.Max(0, top - settings.LineSpacing));
    }

    public TextSettings Settings { get; }

    public Vector2 Size { get; }

    public int LineCount { get; }

    public int CharacterCount => PlainText.Length;

    public IReadOnlyList<GlyphRun> Runs => _runs;

    public IReadOnlyList<InlineSprite> Sprites => _sprites;

    /// <summary>What the text reads like without its tags.</summary>
    public string PlainText { get; }

    /// <summary>The link under a point, with all of its words.</summary>
    public TextLink? LinkAt(Vector2 point)
    {
        var index = _links.FindIndex(link => link.Area.Contains(point));
        if (index < 0)
        {
            return null;
        }

        // Each piece of a link has an area of its own, so the search widens from the piece that
        // was hit to its neighbours on both sides, across line ends too.
        var (first, last) = (index, index);
        while (first > 0 && Continues(first))
        {
            first--;
        }

        while (last + 1 < _links.Count && Continues(last + 1))
        {
            last++;
        }

        return new(_links[index].Id, PlainText[_links[first].Start.._links[last].End], _links[first].Start);

        // a line may end in the blank between two words
        bool Continues(int i) => _links[i].Id == _links[i - 1].Id && _links[i].Start <= _links[i - 1].End + 1;
    }

    /// <summary>The horizontal place before a character, for carets.</summary>
    public float CaretAt(int character)
    {
        foreach (var run in _runs)
        {
            // A character without a glyph of its own gets the place of the next glyph; past the
            // last glyph the caret stands at _end.
            var index = Array.FindIndex(run.Characters, c => c >= character);
            if (index >= 0)
            {
                return run.Positions[index].X;
            }
        }

        return _end;
    }

    /// <summary>The character before which a press at this place puts the caret.</summary>
    public int CharacterAt(float x)
    {
        // The end of the text is the first candidate, so a press beyond the last glyph lands
        // behind it. Only x counts, whatever the line, and at equal distance the earlier candidate
        // stays.
        var best = CharacterCount;
        var distance = Math.Abs(_end - x);
        foreach (var run in _runs)
        {
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                if (Math.Abs(run.Positions[i].X - x) < distance)
                {
                    best = run.Characters[i];
                    distance = Math.Abs(run.Positions[i].X - x);
                }
            }
        }

        return best;
    }

    private static List<Line> BreakLines(ShapedText text, float maxWidth, bool breaksWords)
    {
        List<Line> lines = [];
        var line = new Line();
        // A stack, because the tail of a split piece must come back as the very next one.
        var pieces = new Stack<TextPiece>(Enumerable.Reverse(text.Pieces));
        while (pieces.TryPop(out var piece))
        {
            if (piece.Kind == PieceKind.LineFeed)
            {
                Finish(piece.Look.Size);
                continue;
            }

            // A word may consist of several pieces. If it fits a line at all, it moves as a whole:
            // with a limit of 100 and 70 taken, pieces of 20 and 15 both wrap, though the first
            // alone would fit. The 0.01 forgives rounding, and blanks never cause a break, since
            // they may hang over the edge.
            var word = piece.Width + pieces.TakeWhile(next => next.Continues).Sum(next => next.Width);
            if (line.Full + (word <= maxWidth ? word : piece.Width) > maxWidth + 0.01f && piece.Kind != PieceKind.Blank)
            {
                if (line.Pieces.Count > 0)
                {
                    Finish(0);
                }

                // Only the head goes into this line; the tail is measured anew in the next round
                // and may be split again.
                if (breaksWords && piece.Width > maxWidth && text.Split(piece, maxWidth) is var (head, tail))
                {
                    pieces.Push(tail);
                    piece = head;
                }
            }

            if (line.Pieces.Count > 0 || piece.Kind != PieceKind.Blank || !line.IsWrapped)
            {
                line.Add(piece);
            }
        }

        if (text.Pieces.Count > 0)
        {
            // A text that ends in a line feed gets an empty last line, which takes its height from
            // the last piece.
            Finish(line.Pieces.Count > 0 ? line.Size : text.Pieces[^1].Look.Size);
        }

        return lines;

        // A size of 0 means that the line broke for want of room, and marks the next one as
        // wrapped; any other ends a paragraph.
        void Finish(float size)
        {
            if (size > 0)
            {
                FetchCompany();
            }

            line.Size = Math.Max(line.Size, size);
            lines.Add(line);
            line = new() { IsWrapped = size == 0 };
        }

        // a letter that would end the text alone in its line takes the word before along
        void FetchCompany()
        {
            // A wrapped line always has one above it, so lines[^1] exists. The word must not be
            // the first piece there, or the line above would be left empty.
            if (line.IsWrapped && line.Pieces.Sum(piece => piece.Text.Count(char.IsLetterOrDigit)) == 1
                && lines[^1].Pieces is var above
                && above.FindLastIndex(piece => piece.Kind == PieceKind.Word && !piece.Continues) is > 0 and var last
                && Line.Of([.. above[last..], .. line.Pieces], isWrapped: true) is var together && together.Width <= maxWidth)
            {
                lines[^1] = Line.Of(above[..last], lines[^1].IsWrapped);
                line = together;
            }
        }
    }

    /// <summary>
    /// Keeps pieces only while the dots still fit behind them. With a limit of 100, 70 taken and
    /// dots of 10, a piece of 15 stays whole and one of 30 is split at 20. The caller passes only
    /// lines that are too wide, so some piece fails the test and the dots are added.
    /// </summary>
    private static Line Cut(Line line, ShapedText text, float longest)
    {
        Line cut = new() { IsWrapped = line.IsWrapped };
        foreach (var piece in line.Pieces)
        {
            var dots = text.DotsFor(piece);
            var room = longest - cut.Full - dots.Width;
            if (piece.Width <= room)
            {
                cut.Add(piece);
                continue;
            }

            if (text.Split(piece, room) is var (head, _) && head.Width <= room)
            {
                cut.Add(head);
            }

            cut.Add(dots);
            break;
        }

        return cut;
    }

    private void Place(Line line, float x, float top)
    {
        // At size 50 the baseline lies 48 below the top, and the line is 62 high.
        var baseline = top + (line.Size * Ascent);
        var first = _runs.Count;
        foreach (var piece in line.Pieces)
        {
            if (piece.Look.Sprite is { } sprite)
            {
                _sprites.Add(new(sprite, new(x, baseline - (piece.Look.Size * 0.85f), piece.Look.Size, piece.Look.Size), piece.Start));
            }

            foreach (var run in piece.Runs)
            {
                var placed = run with { Positions = Array.ConvertAll(run.Positions, p => new Vector2(p.X + x, p.Y + baseline)) };
                // Only runs of this line are joined; those before first belong to the lines above.
                if (_runs.Count > first && Join(_runs[^1], placed) is { } joined)
                {
                    _runs[^1] = joined;
                }
                else
                {
                    _runs.Add(placed);
                }
            }

            if (piece.Look.Link is { } link)
            {
                _links.Add((link, piece.Start, piece.Start + piece.Text.Length, new(x, top, piece.Width, line.Size * LineHeight)));
            }

            x += piece.Width;
        }

        // Each line overwrites it, so it ends as the right edge of the last line, blanks included.
        _end = x;
    }

    /// <summary>Words that look alike are drawn at once.</summary>
    private static GlyphRun? Join(GlyphRun a, GlyphRun b) =>
        a.Typeface == b.Typeface && a.Size == b.Size && a.Colour == b.Colour && a.Alpha == b.Alpha && a.Slanted == b.Slanted
            ? a with
            {
                Glyphs = [.. a.Glyphs, .. b.Glyphs], Positions = [.. a.Positions, .. b.Positions],
                Characters = [.. a.Characters, .. b.Characters],
            }
            : null;

    private sealed class Line
    {
        public List<TextPiece> Pieces { get; } = [];

        /// <summary>A wrapped line does not begin with a blank.</summary>
        public bool IsWrapped { get; init; }

        public float Size { get; set; }

        /// <summary>The width with the blanks at the end.</summary>
        public float Full { get; private set; }

        /// <summary>The width without the blanks at the end.</summary>
        public float Width { get; private set; }

        /// <summary>
        /// Goes through Add, so that the widths and the size are summed afresh for the new set of
        /// pieces.
        /// </summary>
        public static Line Of(List<TextPiece> pieces, bool isWrapped)
        {
            var line = new Line { IsWrapped = isWrapped };
            pieces.ForEach(line.Add);
            return line;
        }

        public void Add(TextPiece piece)
        {
            Pieces.Add(piece);
            Full += piece.Width;
            // A blank counts only once something follows it: after a word of 40, a blank of 10 and
            // a word of 30, Width has gone 40, 40, 80.
            Width = piece.Kind == PieceKind.Blank ? Width : Full;
            Size = Math.Max(Size, piece.Look.Size);
        }
    }
}
