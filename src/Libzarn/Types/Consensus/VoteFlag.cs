/*
 * Numbers the kinds of vote; VoteMetadata encodes these numbers, so changing one changes the
 * signed bytes.
 */
namespace Libzarn.Types.Consensus;

public enum VoteFlag
{
    Null = 0,
    PreVote = 1,
    PreCommit = 2,
    Unknown = 3,
}
