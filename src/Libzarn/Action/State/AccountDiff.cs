namespace Libzarn.Action.State;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Tagvex.Types;

/// <summary>The states that one account holds and another lacks or holds differently.</summary>
public class AccountDiff
{
    private const int MetadataKeyLength = 0;
    private const int ValidatorSetKeyLength = 3;

    private static readonly ImmutableDictionary<byte, byte> ReverseConversionTable =
        "0123456789abcdef".Select((digit, i) => KeyValuePair.Create((byte)digit, (byte)i)).ToImmutableDictionary();

    private AccountDiff(IImmutableDictionary<Address, (IValue? TargetValue, IValue SourceValue)> stateDiffs) =>
        StateDiffs = stateDiffs;

    public IImmutableDictionary<Address, (IValue? TargetValue, IValue SourceValue)> StateDiffs { get; }

    public static AccountDiff Create(IAccountState target, IAccountState source) => Create(target.Trie, source.Trie);

    public static AccountDiff Create(ITrie target, ITrie source)
    {
        var stateDiffs = ImmutableDictionary.CreateBuilder<Address, (IValue? TargetValue, IValue SourceValue)>();
        foreach ((var path, var targetValue, var sourceValue) in source.Diff(target))
        {
            switch (path.Length)
            {
                case KeyConverters.StateKeyLength:
                    stateDiffs[FromStateKey(path)] = (targetValue, sourceValue);
                    break;
                case MetadataKeyLength or ValidatorSetKeyLength or KeyConverters.TotalSupplyKeyLength
                    or KeyConverters.FungibleAssetKeyLength:
                    break;
                default:
                    throw new ArgumentException($"Encountered different values at an invalid location: {path}");
            }
        }

        return new AccountDiff(stateDiffs.ToImmutable());
    }

    internal static Address FromStateKey(KeyBytes key) => key.Length == KeyConverters.StateKeyLength
        ? ToAddress(key.ToByteArray())
        : throw new ArgumentException($"Given {nameof(key)} must be of length {KeyConverters.StateKeyLength}: {key.Length}");

    internal static Address ToAddress(byte[] bytes)
    {
        if (bytes.Length != KeyConverters.StateKeyLength)
        {
            throw new ArgumentException($"Given {nameof(bytes)} must be of length {KeyConverters.StateKeyLength}: {bytes.Length}");
        }

        return new Address(bytes.Chunk(2)
            .Select(digits => (byte)((ReverseConversionTable[digits[0]] << 4) + ReverseConversionTable[digits[1]]))
            .ToArray());
    }
}
