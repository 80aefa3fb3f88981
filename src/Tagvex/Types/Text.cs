namespace Tagvex.Types;

using System.Text;
using Tagvex.Misc;

public readonly struct Text(string value) : IKey, IEquatable<Text>, IEquatable<string>, IComparable<Text>, IComparable
{
    private readonly string _value = value ?? throw new ArgumentNullException(nameof(value));

    public string Value => _value ?? string.Empty;

    public int Utf8Length => Encoding.UTF8.GetByteCount(Value);

    public override bool Equals(object? obj) => obj switch
    {
        Text other => Equals(other),
        string other => Equals(other),
        _ => false,
    };

    public override int GetHashCode() => Value.GetHashCode(StringComparison.Ordinal);

    public override string ToString() => $"Tagvex.Types.Text {Inspect()}";

    public ValueKind Kind => ValueKind.Text;

    public long EncodingLength
    {
        get
        {
            var length = Utf8Length;
            return 2L + CommonVariables.Digits(length) + length;
        }
    }

    public string Inspect() => $"\"{Value
        .Replace("\\", "\\\\", StringComparison.Ordinal)
        .Replace("\n", "\\n", StringComparison.Ordinal)
        .Replace("\"", "\\\"", StringComparison.Ordinal)}\"";

    public bool Equals(IValue? other) => other is Text text && Equals(text);

    public bool Equals(Text other) => string.Equals(Value, other.Value, StringComparison.Ordinal);

    public bool Equals(string? other) => Equals(new Text(other!));

    public int CompareTo(Text other) => KeyComparer.Compare(this, other);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        Text other => CompareTo(other),
        _ => throw new ArgumentException("Object must be of type Text", nameof(obj)),
    };

    public static implicit operator Text(string value) => new(value);

    public static implicit operator string(Text text) => text.Value;

    public static bool operator ==(Text left, Text right) => left.Equals(right);

    public static bool operator !=(Text left, Text right) => !left.Equals(right);

    public static bool operator ==(Text left, string right) => left.Equals(right);

    public static bool operator !=(Text left, string right) => !left.Equals(right);

    public static bool operator ==(string left, Text right) => right.Equals(left);

    public static bool operator !=(string left, Text right) => !right.Equals(left);
}
