/*
 * Gives each refusal around the adventure boss its own type, so that a handler can tell them apart
 * by type alone; thrown without a message, they carry the runtime's default text, which names the
 * exception type.
 */
namespace Velmora.Action.Exceptions.AdventureBoss;

public class AlreadyClaimedException(string? message = null) : Exception(message);

public class ClaimExpiredException(string? message = null) : Exception(message);

public class EmptyRewardException(string? message = null) : Exception(message);

public class InsufficientStakingException(string? message = null) : Exception(message);

public class InvalidAdventureBossSeasonException(string? message = null) : Exception(message);

public class InvalidBountyException(string? message = null) : Exception(message);

public class MaxInvestmentCountExceededException(string? message = null) : Exception(message);

public class PreviousBountyException(string? message = null) : Exception(message);

public class SeasonInProgressException(string? message = null) : Exception(message);
