namespace Libzarn.Types.Evidence;

using Libzarn.Types.Consensus;

/// <summary>What evidence is judged by: the validators at its height.</summary>
public interface IEvidenceContext
{
    ValidatorSet ValidatorSet { get; }
}

public sealed class EvidenceContext(ValidatorSet validatorSet) : IEvidenceContext
{
    public ValidatorSet ValidatorSet { get; } = validatorSet;
}
