namespace Velmora.Engine;

using System.Numerics;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

internal enum PieceKind
{
    Word,
    Blank,
    LineFeed,
    Sprite,
}

/// <summary>A stretch that is never broken, with its glyphs from 0 on.</summary>
internal sealed record TextPiece(PieceKind Kind, string Text, int Start, TextStretch Look, IReadOnlyList<GlyphRun> Runs, float Width)
{
    /// <summary>Whether the piece begins in the middle of a word, where only the look changes.</summary>
    public bool Continues { get; init; }
}

/// <summary>A text cut into pieces, each with its glyphs: all of a layout that does not depend on its width.</summary>
internal sealed class ShapedText
{
    private readonly TextSettings _settings;
    private readonly HashSet<int> _wordBreaks;

    public ShapedText(TextSettings settings)
    {
        _settings = settings;
        var look = new TextStretch(settings.Size, settings.Look.Bold || settings.Bold, settings.Italic);
        var stretches = Markup.Parse(settings.Text.ReplaceLineEndings("\n"), look, settings.Markup);
        PlainText = string.Concat(stretches.Select(stretch => stretch.Text));
        _wordBreaks = PlainText.Any(HasNoBlanks) ? WordBreaks.In(PlainText) : [];
        var start = 0;
        foreach (var (text, stretch) in stretches)
        {
            for (var end = start + text.Length; start < end;)
            {
                var next = Enumerable.Range(start + 1, end - start - 1).FirstOrDefault(MayBreak, end);
                Pieces.Add(Shape(PlainText[start..next], start, stretch) with { Continues = start > 0 && !MayBreak(start) });
                start = next;
            }
        }
    }

    public List<TextPiece> Pieces { get; } = [];

    public string PlainText { get; }

    /// <summary>
    /// Two pieces, the first no wider than allowed but with at least one letter; the second begins with no sign,
    /// unless the first ends with one.
    /// </summary>
    public (TextPiece Head, TextPiece Tail)? Split(TextPiece piece, float width)
    {
        var cut = 0;
        foreach (var run in piece.Runs)
        {
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                var character = run.Characters[i] - piece.Start;
                if (character > cut
                    && (cut == 0
                        || (run.Positions[i].X <= width
                            && (char.IsLetterOrDigit(piece.Text[character]) || !char.IsLetterOrDigit(piece.Text[character - 1])))))
                {
                    cut = character; // the letters before this one fit
                }
            }
        }

        return cut <= 0
            ? null
            : (Shape(piece.Text[..cut], piece.Start, piece.Look), Shape(piece.Text[cut..], piece.Start + cut, piece.Look));
    }

    /// <summary>What stands for a piece, or for the rest of it.</summary>
    public TextPiece DotsFor(TextPiece piece) => Shape("…", piece.Start, piece.Look with { Sprite = null });

    private TextPiece Shape(string word, int start, TextStretch look)
    {
        if (look.Sprite is not null)
        {
            return new(PieceKind.Sprite, word, start, look, [], look.Size);
        }

        if (word == "\n")
        {
            return new(PieceKind.LineFeed, word, start, look, [], 0);
        }

        List<GlyphRun> runs = [];
        var x = 0f;
        var at = start;
        foreach (var (part, face) in Fonts.Split(word, Fonts.Get(_settings.Look.Family, look.Bold, look.Italic), look.Bold))
        {
            using var font = new SKFont(face, look.Size);
            var shaper = Fonts.ShaperOf(face);
            SKShaper.Result shaped;
            lock (shaper)
            {
                shaped = shaper.Shape(part, font);
            }

            var count = shaped.Codepoints.Length;
            var glyphs = new ushort[count];
            var positions = new Vector2[count];
            var characters = new int[count];
            for (var i = 0; i < count; i++)
            {
                glyphs[i] = (ushort)shaped.Codepoints[i];
                characters[i] = at + CharacterOf(part, (int)shaped.Clusters[i]);
                positions[i] = new(x + shaped.Points[i].X + (i * _settings.CharacterSpacing), shaped.Points[i].Y);
            }

            var colour = look.Colour?.Darken(_settings.Look.MostLight);
            runs.Add(new(face, look.Size, glyphs, positions, characters, colour, look.Alpha, look.Italic && !face.IsItalic));
            x += shaped.Width + (count * _settings.CharacterSpacing);
            at += part.Length;
        }

        var blank = string.IsNullOrWhiteSpace(word);
        return new(blank ? PieceKind.Blank : PieceKind.Word, word, start, look, runs, x + (blank ? _settings.WordSpacing : 0));
    }

    /// <summary>The shaper counts in bytes of UTF-8.</summary>
    private static int CharacterOf(string text, int utf8Offset)
    {
        var bytes = 0;
        var characters = 0;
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

    private bool MayBreak(int at)
    {
        var before = PlainText[at - 1];
        var after = PlainText[at];
        return before is '\n' || after is '\n' || (!Clings(after is ' ' ? at + 1 : at)
            && (before is ' ' || after is ' ' || ((HasNoBlanks(before) || HasNoBlanks(after)) && _wordBreaks.Contains(at))));
    }

    /// <summary>
    /// What is counted clings to its number, a number to its "×", and the Thai sign for "once more" to its word, even behind a blank.
    /// </summary>
    private bool Clings(int at) => at < PlainText.Length
        && (PlainText[at] == 'ๆ' || PlainText[at - 1] == '第' || PlainText.AsSpan(0, at).EndsWith("× ")
            || (char.IsAsciiDigit(PlainText[at - 1]) && HasNoBlanks(PlainText[at])));

    /// <summary>Thai, Chinese and Japanese; Korean has blanks.</summary>
    private static bool HasNoBlanks(char c) => c is
        (>= '\u0E00' and <= '\u0E7F') or (>= '\u2E80' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF');
}
