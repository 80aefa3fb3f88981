namespace Velmora.ValidatorDelegation;

using Velmora.Delegation;

/// <summary>A guild, or a validator's own operator, behind a validator.</summary>
public sealed class ValidatorDelegator(DelegatorMetadata metadata, ValidatorRepository repository)
    : Delegator<ValidatorRepository, ValidatorDelegatee, ValidatorDelegator>(metadata, repository), IEquatable<ValidatorDelegator>
{
    public bool Equals(ValidatorDelegator? other) => other is not null && Metadata.Equals(other.Metadata);

    public override bool Equals(object? obj) => Equals(obj as ValidatorDelegator);

    public override int GetHashCode() => (Address, AccountAddress).GetHashCode();
}
