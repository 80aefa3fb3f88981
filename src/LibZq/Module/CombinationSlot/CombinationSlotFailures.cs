/*
 * Defines two exceptions for combination slots that carry the caller's message.
 */
namespace Velmora.Module.CombinationSlot;

public class CombinationSlotNotFoundException(string message) : Exception(message);

public class DuplicatedCombinationSlotIndexException(string message) : Exception(message);
