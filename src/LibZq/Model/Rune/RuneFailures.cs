/*
 * Defines the failures raised around runes and their slots. Most carry just a message, so a
 * handler tells them apart by class. ForbiddenRuneTypeEquippedException also holds the refused and
 * the worn rune types, and exposes them by name through Members, from which one of its
 * constructors can build it again.
 */
namespace Velmora.Model.Rune;

using Velmora.Action;
using Velmora.Model.EnumType;

public class RuneNotFoundException(string message) : Exception(message);

public class RuneCostNotFoundException(string message) : Exception(message);

public class RuneCostDataNotFoundException(string message) : Exception(message);

public class TryCountIsZeroException(string message) : Exception(message);

public class RuneListNotFoundException(string message) : Exception(message);

public class RuneStateNotFoundException(string message) : Exception(message);

public class SlotNotFoundException(string message) : Exception(message);

public class SlotIsLockedException(string message) : Exception(message);

public class SlotIsAlreadyUnlockedException(string message) : Exception(message);

public class SlotRuneTypeException(string message) : Exception(message);

public class MismatchRuneSlotTypeException(string message) : Exception(message);

public class IsEquippableRuneException(string message) : Exception(message);

public class IsUsableSlotException(string message) : Exception(message);

public class RuneInfosIsEmptyException(string message) : Exception(message);

public class DuplicatedRuneSlotIndexException(string message) : Exception(message);

public class DuplicatedRuneIdException(string message) : Exception(message);

public class ForbiddenRuneEquippedException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>A floor of the tower refuses runes of some types, and the character wears them.</summary>
public class ForbiddenRuneTypeEquippedException : Exception, IFailureMembers
{
    public ForbiddenRuneTypeEquippedException()
    {
    }

    public ForbiddenRuneTypeEquippedException(string message, Exception? inner = null) : base(message, inner)
    {
    }

    /// <summary>
    /// The types are copied into lists of their own, so later changes to the caller's collections
    /// do not show here. Null becomes an empty list.
    /// </summary>
    public ForbiddenRuneTypeEquippedException(
        string message,
        IEnumerable<RuneType>? forbiddenRuneTypes,
        IEnumerable<RuneType>? equippedRuneTypes) : base(message)
    {
        ForbiddenRuneTypes = [.. forbiddenRuneTypes ?? []];
        EquippedRuneTypes = [.. equippedRuneTypes ?? []];
    }

    /// <summary>
    /// Both sequences are run through twice, once for the message and once for the copy, so they
    /// must give the same items each time.
    /// </summary>
    public ForbiddenRuneTypeEquippedException(IEnumerable<RuneType>? forbiddenRuneTypes, IEnumerable<RuneType>? equippedRuneTypes)
        : this(
            "Forbidden rune type(s) equipped for this floor. " +
            $"Forbidden types: {string.Join(", ", forbiddenRuneTypes ?? [])}, " +
            $"Equipped forbidden types: {string.Join(", ", equippedRuneTypes ?? [])}",
            forbiddenRuneTypes,
            equippedRuneTypes)
    {
    }

    /// <summary>
    /// Rebuilds the failure from named values. The names must be those that Members gives, and a
    /// null message becomes an empty text.
    /// </summary>
    public ForbiddenRuneTypeEquippedException(IReadOnlyDictionary<string, object?> members)
        : this(
            members.MessageOf() ?? string.Empty,
            members.Get<IEnumerable<RuneType>>(nameof(ForbiddenRuneTypes)),
            members.Get<IEnumerable<RuneType>>(nameof(EquippedRuneTypes)))
    {
    }

    public IEnumerable<KeyValuePair<string, object?>> Members =>
        [new(nameof(ForbiddenRuneTypes), ForbiddenRuneTypes), new(nameof(EquippedRuneTypes), EquippedRuneTypes)];

    /// <summary>
    /// The empty default keeps the list from being null when a constructor without types was used.
    /// </summary>
    public IReadOnlyList<RuneType> ForbiddenRuneTypes { get; } = [];

    public IReadOnlyList<RuneType> EquippedRuneTypes { get; } = [];
}
