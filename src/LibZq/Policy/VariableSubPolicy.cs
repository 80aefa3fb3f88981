namespace Velmora.Policy;

using System.Collections.Immutable;

public abstract class VariableSubPolicy<T> : IVariableSubPolicy<T>
{
    protected VariableSubPolicy(T defaultValue)
        : this(defaultValue, [])
    {
    }

    protected VariableSubPolicy(VariableSubPolicy<T> variableSubPolicy, SpannedSubPolicy<T> spannedSubPolicy)
        : this(
            variableSubPolicy is null || spannedSubPolicy is null
                ? throw new NullReferenceException("Both arguments variableSubPolicy and spannedSubPolicy must not be null.")
                : variableSubPolicy.DefaultValue,
            Append(variableSubPolicy.SpannedSubPolicies, spannedSubPolicy))
    {
    }

    private VariableSubPolicy(T defaultValue, ImmutableList<SpannedSubPolicy<T>> spannedSubPolicies)
    {
        DefaultValue = defaultValue;
        SpannedSubPolicies = spannedSubPolicies;
        Getter = index => spannedSubPolicies.Find(policy => policy.IsTargetIndex(index)) is { } target ? target.Value : defaultValue;
    }

    public T DefaultValue { get; }

    public ImmutableList<SpannedSubPolicy<T>> SpannedSubPolicies { get; }

    public Func<long, T> Getter { get; }

    public abstract IVariableSubPolicy<T> Add(SpannedSubPolicy<T> spannedSubPolicy);

    public IVariableSubPolicy<T> AddRange(ImmutableList<SpannedSubPolicy<T>> spannedSubPolicies) =>
        spannedSubPolicies.Aggregate((IVariableSubPolicy<T>)this, (policy, spanned) => policy.Add(spanned));

    public bool IsTargetIndex(long index) => SpannedSubPolicies.Exists(policy => policy.IsTargetIndex(index));

    /// <summary>Ranges stand in order and never overlap: the last one ends where the new one begins.</summary>
    private static ImmutableList<SpannedSubPolicy<T>> Append(ImmutableList<SpannedSubPolicy<T>> policies, SpannedSubPolicy<T> next)
    {
        if (!policies.IsEmpty && policies[^1] is var last && (last.EndIndex is not { } end || end >= next.StartIndex))
        {
            policies = policies.SetItem(policies.Count - 1, new(last.StartIndex, next.StartIndex - 1, last.Filter, last.Value));
        }

        return policies.Add(next);
    }
}
