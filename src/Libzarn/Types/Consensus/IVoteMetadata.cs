/*
 * Exposes a vote's fields for reading; VoteMetadata stores them and Vote forwards to it, with a
 * null power where none is recorded.
 */
namespace Libzarn.Types.Consensus;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;

public interface IVoteMetadata
{
    long Height { get; }

    int Round { get; }

    BlockHash BlockHash { get; }

    DateTimeOffset Timestamp { get; }

    PublicKey ValidatorPublicKey { get; }

    BigInteger? ValidatorPower { get; }

    VoteFlag Flag { get; }
}
