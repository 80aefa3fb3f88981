namespace Velmora;

using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// The name of a record's kind with its numbers, written alike on every machine. An interpolated string becomes one by itself.
/// </summary>
[InterpolatedStringHandler]
public ref struct RecordKey(int literalLength, int formattedCount)
{
    private DefaultInterpolatedStringHandler _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public void AppendLiteral(string value) => _text.AppendLiteral(value);

    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);

    public string ToStringAndClear() => _text.ToStringAndClear();
}
