namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Action;

/// <summary>Carries the result of an action.</summary>
public abstract class AttachmentMail : Mail
{
    public AttachmentActionResult Attachment;

    protected AttachmentMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(blockIndex, id, requiredBlockIndex) => Attachment = attachmentActionResult;

    protected AttachmentMail(Dictionary serialized) : base(serialized) =>
        Attachment = AttachmentActionResult.Deserialize((Dictionary)serialized["attachment"]);

    protected override Dictionary Fields() => base.Fields().Add("attachment", Attachment.Serialize());
}

public class CombinationMail : AttachmentMail
{
    public CombinationMail(CombinationConsumable5.ResultModel attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public CombinationMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Workshop;

    public override string TypeId => "combinationMail";

    public override void Read(IMail mail) => mail.Read(this);
}

public class ItemEnhanceMail : AttachmentMail
{
    public ItemEnhanceMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public ItemEnhanceMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Workshop;

    public override string TypeId => "itemEnhance";

    public override void Read(IMail mail) => mail.Read(this);
}

public class BuyerMail : AttachmentMail
{
    public BuyerMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public BuyerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Auction;

    public override string TypeId => "buyerMail";

    public override void Read(IMail mail) => mail.Read(this);
}

public class SellerMail : AttachmentMail
{
    public SellerMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public SellerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Auction;

    public override string TypeId => "seller";

    public override void Read(IMail mail) => mail.Read(this);
}

public class SellCancelMail : AttachmentMail
{
    public SellCancelMail(SellCancellation.Result attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public SellCancelMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Auction;

    public override string TypeId => "sellCancel";

    public override void Read(IMail mail) => mail.Read(this);
}

public class DailyRewardMail : AttachmentMail
{
    public DailyRewardMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public DailyRewardMail(Dictionary serialized) : base(serialized)
    {
    }

    public override string TypeId => "dailyRewardMail";

    public override void Read(IMail mail) => mail.Read(this);
}

public class MonsterCollectionMail : AttachmentMail
{
    public MonsterCollectionMail(AttachmentActionResult attachmentActionResult, long blockIndex, Guid id, long requiredBlockIndex)
        : base(attachmentActionResult, blockIndex, id, requiredBlockIndex)
    {
    }

    public MonsterCollectionMail(Dictionary serialized) : base(serialized)
    {
    }

    public override string TypeId => "monsterCollectionMail";

    public override void Read(IMail mail) => mail.Read(this);
}
