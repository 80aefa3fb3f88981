/*
 * Declares exception types that add no code of their own, so what sets them apart is the type a
 * handler names and the base it falls under. Each derives from InvalidOperationException, from
 * ArgumentOutOfRangeException or directly from Exception. The base cannot be told from the name,
 * and moving a type to another base changes which handlers catch it. Where the message has a
 * default a throw may leave it out; elsewhere the thrower must supply the text.
 */
namespace Velmora.Action;

// The refusals that carry nothing but a text. Players' clients recognise a refusal by its type.

public class ActionObsoletedException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

/// <summary>
/// The default text is a constant that the compiler copies into the calling code, so callers have
/// to be rebuilt when DefaultMessages.InvalidOperation changes.
/// </summary>
public class ActionPointExceededException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class ActionUnavailableException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class AgentStateNotContainsAvatarAddressException(string message) : Exception(message);

/// <summary>
/// Without a message the base receives null, and Message then gives the runtime's own sentence,
/// which contains the name of the type.
/// </summary>
public class AlreadyClaimedGiftsException(string? message = null) : Exception(message);

public class AlreadyContractedException(string message) : InvalidOperationException(message);

public class AlreadyReceivedException(string message) : InvalidOperationException(message);

public class AlreadyRecipeUnlockedException(string? message = null) : Exception(message);

public class AlreadyWorldUnlockedException(string? message = null) : Exception(message);

public class AppraiseBlockNotReachedException(string message) : Exception(message);

public class AvatarIndexAlreadyUsedException(string message) : InvalidOperationException(message);

/// <summary>
/// Comes directly from Exception, neither from ArgumentOutOfRangeException, as the name might
/// suggest, nor from InvalidOperationException like AvatarIndexAlreadyUsedException. Handlers for
/// those two let it through.
/// </summary>
public class AvatarIndexOutOfRangeException(string message) : Exception(message);

public class ClaimableGiftsNotAvailableException(string? message = null) : Exception(message);

public class DuplicateCostumeException(string message) : InvalidOperationException(message);

public class DuplicateEquipmentException(string message) : InvalidOperationException(message);

public class DuplicateMaterialException(string message) : InvalidOperationException(message);

public class DuplicateOrderIdException(string message) : InvalidOperationException(message);

public class EquipmentLevelExceededException(string message) : InvalidOperationException(message);

public class EquipmentSlotUnlockException(string? message = null) : Exception(message);

public class InvalidAddressException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class InvalidClaimException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class InvalidCurrencyException(string message) : InvalidOperationException(message);

public class InvalidElementalException(string? message = null) : Exception(message);

public class InvalidEquipmentException(string? message = null) : Exception(message);

/// <summary>
/// The null stands in the place of the parameter name. Given one string alone, the base would take
/// it for that name and not for the message.
/// </summary>
public class InvalidItemCountException(string message = DefaultMessages.OutOfRange) : ArgumentOutOfRangeException(null, message);

public class InvalidItemIdException(string message = DefaultMessages.OutOfRange) : ArgumentOutOfRangeException(null, message);

public class InvalidItemTypeException(string message) : InvalidOperationException(message);

public class InvalidLevelException(string message) : InvalidOperationException(message);

public class InvalidMaterialException(string message) : InvalidOperationException(message);

public class InvalidMonsterCollectionRoundException(string message) : InvalidOperationException(message);

public class InvalidNamePatternException(string message) : InvalidOperationException(message);

/// <summary>
/// Shares its base with the refusals for item count and item id, but has no default text.
/// </summary>
public class InvalidPriceException(string message) : ArgumentOutOfRangeException(null, message);

public class InvalidProductTypeException(string message) : InvalidOperationException(message);

/// <summary>
/// Unlike InvalidItemIdException this is no argument error to a handler, since it comes directly
/// from Exception.
/// </summary>
public class InvalidRecipeIdException(string? message = null) : Exception(message);

public class InvalidRepeatPlayException(string? message = null) : Exception(message);

public class InvalidShopItemException(string message) : InvalidOperationException(message);

public class InvalidStageException(string? message = null) : Exception(message);

public class InvalidTradableIdException(string message) : InvalidOperationException(message);

public class InvalidTradableItemException(string message) : InvalidOperationException(message);

public class InvalidTransferCurrencyException(string message) : InvalidOperationException(message);

public class InvalidWorldException(string? message = null) : Exception(message);

public class ItemDoesNotExistException(string message) : InvalidOperationException(message);

public class MemoLengthOverflowException(string message) : InvalidOperationException(message);

/// <summary>
/// Thrown by Requirements.PayActionPoint when the points fall short, as with 3 points for a cost of
/// 5. A handler for InvalidOperationException misses it, though it catches
/// NotEnoughMaterialException.
/// </summary>
public class NotEnoughActionPointException(string message) : Exception(message);

public class NotEnoughCombatPointException(string message) : InvalidOperationException(message);

public class NotEnoughHammerPointException(string message) : Exception(message);

/// <summary>
/// Requirements.Take throws it both when the bag holds too few and when the material sheet does not
/// know the id.
/// </summary>
public class NotEnoughMaterialException(string message) : InvalidOperationException(message);

public class NotEnoughMedalException(string message) : Exception(message);

/// <summary>
/// Among the refusals that begin with NotEnough, this one alone has a default text.
/// </summary>
public class NotEnoughRankException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);

public class NotEnoughStarException(string message) : Exception(message);

public class OrderIdDoesNotExistException(string message) : InvalidOperationException(message);

public class PetIsLockedException(string message) : Exception(message);

public class PlayCountIsZeroException(string message) : Exception(message);

public class UsageLimitExceedException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);
