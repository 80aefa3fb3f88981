/*
 * Ties a value to the blocks it holds for: a range with both ends included and a filter over it.
 * The shorter constructors chain down to the one that checks the bounds. VariableSubPolicy keeps
 * these spans in a list and takes Value from the first whose IsTargetIndex is true.
 */
namespace Velmora.Policy;

/// <summary>A value for a range of blocks, and if need be only for some of them.</summary>
public sealed class SpannedSubPolicy<T>
{
    public SpannedSubPolicy(T value)
        : this(0, value)
    {
    }

    public SpannedSubPolicy(long startIndex, T value)
        : this(startIndex, null, value)
    {
    }

    public SpannedSubPolicy(long startIndex, long? endIndex, T value)
        : this(startIndex, endIndex, null, value)
    {
    }

    public SpannedSubPolicy(long startIndex, long? endIndex, Predicate<long>? filter, T value)
    {
        if (startIndex < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(startIndex), startIndex, $"Start index must be non-negative: {startIndex}");
        }

        // A null end makes this comparison false, so an endless range passes. VariableSubPolicy
        // leans on the check: a new span that starts no later than the last one throws here.
        if (endIndex < startIndex)
        {
            throw new ArgumentOutOfRangeException(nameof(endIndex), endIndex, "Non-null end index must not be less than start index.");
        }

        StartIndex = startIndex;
        EndIndex = endIndex;
        Filter = filter ?? (_ => true);
        Value = value;
    }

    public long StartIndex { get; }

    /// <summary>The last block of the range; absent when it never ends.</summary>
    public long? EndIndex { get; }

    public Predicate<long> Filter { get; }

    public T Value { get; }

    public bool Indefinite => EndIndex is null;

    public bool IsTargetRange(long index) => index >= StartIndex && (EndIndex is not { } end || index <= end);

    public bool IsTargetIndex(long index) => IsTargetRange(index) && Filter(index);
}
