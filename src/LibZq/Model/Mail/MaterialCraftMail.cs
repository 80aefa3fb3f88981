/*
 * Reports an item id and a count, kept under "iid" and "ic" in the stored form.
 */
namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.State;

public class MaterialCraftMail : Mail
{
    public readonly int ItemCount;
    public readonly int ItemId;

    public MaterialCraftMail(long blockIndex, Guid id, long requiredBlockIndex, int itemCount, int itemId)
        : base(blockIndex, id, requiredBlockIndex) => (ItemCount, ItemId) = (itemCount, itemId);

    /// <summary>
    /// Both keys are read without a fallback, so Fields must go on writing both, even when a value
    /// is zero.
    /// </summary>
    public MaterialCraftMail(Dictionary serialized) : base(serialized) =>
        (ItemCount, ItemId) = (serialized["ic"].ToInteger(), serialized["iid"].ToInteger());

    /// <summary>
    /// Shares the Workshop category instead of having one of its own, as GrindingMail and
    /// CustomCraftMail do.
    /// </summary>
    public override MailType MailType => MailType.Workshop;

    public override void Read(IMail mail) => mail.Read(this);

    protected override Dictionary Fields() => base.Fields().Add("ic", ItemCount.Serialize()).Add("iid", ItemId.Serialize());
}
