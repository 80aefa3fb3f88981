namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;

/// <summary>What a transaction asks for, and on which chain.</summary>
public interface ITxInvoice : IEquatable<ITxInvoice>
{
    IImmutableSet<Address> UpdatedAddresses { get; }

    DateTimeOffset Timestamp { get; }

    BlockHash? GenesisHash { get; }

    TxActionList Actions { get; }

    FungibleAssetValue? MaxGasPrice { get; }

    long? GasLimit { get; }
}

/// <summary>Who signs a transaction, and as which one of his.</summary>
public interface ITxSigningMetadata : IEquatable<ITxSigningMetadata>
{
    long Nonce { get; }

    Address Signer { get; }

    PublicKey PublicKey { get; }
}

public interface IUnsignedTx : ITxInvoice, ITxSigningMetadata, IEquatable<IUnsignedTx>;
