/*
 * Chooses the typefaces that a text is drawn with. Get looks for a family first among the font
 * files beside the program, then in the system, and keeps the result. Split walks a text and cuts
 * it wherever FaceFor has to change to a fallback for a character that the wanted face lacks.
 * ShapedText then shapes each part with the shared shaper from ShaperOf, which it locks meanwhile.
 */
namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

/// <summary>The program's fonts and those of the system, with another one for each character that the wanted one lacks.</summary>
internal static class Fonts
{
    private static readonly ConcurrentDictionary<(string, bool, bool), SKTypeface> Typefaces = new();
    private static readonly ConcurrentDictionary<(int Character, bool Bold, string Language), SKTypeface?> Fallbacks = new();
    private static readonly ConcurrentDictionary<SKTypeface, (SKShaper Shaper, SKFont Probe)> Tools = new();

    public static SKTypeface Get(string family, bool bold, bool italic) =>
        Typefaces.GetOrAdd((family, bold, italic), _ => FindShipped(family, bold) ?? FindInSystem(family, bold, italic));

    /// <summary>The program brings its own letters, so that it looks alike on every system.</summary>
    private static SKTypeface? FindShipped(string family, bool bold)
    {
        // Italic does not enter the name: "Noto Sans" in bold is NotoSans-Bold.ttf either way.
        // ShapedText marks the run when an italic look gets a face that is not italic.
        var name = family.Replace(" ", string.Empty, StringComparison.Ordinal) + (bold ? "-Bold.ttf" : "-Regular.ttf");
        var file = Path.Combine(AppContext.BaseDirectory, "Fonts", name);
        return File.Exists(file) ? SKTypeface.FromFile(file) : null;
    }

    private static SKTypeface FindInSystem(string family, bool bold, bool italic)
    {
        // Where the family is missing, the system may offer a font without a single letter. Then the nearest
        // family that it has is taken.
        var kind = family.Contains("Serif", StringComparison.Ordinal) ? "Serif" : "Sans";
        // The wanted family comes first, then names of its kind, then others; "Mono" is tested
        // before the kind, so "Sans Mono" comes last. Faces are opened one by one until one has an
        // "A".
        return SKFontManager.Default.FontFamilies
            .OrderBy(name => name.Contains("Mono", StringComparison.Ordinal) ? 2 : name.Contains(kind, StringComparison.Ordinal) ? 0 : 1)
            .Prepend(family)
            .Select(name => SKTypeface.FromFamilyName(name, StyleOf(bold, italic)))
            .FirstOrDefault(face => face is { GlyphCount: > 0 } && ToolsOf(face).Probe.ContainsGlyph('A')) ?? SKTypeface.Default;
    }

    public static SKShaper ShaperOf(SKTypeface typeface) => ToolsOf(typeface).Shaper;

    /// <summary>Cuts a text where the font has to change.</summary>
    public static IEnumerable<(string Text, SKTypeface Typeface)> Split(string text, SKTypeface wanted, bool bold)
    {
        var start = 0;
        var current = wanted;
        var at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            // Where the wanted face lacks Chinese, "Hi 你好" is cut at 3 into "Hi " and "你好": blanks
            // and marks stay with the face before them.
            var face = JoinsItsNeighbour(rune) ? current : FaceFor(rune, wanted, bold);
            if (face != current)
            {
                if (at > start)
                {
                    yield return (text[start..at], current);
                }

                start = at;
                current = face;
            }

            // Counts UTF-16 units, two for a surrogate pair, because ShapedText adds up the
            // lengths of the parts to find positions in the text.
            at += rune.Utf16SequenceLength;
        }

        if (at > start)
        {
            yield return (text[start..at], current);
        }
    }

    private static bool JoinsItsNeighbour(Rune rune) =>
        Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format;

    private static SKTypeface FaceFor(Rune rune, SKTypeface wanted, bool bold)
    {
        if (ToolsOf(wanted).Probe.ContainsGlyph(rune.Value))
        {
            return wanted;
        }

        // The language belongs to the key since it decides which family is preferred for the same
        // character. A search without result is kept as null too.
        var fallback = Fallbacks.GetOrAdd((rune.Value, bold, TextLanguage.Current), key =>
            SKFontManager.Default.MatchCharacter(
                FamilyOf(key.Character, key.Language), StyleOf(key.Bold, false), [key.Language], key.Character));
        if (fallback is null)
        {
            Debug.WarnOnce($"No font has the character U+{rune.Value:X4}.");
        }

        return fallback ?? wanted;
    }

    /// <summary>
    /// The switch binds tighter than the plus and picks only the ending. The exact Chinese names
    /// must precede the general ZH arm: zh-TW gives TC, zh-CN gives SC.
    /// </summary>
    private static string FamilyOf(int character, string language) =>
        character is >= 0x0E00 and <= 0x0E7F ? "Noto Sans Thai" : "Noto Sans CJK " + language.ToUpperInvariant() switch
        {
            ['J', 'A', ..] => "JP",
            "ZH-HANT" or "ZH-TW" or "ZH-HK" => "TC",
            ['Z', 'H', ..] => "SC",
            _ => "KR",
        };

    private static (SKShaper Shaper, SKFont Probe) ToolsOf(SKTypeface typeface) => Tools.GetOrAdd(typeface, face => (new(face), new(face)));

    private static SKFontStyle StyleOf(bool bold, bool italic) => new(
        bold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Medium,
        SKFontStyleWidth.Normal,
        italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
}
