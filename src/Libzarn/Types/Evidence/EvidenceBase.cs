namespace Libzarn.Types.Evidence;

using System.Collections.Frozen;
using System.Security.Cryptography;
using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>The proof, carried by a block, that a validator misbehaved.</summary>
public abstract class EvidenceBase : IEquatable<EvidenceBase>, IComparable<EvidenceBase>, IComparable, ITagvexable
{
    /// <summary>One digit more than all other times have.</summary>
    internal const string TimestampFormat = "yyyy-MM-ddTHH:mm:ss.fffffffZ";

    private static readonly Binary HeightKey = new("h"u8.ToArray());
    private static readonly Binary TargetAddressKey = new("ta"u8.ToArray());
    private static readonly Binary TimestampKey = new("t"u8.ToArray());

    /// <summary>The tags are written into blocks: they stay as they are, whatever becomes of the types.</summary>
    private static readonly FrozenDictionary<Type, string> TypeNames = new Dictionary<Type, string>
    {
        [typeof(DuplicateVoteEvidence)] = "Libzarn.Types.Evidence.DuplicateVoteEvidence, Libzarn.Types",
        [typeof(UnknownEvidence)] = "Libzarn.Types.Evidence.UnknownEvidence, Libzarn.Types",
    }.ToFrozenDictionary();

    private static readonly Codec Codec = new();

    private object? _id; // boxed, so that no thread ever sees half of it

    protected EvidenceBase(long height, Address targetAddress, DateTimeOffset timestamp)
    {
        if (height < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(height), $"Parameter {nameof(height)} must be greater than or equal to 0.");
        }

        Height = height;
        TargetAddress = targetAddress;
        Timestamp = timestamp;
    }

    protected EvidenceBase(IValue encoded)
    {
        var fields = DictionaryOf(encoded);
        Height = (Integer)fields[HeightKey];
        TargetAddress = new(fields[TargetAddressKey]);
        Timestamp = Common.Timestamp.Parse((Text)fields[TimestampKey], TimestampFormat);
    }

    public long Height { get; }

    public Address TargetAddress { get; }

    public DateTimeOffset Timestamp { get; }

    public EvidenceId Id => (EvidenceId)(_id ??= new EvidenceId(SHA256.HashData(Codec.Encode(Encoded))));

    public virtual IValue Encoded => OnEncoded(Dictionary.Empty
        .Add(HeightKey, Height)
        .Add(TargetAddressKey, TargetAddress.Encoded)
        .Add(TimestampKey, Common.Timestamp.ToText(Timestamp, TimestampFormat)));

    public static string GetTypeName(Type evidenceType) => TypeNames.TryGetValue(evidenceType, out var name)
        ? name
        : throw new ArgumentException(
            $"Given type {evidenceType} is not a subclass of {nameof(EvidenceBase)}.", nameof(evidenceType));

    public static string GetTypeName(EvidenceBase evidence) => GetTypeName(evidence.GetType());

    public static IValue Encode(EvidenceBase evidence) =>
        Dictionary.Empty.Add("type", GetTypeName(evidence)).Add("data", evidence.Encoded);

    /// <summary>Evidence of a kind that this version does not know is kept as it is.</summary>
    public static EvidenceBase Decode(IValue value)
    {
        var fields = (Dictionary)value;
        return (Text)fields["type"] == TypeNames[typeof(DuplicateVoteEvidence)]
            ? new DuplicateVoteEvidence(fields["data"])
            : new UnknownEvidence(fields["data"]);
    }

    public static EvidenceBase Deserialize(byte[] bytes) => Decode(Codec.Decode(bytes));

    public byte[] Serialize() => Codec.Encode(Encode(this));

    public void Verify(IEvidenceContext evidenceContext) => OnVerify(evidenceContext);

    public virtual bool Equals(EvidenceBase? other) => other is not null && Id == other.Id;

    public override bool Equals(object? obj) => Equals(obj as EvidenceBase);

    public override int GetHashCode() => unchecked(16337 + (31 * Id.GetHashCode()));

    public virtual int CompareTo(EvidenceBase? other) => other is null ? 1 : Id.CompareTo(other.Id);

    public virtual int CompareTo(object? obj) => CompareTo(obj as EvidenceBase);

    protected static Dictionary DictionaryOf(IValue encoded) =>
        encoded as Dictionary
            ?? throw new ArgumentException($"Given {nameof(encoded)} must be of type {nameof(Dictionary)}.", nameof(encoded));

    protected abstract Dictionary OnEncoded(Dictionary dictionary);

    protected abstract void OnVerify(IEvidenceContext evidenceContext);
}

public sealed class UnknownEvidence : EvidenceBase
{
    private readonly Dictionary _encoded;

    public UnknownEvidence(IValue encoded)
        : base(encoded) => _encoded = DictionaryOf(encoded);

    protected override Dictionary OnEncoded(Dictionary dictionary) => _encoded;

    protected override void OnVerify(IEvidenceContext evidenceContext)
    {
    }
}
