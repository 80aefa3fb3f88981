namespace Libzarn.Blockchain.Renderers.Debug;

/// <summary>Renderer calls came in a wrong order. The message shows the last calls and how they came about.</summary>
public class InvalidRenderException(string message, IReadOnlyList<RenderRecord> records) : Exception(message)
{
    private const int ShownLines = 10;

    public IReadOnlyList<RenderRecord> Records { get; } = records;

    public override string Message
    {
        get
        {
            if (Records is [])
            {
                return $"{base.Message}\n(0 records.)";
            }

            var last = Records[^1];
            var head = $"{base.Message}\n{last}";
            if (Records is [_])
            {
                return $"{head}\n{MakeCompact(last.StackTrace)}\n(1 record.)";
            }

            var previous = Records[^2];
            var common = CommonTail();
            return $"{head}\n{MakeCompact(last.StackTrace[..^common])}\n{previous}\n{MakeCompact(previous.StackTrace[..^common])}\n"
                + $"{string.Join('\n', Records.SkipLast(2).Reverse())}\n({Records.Count} records.)";
        }
    }

    private static string MakeCompact(string text)
    {
        var end = 0;
        for (var line = 0; line < ShownLines; line++)
        {
            end = end < text.Length ? text.IndexOf('\n', end + 1) : -1;
            if (end < 0)
            {
                return text;
            }
        }

        return text[..end];
    }

    /// <summary>How many last characters all stacks share, but for that of the first record.</summary>
    private int CommonTail()
    {
        var last = Records[^1].StackTrace;
        var shortest = Records.Min(record => record.StackTrace.Length);
        for (var i = 1; i <= shortest; i++)
        {
            if (Records.Skip(1).Any(record => record.StackTrace[^i] != last[^i]))
            {
                return i - 1;
            }
        }

        return 0;
    }
}
