/*
 * Carries one piece of equipment in a mail, stored whole under "equipment" beside the fields that
 * every mail has.
 */
namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.Item;

public class CustomCraftMail : Mail
{
    public readonly Equipment Equipment;

    public CustomCraftMail(long blockIndex, Guid id, long requiredBlockIndex, Equipment equipment)
        : base(blockIndex, id, requiredBlockIndex) => Equipment = equipment;

    /// <summary>
    /// The cast throws if the factory builds an item of another class than Equipment, so such a
    /// form cannot be read.
    /// </summary>
    public CustomCraftMail(Dictionary serialized) : base(serialized) =>
        Equipment = (Equipment)ItemFactory.Deserialize(serialized["equipment"]);

    public override MailType MailType => MailType.CustomCraft;

    public override void Read(IMail mail) => mail.Read(this);

    protected override Dictionary Fields() => base.Fields().Add("equipment", Equipment.Serialize());
}
