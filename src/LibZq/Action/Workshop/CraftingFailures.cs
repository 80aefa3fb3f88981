/*
 * Exceptions that stop crafting, slot and summon actions. Three of them derive from
 * InvalidOperationException, so a handler of that base type catches these as well, while the
 * others need a handler of their own or of a wider type.
 */
namespace Velmora.Action;

using Velmora.Model.State;

public class CombinationSlotResultNullException(string message) : Exception(message);

/// <summary>The slot is still at work, or was never opened.</summary>
public class CombinationSlotUnlockException : InvalidOperationException
{
    public CombinationSlotUnlockException(string message) : base(message)
    {
    }

    /// <summary>
    /// Sets the addresses directly before the text, so they must bring their own separator.
    /// </summary>
    public CombinationSlotUnlockException(string addressesHex, CombinationSlotState slot, int slotIndex)
        : base($"{addressesHex}Aborted as the slot state is invalid: {slot} @ {slotIndex}")
    {
    }
}

public class DuplicatedCraftSlotIndexException(string message) : Exception(message);

public class InvalidSlotIndexException(string message) : InvalidOperationException(message);

public class InvalidSummonCountException(string message = DefaultMessages.InvalidArgument) : ArgumentException(message);

public class SlotAlreadyUnlockedException(string message) : InvalidOperationException(message);
