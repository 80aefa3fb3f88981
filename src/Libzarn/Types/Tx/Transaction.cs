namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>Signed actions of one account.</summary>
public sealed class Transaction : ITransaction, IEquatable<Transaction>
{
    private static readonly Codec Codec = new();

    private readonly UnsignedTx _unsignedTx;
    private readonly byte[] _signature;
    private object? _id; // boxed, so that no thread ever sees half of it

    /// <summary>Refuses a signature that does not belong to the content.</summary>
    public Transaction(IUnsignedTx unsignedTx, ImmutableArray<byte> signature)
        : this(unsignedTx as UnsignedTx ?? new UnsignedTx(unsignedTx), signature)
    {
        if (!_unsignedTx.VerifySignature(_signature))
        {
            throw new InvalidTxSignatureException("The given signature is not valid.", Id);
        }
    }

    public Transaction(IUnsignedTx unsignedTx, PrivateKey privateKey)
    {
        _unsignedTx = unsignedTx as UnsignedTx ?? new UnsignedTx(unsignedTx);
        _signature = _unsignedTx.CreateSignature(privateKey);
    }

    internal Transaction(UnsignedTx unsignedTx, ImmutableArray<byte> alreadyVerifiedSignature)
    {
        _unsignedTx = unsignedTx;
        _signature = alreadyVerifiedSignature.IsDefaultOrEmpty ? [] : [.. alreadyVerifiedSignature];
    }

    public TxId Id => (TxId)(_id ??= new TxId(SHA256.HashData(Serialize())));

    public byte[] Signature => [.. _signature];

    public IImmutableSet<Address> UpdatedAddresses => _unsignedTx.UpdatedAddresses;

    public DateTimeOffset Timestamp => _unsignedTx.Timestamp;

    public BlockHash? GenesisHash => _unsignedTx.GenesisHash;

    public TxActionList Actions => _unsignedTx.Actions;

    public FungibleAssetValue? MaxGasPrice => _unsignedTx.MaxGasPrice;

    public long? GasLimit => _unsignedTx.GasLimit;

    public long Nonce => _unsignedTx.Nonce;

    public Address Signer => _unsignedTx.Signer;

    public PublicKey PublicKey => _unsignedTx.PublicKey;

    public static Transaction Create(
        long nonce,
        PrivateKey privateKey,
        BlockHash? genesisHash,
        IEnumerable<IValue> actions,
        FungibleAssetValue? maxGasPrice = null,
        long? gasLimit = null,
        DateTimeOffset? timestamp = null)
    {
        ArgumentNullException.ThrowIfNull(privateKey);
        var invoice = new TxInvoice(genesisHash, timestamp, actions as TxActionList ?? new TxActionList(actions), maxGasPrice, gasLimit);
        return new(new UnsignedTx(invoice, new TxSigningMetadata(privateKey.PublicKey, nonce)), privateKey);
    }

    public static Transaction Deserialize(byte[] bytes) => Codec.Decode(bytes) switch
    {
        Dictionary dictionary => TxMarshaler.UnmarshalTransaction(dictionary),
        var value => throw new DecodingException($"Expected {typeof(Dictionary).FullName} but {value.GetType().FullName}"),
    };

    public byte[] Serialize() => Codec.Encode(TxMarshaler.MarshalTransaction(this));

    public bool Equals(Transaction? other) => other is not null && Id.Equals(other.Id);

    public bool Equals(ITxInvoice? other) => _unsignedTx.Equals(other);

    public bool Equals(ITxSigningMetadata? other) => _unsignedTx.Equals(other);

    public bool Equals(IUnsignedTx? other) => _unsignedTx.Equals(other);

    public override bool Equals(object? obj) => Equals(obj as Transaction);

    public override int GetHashCode() => Id.GetHashCode();
}
