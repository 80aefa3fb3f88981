namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

/// <summary>The system's fonts, with another one for each character that the wanted one lacks.</summary>
internal static class Fonts
{
    private static readonly ConcurrentDictionary<(string, bool, bool), SKTypeface> Typefaces = new();
    private static readonly ConcurrentDictionary<(int Character, bool Bold), SKTypeface?> Fallbacks = new();
    private static readonly ConcurrentDictionary<SKTypeface, SKShaper> Shapers = new();
    private static readonly ConcurrentDictionary<SKTypeface, SKFont> Probes = new();

    public static SKTypeface Get(string family, bool bold, bool italic) =>
        Typefaces.GetOrAdd((family, bold, italic), _ => SKTypeface.FromFamilyName(family, StyleOf(bold, italic)) ?? SKTypeface.Default);

    public static SKShaper ShaperOf(SKTypeface typeface) => Shapers.GetOrAdd(typeface, face => new(face));

    /// <summary>Cuts a text where the font has to change.</summary>
    public static IEnumerable<(string Text, SKTypeface Typeface)> Split(string text, SKTypeface wanted, bool bold)
    {
        var (start, current, at) = (0, wanted, 0);
        foreach (var rune in text.EnumerateRunes())
        {
            var face = Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) is System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.Format
                ? current
                : FaceFor(rune, wanted, bold);
            if (face != current)
            {
                if (at > start)
                {
                    yield return (text[start..at], current);
                }

                (start, current) = (at, face);
            }

            at += rune.Utf16SequenceLength;
        }

        if (at > start)
        {
            yield return (text[start..at], current);
        }
    }

    private static SKTypeface FaceFor(Rune rune, SKTypeface wanted, bool bold)
    {
        if (Probes.GetOrAdd(wanted, face => new(face)).ContainsGlyph(rune.Value))
        {
            return wanted;
        }

        var fallback = Fallbacks.GetOrAdd((rune.Value, bold), key => SKFontManager.Default.MatchCharacter(
            "Noto Sans CJK KR", StyleOf(key.Bold, false), ["ko", "ja", "zh"], key.Character));
        if (fallback is null)
        {
            Debug.WarnOnce($"No font has the character U+{rune.Value:X4}.");
        }

        return fallback ?? wanted;
    }

    private static SKFontStyle StyleOf(bool bold, bool italic) => new(
        bold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Medium,
        SKFontStyleWidth.Normal,
        italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
}
