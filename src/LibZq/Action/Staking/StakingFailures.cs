namespace Velmora.Action;

public class StakeExistingClaimableException(string? message = null, Exception? innerException = null) : Exception(message, innerException);

// Of the monster collection, which came before staking.

public class MonsterCollectionExistingClaimableException(string? message = null, Exception? innerException = null)
    : Exception(message, innerException);

public class MonsterCollectionExistingException(string? message = null, Exception? innerException = null) : Exception(
    message, innerException);

public class MonsterCollectionExpiredException(string message) : InvalidOperationException(message);

public class MonsterCollectionLevelException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);
