/*
 * Reports a count of items, an asset and a count of reward material. The short keys "ic", "a" and
 * "rmc" are the stored form, so the reading constructor and Fields must use the same ones.
 */
namespace Velmora.Model.Mail;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

public class GrindingMail : Mail
{
    public readonly int ItemCount;
    public readonly FungibleAssetValue Asset;
    public readonly int RewardMaterialCount;

    public GrindingMail(
        long blockIndex, Guid id, long requiredBlockIndex, int itemCount, FungibleAssetValue asset, int rewardMaterialCount)
        : base(blockIndex, id, requiredBlockIndex) => (ItemCount, Asset, RewardMaterialCount) = (itemCount, asset, rewardMaterialCount);

    public GrindingMail(Dictionary serialized) : base(serialized)
    {
        ItemCount = serialized["ic"].ToInteger();
        Asset = serialized["a"].ToFungibleAssetValue();
        // A form without "rmc" gives 0. The value is written as a plain Integer and read by a
        // cast, unlike "ic", which goes through Serialize and ToInteger; each pair must stay
        // matched.
        RewardMaterialCount = serialized.TryGetValue("rmc", out var count) ? (Integer)count : 0;
    }

    public override MailType MailType => MailType.Grinding;

    public override void Read(IMail mail) => mail.Read(this);

    protected override Dictionary Fields() => base.Fields()
        .Add("ic", ItemCount.Serialize())
        .Add("a", Asset.Serialize())
        .Add("rmc", RewardMaterialCount);
}
