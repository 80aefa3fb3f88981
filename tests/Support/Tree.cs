namespace Velmora.Tests;

using System.Globalization;
using System.Numerics;
using System.Text;
using Tagvex.Types;

/// <summary>
/// A text notation for stored values, made to be written by hand in tests:
/// <c>[2 "10110000" 0x0a0b {"count": 3} true null]</c>. Commas are optional; <c>//</c> begins a comment.
/// </summary>
public static class Tree
{
    public static IValue Of(string text)
    {
        var reader = new Reader(text);
        var value = reader.Value();
        return reader.AtEnd ? value : throw reader.Unexpected();
    }

    /// <summary>The same notation, one element a line, so that a failing comparison shows where two trees part.</summary>
    public static string Show(IValue value)
    {
        var builder = new StringBuilder();
        Show(value, builder, 0);
        return builder.ToString();
    }

    private static void Show(IValue value, StringBuilder builder, int depth)
    {
        switch (value)
        {
            case Text text:
                builder.Append('"').Append(text.Value.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n")).Append('"');
                break;
            case Binary binary:
                builder.Append("0x").Append(binary.ToHex());
                break;
            case List list:
                Show('[', ']', list, (item, d) => Show(item, builder, d), builder, depth);
                break;
            case Dictionary dictionary:
                Show(
                    '{',
                    '}',
                    dictionary,
                    (pair, d) =>
                    {
                        Show(pair.Key, builder, d);
                        builder.Append(": ");
                        Show(pair.Value, builder, d);
                    },
                    builder,
                    depth);
                break;
            default:
                builder.Append(value.Inspect());
                break;
        }
    }

    private static void Show<T>(char open, char close, IEnumerable<T> items, Action<T, int> show, StringBuilder builder, int depth)
    {
        builder.Append(open);
        var any = false;
        foreach (var item in items)
        {
            any = true;
            builder.Append('\n').Append(' ', 2 * (depth + 1));
            show(item, depth + 1);
        }

        if (any)
        {
            builder.Append('\n').Append(' ', 2 * depth);
        }

        builder.Append(close);
    }

    private sealed class Reader(string text)
    {
        private int _at;

        public bool AtEnd => Peek() == '\0';

        public FormatException Unexpected() =>
            new($"Unexpected '{Peek()}' at {_at}, after: {text[Math.Max(0, _at - 40).._at]}");

        public IValue Value()
        {
            switch (Peek())
            {
                case '[':
                    var items = new List<IValue>();
                    for (_at++; !Take(']');)
                    {
                        items.Add(Value());
                    }

                    return new List(items);
                case '{':
                    var pairs = new List<KeyValuePair<IKey, IValue>>();
                    for (_at++; !Take('}');)
                    {
                        var key = (IKey)Value();
                        if (!Take(':'))
                        {
                            throw Unexpected();
                        }

                        pairs.Add(new(key, Value()));
                    }

                    return new Dictionary(pairs);
                case '"':
                    return Quoted();
                default:
                    return Word();
            }
        }

        private Text Quoted()
        {
            var builder = new StringBuilder();
            for (_at++; text[_at] != '"'; _at++)
            {
                builder.Append(text[_at] != '\\' ? text[_at] : text[++_at] == 'n' ? '\n' : text[_at]);
            }

            _at++;
            return new Text(builder.ToString());
        }

        private IValue Word()
        {
            var start = _at;
            while (_at < text.Length && (char.IsLetterOrDigit(text[_at]) || text[_at] == '-'))
            {
                _at++;
            }

            return text[start.._at] switch
            {
                "null" => Null.Value,
                "true" => new Tagvex.Types.Boolean(true),
                "false" => new Tagvex.Types.Boolean(false),
                "" => throw Unexpected(),
                var word when word.StartsWith("0x", StringComparison.Ordinal) => new Binary(Convert.FromHexString(word[2..])),
                var word => new Integer(BigInteger.Parse(word, CultureInfo.InvariantCulture)),
            };
        }

        private bool Take(char c)
        {
            if (Peek() != c)
            {
                return false;
            }

            _at++;
            return true;
        }

        private char Peek()
        {
            while (_at < text.Length)
            {
                if (char.IsWhiteSpace(text[_at]) || text[_at] == ',')
                {
                    _at++;
                }
                else if (text.AsSpan(_at).StartsWith("//"))
                {
                    _at = text.IndexOf('\n', _at) is >= 0 and var end ? end : text.Length;
                }
                else
                {
                    return text[_at];
                }
            }

            return '\0';
        }
    }
}
