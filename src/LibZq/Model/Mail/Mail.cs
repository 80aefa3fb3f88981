/*
 * Holds what all mails share and turns them into stored forms and back. On writing, Serialize
 * calls Fields, where each class adds its keys to those of its base, and "typeId" records the
 * kind. On reading, Deserialize looks that text up in Registry, which calls the constructor of the
 * matching class; this runs the base constructor for the shared keys first and then reads its own.
 * A new kind needs an entry in Registry, an overload in IMail and its own override of Read.
 */
namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Tells a character about a result that came later or elsewhere.</summary>
public abstract class Mail(long blockIndex, Guid id, long requiredBlockIndex) : IState
{
    /// <summary>
    /// MailBox writes its mails in the order of this id and uses it to break ties between mails of
    /// one block in CleanUp.
    /// </summary>
    public Guid Id = id;

    /// <summary>For screens only.</summary>
    public bool New;
    /// <summary>
    /// MailBox lists mails by this value, highest first, and drops the lowest when it has too many.
    /// </summary>
    public long BlockIndex = blockIndex;

    /// <summary>From this block on its content is ready.</summary>
    public long RequiredBlockIndex = requiredBlockIndex;

    /// <summary>
    /// The keys are stored in saved mails, so changing one makes older forms unreadable. The
    /// entries with nameof match the default TypeId, so renaming such a class changes its key as
    /// well; those with a literal key need a TypeId that returns that same text.
    /// </summary>
    private static readonly TypeIdRegistry<Dictionary, Mail> Registry = new(
        new Dictionary<string, Func<Dictionary, Mail>>
        {
            ["buyerMail"] = form => new BuyerMail(form),
            ["combinationMail"] = form => new CombinationMail(form),
            ["sellCancel"] = form => new SellCancelMail(form),
            ["seller"] = form => new SellerMail(form),
            ["itemEnhance"] = form => new ItemEnhanceMail(form),
            ["dailyRewardMail"] = form => new DailyRewardMail(form),
            ["monsterCollectionMail"] = form => new MonsterCollectionMail(form),
            [nameof(OrderExpirationMail)] = form => new OrderExpirationMail(form),
            [nameof(CancelOrderMail)] = form => new CancelOrderMail(form),
            [nameof(OrderBuyerMail)] = form => new OrderBuyerMail(form),
            [nameof(OrderSellerMail)] = form => new OrderSellerMail(form),
            [nameof(GrindingMail)] = form => new GrindingMail(form),
            [nameof(MaterialCraftMail)] = form => new MaterialCraftMail(form),
            [nameof(ProductBuyerMail)] = form => new ProductBuyerMail(form),
            [nameof(ProductSellerMail)] = form => new ProductSellerMail(form),
            [nameof(ProductCancelMail)] = form => new ProductCancelMail(form),
            [nameof(UnloadFromMyGaragesRecipientMail)] = form => new UnloadFromMyGaragesRecipientMail(form),
            [nameof(ClaimItemsMail)] = form => new ClaimItemsMail(form),
            [nameof(AdventureBossRaffleWinnerMail)] = form => new AdventureBossRaffleWinnerMail(form),
            [nameof(CustomCraftMail)] = form => new CustomCraftMail(form),
            [nameof(PatrolRewardMail)] = form => new PatrolRewardMail(form),
            [nameof(WorldBossRewardMail)] = form => new WorldBossRewardMail(form),
        },
        "{0} was raised during deserialize: {1}");

    /// <summary>
    /// Reads the three shared keys without a fallback, then leaves the rest to the derived
    /// constructor.
    /// </summary>
    protected Mail(Dictionary serialized)
        : this(serialized["blockIndex"].ToLong(), serialized["id"].ToGuid(), serialized["requiredBlockIndex"].ToLong())
    {
    }

    /// <summary>
    /// A kind that does not override this counts as System, as WorldBossRewardMail does.
    /// </summary>
    public virtual MailType MailType => MailType.System;

    /// <summary>The later kinds go by the name of their class.</summary>
    public virtual string TypeId => GetType().Name;

    /// <summary>
    /// A form whose "typeId" is "GrindingMail", for example, goes to the GrindingMail constructor,
    /// which gets the same whole form.
    /// </summary>
    public static Mail Deserialize(Dictionary serialized) => Registry.Read(serialized.GetString("typeId"), serialized);

    /// <summary>Hands the mail to the reader as the kind that it is.</summary>
    public abstract void Read(IMail mail);

    /// <summary>
    /// New is not among the fields, so a mail that is written and read back has it false.
    /// </summary>
    public IValue Serialize() => Fields();

    /// <summary>Each kind adds its own fields to those of its base.</summary>
    protected virtual Dictionary Fields() => Dictionary.Empty
        .Add("id", Id.Serialize())
        .Add("typeId", Registry.Require(TypeId))
        .Add("blockIndex", BlockIndex.Serialize())
        .Add("requiredBlockIndex", RequiredBlockIndex.Serialize());
}
