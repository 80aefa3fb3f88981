/*
 * Groups the mails that bring assets and items. RewardMail reads and writes the two lists and
 * leaves out an empty one, while a missing key reads as an empty list, so both directions agree.
 * ClaimItemsMail adds an optional memo under the same rule; the other two classes differ from the
 * base only in type, category and IMail overload.
 */
namespace Velmora.Model.Mail;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Brings assets and items; what it does not bring, its form does not name.</summary>
public abstract class RewardMail : Mail
{
    /// <summary>
    /// The list given to the constructor is kept, not copied, and Fields reads it on each call, so
    /// a later change by the caller shows up in the stored form. The same holds for Items.
    /// </summary>
    public readonly List<FungibleAssetValue> FungibleAssetValues;
    public readonly List<(int id, int count)> Items;

    protected RewardMail(
        long blockIndex, Guid id, long requiredBlockIndex, List<FungibleAssetValue> fungibleAssetValues, List<(int id, int count)> items)
        : base(blockIndex, id, requiredBlockIndex) => (FungibleAssetValues, Items) = (fungibleAssetValues, items);

    protected RewardMail(Dictionary serialized) : base(serialized)
    {
        // Never null after reading: a form without "f" gives an empty list.
        FungibleAssetValues = serialized.TryGetValue("f", out var values) ? values.ToList(StateExtensions.ToFungibleAssetValue) : [];
        // Each entry is a list of two integers, the id first and the count second; [[10, 3]] reads
        // as three of item 10.
        Items = serialized.TryGetValue("i", out var items)
            ? items.ToList(item => ((int)(Integer)((List)item)[0], (int)(Integer)((List)item)[1]))
            : [];
    }

    protected override Dictionary Fields()
    {
        var fields = base.Fields();
        // Add returns the extended dictionary, so its result must be assigned or returned, or the
        // key is lost.
        fields = FungibleAssetValues.Count == 0
            ? fields
            : fields.Add("f", new List(FungibleAssetValues.Select(value => value.Serialize())));
        // Written as plain Integers because the reading constructor casts to Integer. The order of
        // the pair must match the positions read there.
        return Items.Count == 0
            ? fields
            : fields.Add("i", new List(Items.Select(item => new List(new Integer(item.id), new Integer(item.count)))));
    }
}

public class ClaimItemsMail : RewardMail
{
    /// <summary>
    /// An empty memo is not written, so it comes back as null after a round trip; readers should
    /// treat the two alike.
    /// </summary>
    public readonly string? Memo;

    public ClaimItemsMail(
        long blockIndex,
        Guid id,
        long requiredBlockIndex,
        List<FungibleAssetValue> fungibleAssetValues,
        List<(int id, int count)> items,
        string? memo)
        : base(blockIndex, id, requiredBlockIndex, fungibleAssetValues, items) => Memo = memo;

    public ClaimItemsMail(Dictionary serialized) : base(serialized) =>
        Memo = serialized.TryGetValue("m", out var memo) ? memo.ToDotnetString() : null;

    public override MailType MailType => MailType.Auction;

    public override void Read(IMail mail) => mail.Read(this);

    /// <summary>
    /// The test covers null as well as empty text, so "m" appears in the form only when there is
    /// something to show.
    /// </summary>
    protected override Dictionary Fields() => string.IsNullOrEmpty(Memo) ? base.Fields() : base.Fields().Add("m", Memo);
}

public class PatrolRewardMail : RewardMail
{
    public PatrolRewardMail(
        long blockIndex, Guid id, long requiredBlockIndex, List<FungibleAssetValue> fungibleAssetValues, List<(int id, int count)> items)
        : base(blockIndex, id, requiredBlockIndex, fungibleAssetValues, items)
    {
    }

    public PatrolRewardMail(Dictionary serialized) : base(serialized)
    {
    }

    public override MailType MailType => MailType.Auction;

    public override void Read(IMail mail) => mail.Read(this);
}

public class WorldBossRewardMail : RewardMail
{
    public WorldBossRewardMail(
        long blockIndex, Guid id, long requiredBlockIndex, List<FungibleAssetValue> fungibleAssetValues, List<(int id, int count)> items)
        : base(blockIndex, id, requiredBlockIndex, fungibleAssetValues, items)
    {
    }

    public WorldBossRewardMail(Dictionary serialized) : base(serialized)
    {
    }

    /// <summary>
    /// There is no override of MailType here, so this mail has the category System, while its two
    /// siblings use Auction.
    /// </summary>
    public override void Read(IMail mail) => mail.Read(this);
}
