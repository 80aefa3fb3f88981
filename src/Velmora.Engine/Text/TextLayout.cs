namespace Velmora.Engine;

using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

public sealed record TextSettings(string Text, TextLook Look, float Size)
{
    /// <summary>Where lines break; without it only at line feeds.</summary>
    public float? MaxWidth { get; init; }

    public Align Alignment { get; init; }

    public float CharacterSpacing { get; init; }

    public float WordSpacing { get; init; }

    public float LineSpacing { get; init; }

    public bool Markup { get; init; } = true;

    public bool Italic { get; init; }
}

/// <summary>Glyphs of one font, size and colour, each at its place.</summary>
public sealed record GlyphRun(SKTypeface Typeface, float Size, ushort[] Glyphs, Vector2[] Positions, int[] Characters, Colour? Colour, float Alpha, bool Slanted);

public sealed record InlineSprite(string Name, Rect Area, int Character);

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
    private readonly List<(string Link, Rect Area)> _links = [];

    public TextLayout(TextSettings settings)
    {
        Settings = settings;
        var lines = BreakLines(Shape(settings), settings.MaxWidth ?? float.PositiveInfinity);
        var width = lines.Count == 0 ? 0 : lines.Max(line => line.Width);
        var room = settings.MaxWidth is { } max && !float.IsPositiveInfinity(max) ? max : width;
        float top = 0;
        foreach (var line in lines)
        {
            var x = (room - line.Width) * ((int)settings.Alignment % 3 / 2f);
            Place(line, x, top + (line.Size * Ascent), top);
            top += (line.Size * LineHeight) + settings.LineSpacing;
        }

        LineCount = lines.Count;
        Size = new(width, Math.Max(0, top - settings.LineSpacing));
    }

    public TextSettings Settings { get; }

    public Vector2 Size { get; }

    public int LineCount { get; }

    public int CharacterCount { get; private set; }

    public IReadOnlyList<GlyphRun> Runs => _runs;

    public IReadOnlyList<InlineSprite> Sprites => _sprites;

    /// <summary>What the text reads like without its tags.</summary>
    public string PlainText { get; private set; } = string.Empty;

    public string? LinkAt(Vector2 point) => _links.FirstOrDefault(link => link.Area.Contains(point)).Link;

    /// <summary>The horizontal place before a character, for carets.</summary>
    public float CaretAt(int character)
    {
        var right = 0f;
        foreach (var run in _runs)
        {
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                if (run.Characters[i] >= character)
                {
                    return run.Positions[i].X;
                }
            }
        }

        right = _runs.Count == 0 ? 0 : Size.X;
        return right;
    }

    /// <summary>Splits the text into pieces that are never broken, each shaped on its own.</summary>
    private List<Piece> Shape(TextSettings settings)
    {
        List<Piece> pieces = [];
        var plain = new StringBuilder();
        foreach (var span in Markup.Parse(settings.Text, settings.Size, settings.Look.Bold, settings.Markup))
        {
            if (span.Sprite is not null)
            {
                pieces.Add(new(span, [], [], span.Size, plain.Length, PieceKind.Sprite));
                plain.Append('\uFFFC');
                continue;
            }

            foreach (var word in SplitWords(span.Text))
            {
                var start = plain.Length;
                plain.Append(word);
                if (word == "\n")
                {
                    pieces.Add(new(span, [], [], 0, start, PieceKind.LineFeed));
                    continue;
                }

                pieces.Add(ShapeWord(span, word, start, settings));
            }
        }

        PlainText = plain.ToString();
        CharacterCount = plain.Length;
        return pieces;
    }

    private static Piece ShapeWord(TextSpan span, string word, int start, TextSettings settings)
    {
        List<GlyphRun> runs = [];
        float x = 0;
        var italic = span.Italic || settings.Italic;
        var at = start;
        foreach (var (part, face) in Fonts.Split(word, Fonts.Get(settings.Look.Family, span.Bold, italic), span.Bold))
        {
            using var font = new SKFont(face, span.Size);
            var shaper = Fonts.ShaperOf(face);
            SKShaper.Result shaped;
            lock (shaper)
            {
                shaped = shaper.Shape(part, font);
            }

            var count = shaped.Codepoints.Length;
            var (glyphs, positions, characters) = (new ushort[count], new Vector2[count], new int[count]);
            for (var i = 0; i < count; i++)
            {
                glyphs[i] = (ushort)shaped.Codepoints[i];
                characters[i] = at + CharacterOf(part, (int)shaped.Clusters[i]);
                positions[i] = new(x + shaped.Points[i].X + (i * settings.CharacterSpacing), shaped.Points[i].Y);
            }

            runs.Add(new(face, span.Size, glyphs, positions, characters, span.Colour, span.Alpha, italic && !face.IsItalic));
            x += shaped.Width + (count * settings.CharacterSpacing);
            at += part.Length;
        }

        var blank = string.IsNullOrWhiteSpace(word);
        return new(span, runs, [], x + (blank ? settings.WordSpacing : 0), start, blank ? PieceKind.Blank : PieceKind.Word);
    }

    /// <summary>The shaper counts in bytes of UTF-8.</summary>
    private static int CharacterOf(string text, int utf8Offset)
    {
        var (bytes, characters) = (0, 0);
        foreach (var rune in text.EnumerateRunes())
        {
            if (bytes >= utf8Offset)
            {
                break;
            }

            bytes += rune.Utf8SequenceLength;
            characters += rune.Utf16SequenceLength;
        }

        return characters;
    }

    /// <summary>Words with blanks apart; scripts without blanks may break between any two characters.</summary>
    private static IEnumerable<string> SplitWords(string text)
    {
        var start = 0;
        var elements = StringInfo.ParseCombiningCharacters(text);
        for (var i = 0; i < elements.Length; i++)
        {
            var (at, next) = (elements[i], i + 1 < elements.Length ? elements[i + 1] : text.Length);
            var c = text[at];
            var breaksAround = c is ' ' or '\n' || IsFree(c);
            if (!breaksAround)
            {
                continue;
            }

            // A closing sign never begins a line.
            if (IsFree(c) && next < text.Length && IsClosing(text[next]))
            {
                next = i + 2 < elements.Length ? elements[i + 2] : text.Length;
                i++;
            }

            if (at > start)
            {
                yield return text[start..at];
            }

            yield return text[at..next];
            start = next;
        }

        if (start < text.Length)
        {
            yield return text[start..];
        }
    }

    private static bool IsFree(char c) => c is
        (>= '\u0E00' and <= '\u0E7F') or (>= '\u2E80' and <= '\u9FFF') or (>= '\uAC00' and <= '\uD7A3') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF');

    private static bool IsClosing(char c) => c is '、' or '。' or '，' or '．' or '！' or '？' or '）' or '」' or '』' or '：' or '；' or '.' or ',' or '!' or '?' or ')';

    private static List<Line> BreakLines(List<Piece> pieces, float maxWidth)
    {
        List<Line> lines = [];
        var line = new Line();
        var size = pieces.Count > 0 ? pieces[0].Span.Size : 0;
        foreach (var piece in pieces)
        {
            if (piece.Kind == PieceKind.LineFeed)
            {
                line.Size = Math.Max(line.Size, piece.Span.Size);
                lines.Add(line);
                line = new();
                size = piece.Span.Size;
                continue;
            }

            if (line.Pieces.Count > 0 && piece.Kind != PieceKind.Blank && line.Full + piece.Width > maxWidth + 0.01f)
            {
                lines.Add(line);
                line = new();
            }

            if (line.Pieces.Count == 0 && piece.Kind == PieceKind.Blank && lines.Count > 0)
            {
                continue; // a wrapped line does not begin with a blank
            }

            line.Add(piece);
            size = piece.Span.Size;
        }

        if (line.Pieces.Count > 0 || pieces.Count > 0)
        {
            line.Size = Math.Max(line.Size, line.Pieces.Count == 0 ? size : 0);
            lines.Add(line);
        }

        return lines;
    }

    private void Place(Line line, float x, float baseline, float top)
    {
        foreach (var piece in line.Pieces)
        {
            if (piece.Kind == PieceKind.Sprite)
            {
                _sprites.Add(new(piece.Span.Sprite!, new(x, baseline - (piece.Span.Size * 0.85f), piece.Span.Size, piece.Span.Size), piece.Start));
            }

            foreach (var run in piece.Runs)
            {
                _runs.Add(run with { Positions = Array.ConvertAll(run.Positions, p => new Vector2(p.X + x, p.Y + baseline)) });
            }

            if (piece.Span.Link is { } link)
            {
                _links.Add((link, new(x, top, piece.Width, line.Size * LineHeight)));
            }

            x += piece.Width;
        }
    }

    private enum PieceKind
    {
        Word,
        Blank,
        LineFeed,
        Sprite,
    }

    private sealed record Piece(TextSpan Span, List<GlyphRun> Runs, List<InlineSprite> Sprites, float Width, int Start, PieceKind Kind);

    private sealed class Line
    {
        public List<Piece> Pieces { get; } = [];

        public float Size { get; set; }

        /// <summary>With blanks at its end.</summary>
        public float Full { get; private set; }

        /// <summary>Without them.</summary>
        public float Width { get; private set; }

        public void Add(Piece piece)
        {
            Pieces.Add(piece);
            Full += piece.Width;
            Width = piece.Kind == PieceKind.Blank ? Width : Full;
            Size = Math.Max(Size, piece.Span.Size);
        }
    }
}
