/*
 * Gives failed checks and lookups their own exception types, so that a handler can tell them apart
 * by type instead of by text. Constructors that take details only format them into the message; no
 * type here keeps them as properties, so a handler that needs the values must get them elsewhere.
 * Where an action type and addresses are given, they lead the message in square brackets. A
 * message left null makes the runtime supply its default text.
 */
namespace Velmora.Exceptions;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;

public class AlreadyFoughtAvatarException(string? message = null) : Exception(message);

public class InvalidActionFieldException : Exception
{
    public InvalidActionFieldException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Fields "a", "b", "id" and message "bad" give "[a][b] Invalid field(id): bad". The inner
    /// exception can carry the failed sheet lookup, as the event dungeon and event recipe checks
    /// do.
    /// </summary>
    public InvalidActionFieldException(
        string actionType, string addressesHex, string fieldName, string message, Exception? innerException = null)
        : base($"[{actionType}][{addressesHex}] Invalid field({fieldName}): {message}", innerException)
    {
    }
}

public class InvalidItemIdException : Exception
{
    public InvalidItemIdException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Takes no inner exception; the item id survives only inside the text.
    /// </summary>
    public InvalidItemIdException(string actionType, string addressesHex, int itemId)
        : base($"[{actionType}][{addressesHex}] Item ID {itemId} not found in any item sheet")
    {
    }
}

public class InvalidMaterialCountException : Exception
{
    public InvalidMaterialCountException(string message) : base(message)
    {
    }

    /// <summary>
    /// Required comes before owned, and both are int, so swapped arguments would still compile. The
    /// event recipe check also comes here when the total is above the required count, not just
    /// below it.
    /// </summary>
    public InvalidMaterialCountException(string actionType, string addressesHex, int required, int playerHas)
        : base($"[{actionType}][{addressesHex}] Aborted as the player has no enough material. " +
            $"It required {required}, But Player Has {playerHas}.")
    {
    }
}

public class ItemNotFoundException : Exception
{
    public ItemNotFoundException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// For items known by the hash of their content; the type of the second argument selects
    /// between this overload and the Guid one.
    /// </summary>
    public ItemNotFoundException(Address inventoryAddress, HashDigest<SHA256> fungibleId, Exception? innerException = null)
        : base($"Item not found: {inventoryAddress} {fungibleId}", innerException)
    {
    }

    /// <summary>
    /// For single items that have an id of their own.
    /// </summary>
    public ItemNotFoundException(Address inventoryAddress, Guid nonFungibleId, Exception? innerException = null)
        : base($"Item not found: {inventoryAddress} {nonFungibleId}", innerException)
    {
    }
}

public class MedalIdNotFoundException : Exception
{
    public MedalIdNotFoundException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Gives the same text as NotEnoughEventDungeonTicketsException for the same arguments, so only
    /// the exception type separates the two in a handler.
    /// </summary>
    public MedalIdNotFoundException(string actionType, string addressesHex, int requiredAmount, int currentAmount)
        : base($"[{actionType}][{addressesHex}] required({requiredAmount}), current({currentAmount})")
    {
    }
}

public class NotEnoughEventDungeonTicketsException : Exception
{
    public NotEnoughEventDungeonTicketsException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    public NotEnoughEventDungeonTicketsException(string actionType, string addressesHex, int requiredAmount, int currentAmount)
        : base($"[{actionType}][{addressesHex}] required({requiredAmount}), current({currentAmount})")
    {
    }
}

public class NotEnoughItemException : Exception
{
    public NotEnoughItemException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Names the inventory and the item as well as both counts, expected before actual.
    /// </summary>
    public NotEnoughItemException(
        Address inventoryAddress, HashDigest<SHA256> fungibleId, int expectedCount, int actualCount, Exception? innerException = null)
        : base($"Not enough item: {inventoryAddress} {fungibleId}, expected: {expectedCount}, actual: {actualCount}", innerException)
    {
    }
}

public class PetCostNotFoundException : Exception
{
    public PetCostNotFoundException(string message, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Three strings select this overload and add the prefix; a single string is used as the
    /// message unchanged.
    /// </summary>
    public PetCostNotFoundException(string actionType, string addressesHex, string message, Exception? innerException = null)
        : base($"[{actionType}][{addressesHex}] {message}", innerException)
    {
    }
}

public class StateNullException : Exception
{
    public StateNullException(string? message = null, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// The account comes first and the state's address second, joined by a dot. Both are of type
    /// Address, so the compiler will not notice a swap.
    /// </summary>
    public StateNullException(Address accountAddress, Address address, Exception? innerException = null)
        : base($"State is null or Null.Value: {accountAddress}.{address}", innerException)
    {
    }
}

public class UnsupportedStateException : Exception
{
    public UnsupportedStateException(string message) : base(message)
    {
    }

    /// <summary>
    /// Use this when the name of the state matters too: expected "x" 2 and actual "y" 1 read as
    /// "Expected: x(2), Actual: y(1)".
    /// </summary>
    public UnsupportedStateException(
        string expectedName, int expectedVersion, string actualName, int actualVersion, Exception? innerException = null)
        : base($"Unsupported state. Expected: {expectedName}({expectedVersion}), Actual: {actualName}({actualVersion}).", innerException)
    {
    }

    /// <summary>
    /// Compares versions alone, for states whose name is not in question.
    /// </summary>
    public UnsupportedStateException(int expectedVersion, int actualVersion, Exception? innerException = null)
        : base($"Unsupported state version. Expected: {expectedVersion}, Actual: {actualVersion}.", innerException)
    {
    }
}
