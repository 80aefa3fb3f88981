/*
 * Tells callers of WorldInformation that a world could not be added or unlocked.
 */
namespace Velmora.Model;

public class FailedAddWorldException(string message) : Exception(message);

public class FailedToUnlockWorldException(string message) : Exception(message);
