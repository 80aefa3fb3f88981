namespace Velmora.Action;

// What a character is told when it wears or eats what it may not.

public class ConsumableSlotOutOfRangeException : Exception;

public class ConsumableSlotUnlockException(string message) : InvalidOperationException(message);

public class CostumeSlotUnlockException(string message) : InvalidOperationException(message);
