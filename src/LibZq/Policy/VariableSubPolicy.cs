namespace Velmora.Policy;

using System.Collections.Immutable;

/// <summary>A value of the network's policy that changes at certain blocks; outside of their ranges the default holds.</summary>
public abstract class VariableSubPolicy<T>(T defaultValue) : IVariableSubPolicy<T>
{
    public T DefaultValue => defaultValue;

    public ImmutableList<SpannedSubPolicy<T>> SpannedSubPolicies { get; private set; } = [];

    public Func<long, T> Getter => index =>
        SpannedSubPolicies.Find(policy => policy.IsTargetIndex(index)) is { } target ? target.Value : DefaultValue;

    public IVariableSubPolicy<T> Add(SpannedSubPolicy<T> spannedSubPolicy)
    {
        if (spannedSubPolicy is null)
        {
            throw new NullReferenceException("Both arguments variableSubPolicy and spannedSubPolicy must not be null.");
        }

        var longer = (VariableSubPolicy<T>)MemberwiseClone();
        longer.SpannedSubPolicies = Append(spannedSubPolicy);
        return longer;
    }

    public IVariableSubPolicy<T> AddRange(ImmutableList<SpannedSubPolicy<T>> spannedSubPolicies) =>
        spannedSubPolicies.Aggregate((IVariableSubPolicy<T>)this, (policy, spanned) => policy.Add(spanned));

    public bool IsTargetIndex(long index) => SpannedSubPolicies.Exists(policy => policy.IsTargetIndex(index));

    /// <summary>Ranges stand in order and never overlap: the last one ends where the new one begins.</summary>
    private ImmutableList<SpannedSubPolicy<T>> Append(SpannedSubPolicy<T> next)
    {
        var policies = SpannedSubPolicies;
        if (!policies.IsEmpty && policies[^1] is var last && (last.EndIndex is not { } end || end >= next.StartIndex))
        {
            policies = policies.SetItem(policies.Count - 1, new(last.StartIndex, next.StartIndex - 1, last.Filter, last.Value));
        }

        return policies.Add(next);
    }
}
