namespace Libzarn.Types.Evidence;

using Libzarn.Types.Consensus;

/// <summary>Received evidence proves nothing.</summary>
public class InvalidEvidenceException(string message) : Exception(message);

/// <summary>A misbehaviour that was noticed and can be turned into evidence.</summary>
public abstract class EvidenceException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    public abstract long Height { get; }

    public EvidenceBase CreateEvidence(IEvidenceContext evidenceContext) => OnCreateEvidence(evidenceContext)
        ?? throw new InvalidOperationException($"{nameof(OnCreateEvidence)} must return a non-null instance of {nameof(EvidenceBase)}.");

    protected abstract EvidenceBase OnCreateEvidence(IEvidenceContext evidenceContext);
}

public class DuplicateVoteException(string message, Vote voteRef, Vote voteDup, Exception? innerException = null)
    : EvidenceException(message, innerException)
{
    public Vote VoteRef { get; } = voteRef;

    public Vote VoteDup { get; } = voteDup;

    public override long Height => VoteRef.Height;

    protected override EvidenceBase OnCreateEvidence(IEvidenceContext evidenceContext) => new DuplicateVoteEvidence(
        VoteRef,
        VoteDup,
        evidenceContext.ValidatorSet,
        DuplicateVoteEvidence.OrderDuplicateVotePair(VoteRef, VoteDup).VoteDup.Timestamp);
}
