/*
 * Defines arena and ranking failures, of which the first two are caught by a handler for
 * InvalidOperationException, while the two of the weekly arena derive straight from Exception.
 */
namespace Velmora.Action;

using Libzarn.Crypto;

public class ArenaNotEndedException(string message) : InvalidOperationException(message);

/// <summary>No place of the ranking is free.</summary>
public class RankingExceededException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class WeeklyArenaStateAlreadyEndedException(string message = WeeklyArenaStateAlreadyEndedException.BaseMessage) : Exception(message)
{
    public const string BaseMessage = "Aborted as the weekly arena state already ended.";
}

public class WeeklyArenaStateNotContainsAvatarAddressException(string message) : Exception(message)
{
    /// <summary>
    /// Joins the prefix to the text with no space between, so a caller must end a non-empty prefix
    /// with its own.
    /// </summary>
    public WeeklyArenaStateNotContainsAvatarAddressException(string addressesHex, Address avatarAddress)
        : this($"{addressesHex}Aborted as the weekly arena state not contains {avatarAddress.ToHex()}.")
    {
    }
}
