namespace Libzarn.Consensus;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>Names the block for which a validator has seen two thirds of the votes.</summary>
public sealed class Maj23Metadata : FlaggedMetadata
{
    public Maj23Metadata(
        long height, int round, BlockHash blockHash, DateTimeOffset timestamp, PublicKey validatorPublicKey, VoteFlag flag)
        : base(height, round, blockHash, timestamp, validatorPublicKey, flag)
    {
    }

    public Maj23Metadata(Dictionary encoded)
        : base(encoded)
    {
    }

    public Maj23 Sign(PrivateKey signer) => new(this, [.. signer.Sign(ToByteArray())]);
}

/// <summary>A validator's word that it holds a majority of two thirds.</summary>
public sealed class Maj23 : ConsensusMessage<Maj23Metadata>
{
    public Maj23(Maj23Metadata metadata, ImmutableArray<byte> signature)
        : base(metadata, signature)
    {
    }

    public Maj23(byte[] marshaled)
        : this(Decode(marshaled))
    {
    }

    public Maj23(Dictionary encoded)
        : this(new Maj23Metadata(encoded), ReadSignature(encoded))
    {
    }

    public VoteFlag Flag => Metadata.Flag;
}
