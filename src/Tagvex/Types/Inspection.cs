/*
 * Renders values as indented text through one recursive Write, which appends to a shared
 * StringBuilder. Whole passes a limit that is never reached, while Excerpt passes ExcerptLength
 * and cuts what runs over. The limit is only a signal to stop early, so the text may exceed it
 * before the cut.
 */
namespace Tagvex.Types;

using System.Text;

/// <summary>Writes values for people, in one pass.</summary>
public static class Inspection
{
    private const int ExcerptLength = 500;

    /// <summary>As much of <see cref="IValue.Inspect"/> as anybody reads: what strangers send may be long, and deep.</summary>
    public static string Excerpt(this IValue value)
    {
        var text = new StringBuilder();
        Write(text, value, 0, ExcerptLength);
        return text.Length <= ExcerptLength ? text.ToString() : $"{text.ToString(0, ExcerptLength)}…";
    }

    internal static string Whole(IValue value)
    {
        var text = new StringBuilder();
        Write(text, value, 0, int.MaxValue);
        return text.ToString();
    }

    private static void Write(StringBuilder text, IValue value, int depth, int limit)
    {
        switch (value)
        {
            // A list goes on several lines if it has more than one item or its single item is a
            // list or dictionary; an empty list or a single plain item stays on one line, as in
            // [true].
            case List { Count: > 1 } or List { Count: 1 } and [List or Dictionary]:
                WriteLines(text, '[', ((List)value).Select(item => (string.Empty, item)), ']', depth, limit);
                break;
            case List list:
                text.Append('[');
                list.ToList().ForEach(item => Write(text, item, depth, limit));
                text.Append(']');
                break;
            case Dictionary { Count: > 0 } dictionary:
                var entries = dictionary.Select(entry => ($"{entry.Key.Inspect()}: ", entry.Value));
                // Sorted by the printed key, which need not be KeyComparer order.
                WriteLines(text, '{', entries.OrderBy(entry => entry.Item1, StringComparer.Ordinal), '}', depth, limit);
                break;
            case Dictionary:
                text.Append("{}");
                break;
            // Each byte prints as four characters, so the first limit bytes already overfill the
            // excerpt.
            case Binary { ByteArray.Length: var length } binary when length > limit:
                text.Append(new Binary(binary.ByteArray[..limit]).Inspect());
                break;
            case Text { Value.Length: var length } words when length > limit:
                text.Append(new Text(words.Value[..limit]).Inspect());
                break;
            default:
                text.Append(value.Inspect());
                break;
        }
    }

    private static void WriteLines(
        StringBuilder text, char begin, IEnumerable<(string Name, IValue Value)> items, char end, int depth, int limit)
    {
        text.Append(begin).Append('\n');
        foreach (var (name, value) in items)
        {
            // Stops long and deep values alike, as indents count too: single-item lists nested in
            // each other reach 504 characters at the 21st indent. The missing closing bracket
            // falls beyond the cut.
            if (text.Length > limit)
            {
                return;
            }

            text.Append(' ', 2 * (depth + 1)).Append(name);
            Write(text, value, depth + 1, limit);
            text.Append(",\n");
        }

        text.Append(' ', 2 * depth).Append(end);
    }
}
