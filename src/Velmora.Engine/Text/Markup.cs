/*
 * Turns a text with tags into a list of stretches, each with one look, from which ShapedText makes
 * its pieces. Parse goes through the characters and offers what stands between "<" and ">" to the
 * Reader; what TryTag refuses is added as ordinary letters. The Reader gathers letters and flushes
 * them as a stretch before the look changes. Escape puts an invisible character behind "<" so that
 * no tag is recognised, and Flush takes it out again.
 */
namespace Velmora.Engine;

using System.Globalization;
using System.Text;

/// <summary>How one stretch of text looks.</summary>
internal sealed record TextStretch(float Size, bool Bold, bool Italic)
{
    /// <summary>
    /// Null while no tag sets a colour.
    /// </summary>
    public Colour? Colour { get; init; }

    public float Alpha { get; init; } = 1;

    public string? Link { get; init; }

    /// <summary>A picture that stands in the place of a letter.</summary>
    public string? Sprite { get; init; }
}

/// <summary>Tags inside texts. An unknown tag is shown as it stands; one that is never closed runs to the end.</summary>
public static class Markup
{
    /// <summary>Keeps a stranger's words from being read as tags.</summary>
    private const char Guard = '\u200B';

    /// <summary>
    /// Makes the name of a player, a service or a folder harmless inside of a marked-up text. In the tables of texts, \n breaks the line.
    /// </summary>
    public static string Escape(string text) =>
        text.Replace("<", $"<{Guard}", StringComparison.Ordinal).Replace(@"\n", $@"\{Guard}n", StringComparison.Ordinal);

    internal static List<(string Text, TextStretch Look)> Parse(string text, TextStretch plain, bool markup)
    {
        if (!markup)
        {
            return [(text, plain)];
        }

        var reader = new Reader(plain);
        for (var i = 0; i < text.Length; i++)
        {
            // A "<" without a later ">" is a plain letter. When a tag is refused, only its "<" is
            // added here, and the loop goes on with the next character, so a real tag further on
            // is still found.
            if (text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && reader.TryTag(text[(i + 1)..end]))
            {
                i = end;
            }
            else
            {
                reader.Add(text[i]);
            }
        }

        return reader.Finish();
    }

    private sealed class Reader
    {
        private readonly TextStretch _plain;
        private readonly List<(string Text, TextStretch Look)> _stretches = [];
        /// <summary>
        /// Holds changes instead of finished looks, so that Close can drop one from the middle and
        /// build the look anew from the rest. _look equals _plain with these applied in order.
        /// </summary>
        private readonly List<(string Name, Func<TextStretch, TextStretch> Apply)> _open = [];
        private readonly StringBuilder _text = new();
        private TextStretch _look;

        public Reader(TextStretch plain) => _plain = _look = plain;

        public void Add(char c) => _text.Append(c);

        public List<(string Text, TextStretch Look)> Finish()
        {
            Flush();
            return _stretches;
        }

        public bool TryTag(string tag)
        {
            if (tag is [' ', ..])
            {
                return false; // a sum, not a tag
            }

            tag = tag.TrimEnd();
            var end = tag.AsSpan().IndexOfAny('=', ' ');
            var name = (end < 0 ? tag : tag[..end]).ToLowerInvariant();
            var value = end < 0 ? string.Empty : tag[(tag.IndexOf('=', StringComparison.Ordinal) + 1)..].Trim().Trim('"');
            // False leaves the tag visible, as for "size=big". A bare "#" colour is opened under
            // the name "color", so "</color>" ends it.
            return name switch
            {
                ['/', ..] => Close(name[1..]),
                ['#', ..] when Colour.TryParse(name, out var bare) => Open("color", look => look with { Colour = bare }),
                "color" when Colour.TryParse(value, out var colour) => Open(name, look => look with { Colour = colour }),
                "alpha" when value is ['#', _, _]
                    && byte.TryParse(value.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var alpha) =>
                    Open(name, look => look with { Alpha = alpha / 255f }),
                "size" when SizeOf(value) is { } size => Open(name, look => look with { Size = size }),
                "link" when value.Length > 0 => Open(name, look => look with { Link = value }),
                "b" => Open(name, look => look with { Bold = true }),
                "i" => Open(name, look => look with { Italic = true }),
                "br" => Put("\n", _look),
                "sprite" when value.Length > 0 => Put("\uFFFC", _look with { Sprite = value }),
                _ => false,
            };
        }

        private bool Open(string name, Func<TextStretch, TextStretch> apply)
        {
            // The letters gathered so far belong to the old look and must leave before it changes.
            Flush();
            _open.Add((name, apply));
            _look = apply(_look);
            return true;
        }

        /// <summary>Takes back the last tag of that name; those opened since then stay.</summary>
        private bool Close(string name)
        {
            // Other closing tags, such as "</br>", stay visible, while a known one that closes
            // nothing vanishes.
            if (name is not ("color" or "alpha" or "size" or "link" or "b" or "i"))
            {
                return false;
            }

            Flush();
            // In "<size=40><b>x</size>y" the size is removed and bold applied again to the plain
            // look, so "y" is bold at the plain size.
            if (_open.FindLastIndex(tag => tag.Name == name) is >= 0 and var last)
            {
                _open.RemoveAt(last);
                _look = _open.Aggregate(_plain, (look, tag) => tag.Apply(look));
            }

            return true;
        }

        /// <summary>
        /// Adds a stretch of its own without touching the open tags, so the look before a picture
        /// also holds after it.
        /// </summary>
        private bool Put(string text, TextStretch look)
        {
            Flush();
            _stretches.Add((text, look));
            return true;
        }

        private void Flush()
        {
            if (_text.Length > 0)
            {
                // Only the guard right behind a "<" is removed; the one that Escape puts into "\n"
                // stays in the text.
                _stretches.Add((_text.Replace($"<{Guard}", "<").ToString(), _look));
                _text.Clear();
            }
        }

        private float? SizeOf(string value)
        {
            // A share refers to the plain size, even inside another size tag: with 24, "50%" gives
            // 12. Null for anything that is no number makes TryTag refuse the tag.
            var share = value.EndsWith('%');
            return float.TryParse(share ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                ? share ? _plain.Size * number / 100 : number
                : null;
        }
    }
}
