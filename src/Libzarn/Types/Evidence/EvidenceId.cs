namespace Libzarn.Types.Evidence;

using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Libzarn.Common;
using Tagvex;
using Tagvex.Types;

/// <summary>The identity of a piece of evidence: the digest of its content.</summary>
[JsonConverter(typeof(EvidenceIdJsonConverter))]
public readonly struct EvidenceId : IEquatable<EvidenceId>, IComparable<EvidenceId>, IComparable, ITagvexable
{
    public const int Size = 32;

    public static readonly ImmutableArray<byte> DefaultByteArray = [.. new byte[Size]];

    private readonly ImmutableArray<byte> _bytes;

    public EvidenceId(ImmutableArray<byte> evidenceId) => _bytes = evidenceId.Length == Size
        ? evidenceId
        : throw new ArgumentOutOfRangeException(nameof(evidenceId), $"Given {nameof(evidenceId)} must be {Size} bytes.");

    public EvidenceId(byte[] evidenceId)
        : this(ImmutableArray.Create(evidenceId))
    {
    }

    public EvidenceId(IValue encoded)
        : this(ByteUtil.BytesOf(encoded))
    {
    }

    public ImmutableArray<byte> ByteArray => _bytes.IsDefault ? DefaultByteArray : _bytes;

    public IValue Encoded => new Binary(ByteArray);

    public static EvidenceId Parse(string hex)
    {
        var bytes = ByteUtil.ParseHexToImmutable(hex);
        return bytes.Length == Size
            ? new(bytes)
            : throw new ArgumentOutOfRangeException(nameof(hex), $"Expected {Size * 2} characters, but {hex.Length} characters given.");
    }

    public static bool TryParse(string hex, [NotNullWhen(true)] out EvidenceId? evidenceId)
    {
        try
        {
            evidenceId = Parse(hex);
            return true;
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            evidenceId = null;
            return false;
        }
    }

    public byte[] ToByteArray() => [.. ByteArray];

    public override string ToString() => ByteUtil.Hex(ByteArray);

    public bool Equals(EvidenceId other) => ByteArray.AsSpan().SequenceEqual(other.ByteArray.AsSpan());

    public override bool Equals(object? obj) => obj is EvidenceId other && Equals(other);

    public override int GetHashCode() => ByteUtil.CalculateHashCode(ByteArray.AsSpan());

    public int CompareTo(EvidenceId other) => ByteUtil.Compare(ByteArray, other.ByteArray);

    public int CompareTo(object? obj) => obj is EvidenceId other ? CompareTo(other) : 1;

    public static bool operator ==(EvidenceId left, EvidenceId right) => left.Equals(right);

    public static bool operator !=(EvidenceId left, EvidenceId right) => !left.Equals(right);
}

public sealed class EvidenceIdComparer : IComparer<EvidenceId>
{
    public static readonly EvidenceIdComparer Ascending = new(1);
    public static readonly EvidenceIdComparer Descending = new(-1);

    private readonly int _sign;

    private EvidenceIdComparer(int sign) => _sign = sign;

    public int Compare(EvidenceId x, EvidenceId y) => _sign > 0 ? x.CompareTo(y) : y.CompareTo(x);
}
