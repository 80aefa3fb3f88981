namespace Velmora.Engine;

using System.Globalization;
using System.Text;

/// <summary>One stretch of text that looks alike.</summary>
internal readonly record struct TextSpan(string Text, Colour? Colour, float Alpha, float Size, bool Bold, bool Italic, string? Link, string? Sprite);

/// <summary>Tags inside texts. An unknown tag is shown as it stands; one that is never closed runs to the end.</summary>
public static class Markup
{
    /// <summary>Keeps a stranger's words from being read as tags.</summary>
    private const char Guard = '\u200B';

    /// <summary>Makes the name of a player or a service harmless inside of a marked-up text.</summary>
    public static string Escape(string text) => text.Replace("<", $"<{Guard}", StringComparison.Ordinal);

    internal static List<TextSpan> Parse(string text, float size, bool bold, bool markup)
    {
        var state = new State(null, 1, size, bold, false, null);
        if (!markup)
        {
            return [state.Span(text)];
        }

        List<TextSpan> spans = [];
        var open = new Stack<(string Name, State Before)>();
        var plain = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '<' || text.IndexOf('>', i) is not (> 0 and var end) || !Apply(text[(i + 1)..end]))
            {
                plain.Append(text[i]);
                continue;
            }

            i = end;
        }

        Flush();
        return spans;

        void Flush()
        {
            if (plain.Length > 0)
            {
                spans.Add(state.Span(plain.Replace($"<{Guard}", "<").ToString()));
                plain.Clear();
            }
        }

        bool Apply(string tag)
        {
            var (name, value) = tag.IndexOf('=', StringComparison.Ordinal) is > 0 and var equals
                ? (tag[..equals].Trim().ToLowerInvariant(), tag[(equals + 1)..].Trim().Trim('"'))
                : (tag.Trim().ToLowerInvariant(), string.Empty);
            if (name.StartsWith('/'))
            {
                return Close(name[1..]);
            }

            if (name.StartsWith('#') && Colour.TryParse(name, out var bare))
            {
                return Open("color", state with { Colour = bare });
            }

            switch (name)
            {
                case "color" or "colour" when Colour.TryParse(value, out var colour):
                    return Open("color", state with { Colour = colour });
                case "alpha" when value.Length == 3 && uint.TryParse(value.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var alpha):
                    return Open(name, state with { Alpha = alpha / 255f });
                case "size" when SizeOf(value, size) is { } wanted:
                    return Open(name, state with { Size = wanted });
                case "b":
                    return Open(name, state with { Bold = true });
                case "i":
                    return Open(name, state with { Italic = true });
                case "link" when value.Length > 0:
                    return Open(name, state with { Link = value });
                case "style" when TextStyles.TryGet(value, out var style):
                    return Open(name, state with
                    {
                        Colour = style.Colour ?? state.Colour,
                        Size = state.Size * (style.Scale ?? 1),
                        Bold = style.Bold ?? state.Bold,
                        Italic = style.Italic ?? state.Italic,
                    });
                case "br":
                    plain.Append('\n');
                    return true;
                default:
                    return tag.TrimStart().StartsWith("sprite", StringComparison.OrdinalIgnoreCase) && AddSprite(tag);
            }
        }

        bool Open(string name, State next)
        {
            Flush();
            open.Push((name, state));
            state = next;
            return true;
        }

        bool Close(string name)
        {
            name = name is "colour" ? "color" : name;
            if (name is not ("color" or "alpha" or "size" or "b" or "i" or "link" or "style"))
            {
                return false;
            }

            Flush();
            if (open.Any(tag => tag.Name == name))
            {
                while (open.TryPop(out var tag))
                {
                    state = tag.Before;
                    if (tag.Name == name)
                    {
                        break;
                    }
                }
            }

            return true;
        }

        bool AddSprite(string tag)
        {
            var value = tag[(tag.LastIndexOf('=') + 1)..].Trim().Trim('"');
            if (!tag.Contains('=', StringComparison.Ordinal) || value.Length == 0)
            {
                return false;
            }

            Flush();
            spans.Add(state.Span("\uFFFC") with { Sprite = value });
            return true;
        }
    }

    private static float? SizeOf(string value, float size)
    {
        var share = value.EndsWith('%');
        return float.TryParse(share ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? share ? size * number / 100 : number
            : null;
    }

    private sealed record State(Colour? Colour, float Alpha, float Size, bool Bold, bool Italic, string? Link)
    {
        public TextSpan Span(string text) => new(text, Colour, Alpha, Size, Bold, Italic, Link, null);
    }
}
