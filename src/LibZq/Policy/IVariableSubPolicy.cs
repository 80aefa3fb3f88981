namespace Velmora.Policy;

using System.Collections.Immutable;

/// <summary>A value that changes over the life of a chain.</summary>
public interface IVariableSubPolicy<T>
{
    T DefaultValue { get; }

    ImmutableList<SpannedSubPolicy<T>> SpannedSubPolicies { get; }

    /// <summary>Gives the value at a block.</summary>
    Func<long, T> Getter { get; }

    /// <summary>The same schedule with one more range at its end, which cuts the one before it short.</summary>
    IVariableSubPolicy<T> Add(SpannedSubPolicy<T> spannedSubPolicy);

    IVariableSubPolicy<T> AddRange(ImmutableList<SpannedSubPolicy<T>> spannedSubPolicies);

    bool IsTargetIndex(long index);
}
