/*
 * Declares an abstract type for each kind of mail that IMail has an overload for. Each takes an
 * id, a block index and a required block index and hands them to the base constructor in that
 * order. None adds a member or overrides Read, so an instance can only come from a further derived
 * class that does.
 */
namespace Velmora.Model.Mail;

public abstract class CombinationMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class SellCancelMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class BuyerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class SellerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class ItemEnhanceMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class DailyRewardMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class MonsterCollectionMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class OrderExpirationMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class CancelOrderMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class OrderBuyerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class OrderSellerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class GrindingMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class MaterialCraftMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class ProductBuyerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class ProductSellerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class ProductCancelMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class UnloadFromMyGaragesRecipientMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class ClaimItemsMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class AdventureBossRaffleWinnerMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class CustomCraftMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class PatrolRewardMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);

public abstract class WorldBossRewardMail(Guid id, long blockIndex, long requiredBlockIndex) : Mail(id, blockIndex, requiredBlockIndex);
