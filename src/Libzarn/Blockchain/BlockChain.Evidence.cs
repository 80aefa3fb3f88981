namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using Libzarn.Action.State;
using Libzarn.Types.Evidence;

/// <summary>Evidence waits as pending until a block carries it or it is too old.</summary>
public partial class BlockChain
{
    public IImmutableList<EvidenceBase> GetPendingEvidence() =>
        [.. Store.IteratePendingEvidenceIds().Order().Select(Store.GetPendingEvidence).OfType<EvidenceBase>()];

    public EvidenceBase GetPendingEvidence(EvidenceId evidenceId) => Store.GetPendingEvidence(evidenceId)
        ?? throw new KeyNotFoundException($"Pending evidence {evidenceId} is not found.");

    public EvidenceBase GetCommittedEvidence(EvidenceId evidenceId) => Store.GetCommittedEvidence(evidenceId)
        ?? throw new KeyNotFoundException($"Committed evidence {evidenceId} is not found.");

    public bool IsEvidencePending(EvidenceId evidenceId) => Store.ContainsPendingEvidence(evidenceId);

    public bool IsEvidenceCommitted(EvidenceId evidenceId) => Store.ContainsCommittedEvidence(evidenceId);

    public bool IsEvidenceExpired(EvidenceBase evidence) =>
        checked(evidence.Height + Policy.GetMaxEvidencePendingDuration(evidence.Height)) < Tip.Index;

    public void AddEvidence(EvidenceBase evidence)
    {
        if (IsEvidenceCommitted(evidence.Id))
        {
            throw new ArgumentException($"Evidence {evidence.Id} is already committed.", nameof(evidence));
        }

        if (IsEvidencePending(evidence.Id))
        {
            throw new ArgumentException($"Evidence {evidence.Id} is already pending.", nameof(evidence));
        }

        if (evidence.Height > Tip.Index)
        {
            throw new ArgumentException(
                $"Evidence {evidence.Id} is from the future: {evidence.Height} > {Tip.Index + 1}", nameof(evidence));
        }

        CheckNotExpired(evidence);
        VerifyEvidence(evidence);
        Store.PutPendingEvidence(evidence);
    }

    public void CommitEvidence(EvidenceBase evidence)
    {
        if (IsEvidenceCommitted(evidence.Id))
        {
            throw new ArgumentException($"Evidence {evidence.Id} is already committed.");
        }

        CheckNotExpired(evidence);
        Store.PutCommittedEvidence(evidence);
        DeletePendingEvidence(evidence.Id);
    }

    public bool DeletePendingEvidence(EvidenceId evidenceId)
    {
        if (!IsEvidencePending(evidenceId))
        {
            return false;
        }

        Store.DeletePendingEvidence(evidenceId);
        return true;
    }

    private void CheckNotExpired(EvidenceBase evidence)
    {
        if (IsEvidenceExpired(evidence))
        {
            throw new ArgumentException($"Evidence {evidence.Id} is expired");
        }
    }

    private void VerifyEvidence(EvidenceBase evidence)
    {
        if (evidence.Height < 0 || evidence.Height > Tip.Index)
        {
            throw new InvalidEvidenceException($"Evidence {evidence.Id} is of height {evidence.Height}, which the chain does not have.");
        }

        evidence.Verify(new EvidenceContext(GetWorldState(GetNextStateRootHash(evidence.Height)).GetValidatorSet()));
    }
}
