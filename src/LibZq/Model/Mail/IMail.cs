/*
 * Lets a reader handle each kind of mail without casts. A mail's own Read calls mail.Read(this),
 * and the compiler picks the overload here by the class in which that call stands. A new kind
 * therefore needs an overload here, and each implementing reader must then supply it.
 */
namespace Velmora.Model.Mail;

/// <summary>Reads a mail as the kind it is.</summary>
public interface IMail
{
    void Read(CombinationMail mail);

    void Read(SellCancelMail mail);

    void Read(BuyerMail mail);

    void Read(SellerMail mail);

    void Read(ItemEnhanceMail mail);

    void Read(DailyRewardMail mail);

    void Read(MonsterCollectionMail mail);

    void Read(OrderExpirationMail mail);

    void Read(CancelOrderMail mail);

    void Read(OrderBuyerMail mail);

    void Read(OrderSellerMail mail);

    void Read(GrindingMail mail);

    void Read(MaterialCraftMail mail);

    void Read(ProductBuyerMail mail);

    void Read(ProductSellerMail mail);

    void Read(ProductCancelMail mail);

    void Read(UnloadFromMyGaragesRecipientMail mail);

    void Read(ClaimItemsMail mail);

    void Read(AdventureBossRaffleWinnerMail mail);

    void Read(CustomCraftMail mail);

    void Read(PatrolRewardMail mail);

    void Read(WorldBossRewardMail mail);
}
