/*
 * Gives arena failures separate exception types, so that a caller can catch one cause without
 * reading the message. They derive straight from Exception, so catching one does not catch
 * another.
 */
namespace Velmora.Model.Arena;

public class RoundNotFoundException(string message) : Exception(message);

public class ArenaScoreAlreadyContainsException(string message) : Exception(message);

public class ArenaInformationAlreadyContainsException(string message) : Exception(message);

public class ArenaParticipantsNotFoundException(string message) : Exception(message);

public class ArenaAvatarStateNotFoundException(string message) : Exception(message);

public class ArenaScoreNotFoundException(string message) : Exception(message);

public class ArenaInformationNotFoundException(string message) : Exception(message);

public class AddressNotFoundInArenaParticipantsException(string message) : Exception(message);

/// <summary>
/// ArenaTickets.UseTicket throws it before taking anything, so the ticket count is unchanged.
/// </summary>
public class NotEnoughTicketException(string message) : Exception(message);

public class TicketPurchaseLimitExceedException(string message) : Exception(message);

public class ValidateScoreDifferenceException(string message) : Exception(message);

public class ThisArenaIsClosedException(string message) : Exception(message);

public class ExceedPlayCountException(string message) : Exception(message);

/// <summary>
/// ArenaTickets.BuyTicket throws it once the purchases reach the maximum, as with 5 bought of 5. It
/// is unrelated by type to TicketPurchaseLimitExceedException.
/// </summary>
public class ExceedTicketPurchaseLimitException(string message) : Exception(message);

public class ExceedTicketPurchaseLimitDuringIntervalException(string message) : Exception(message);

public class CoolDownBlockException(string message) : Exception(message);

public class InvalidSeasonException(string message) : Exception(message);
