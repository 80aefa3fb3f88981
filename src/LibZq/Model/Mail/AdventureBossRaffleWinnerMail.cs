namespace Velmora.Model.Mail;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

public class AdventureBossRaffleWinnerMail : Mail
{
    public readonly long Season;
    public readonly FungibleAssetValue Reward;

    public AdventureBossRaffleWinnerMail(long blockIndex, Guid id, long requiredBlockIndex, long season, FungibleAssetValue reward)
        : base(blockIndex, id, requiredBlockIndex) => (Season, Reward) = (season, reward);

    public AdventureBossRaffleWinnerMail(Dictionary serialized) : base(serialized) =>
        (Season, Reward) = ((Integer)serialized["s"], serialized["r"].ToFungibleAssetValue());

    public override void Read(IMail mail) => mail.Read(this);

    protected override Dictionary Fields() => base.Fields().Add("s", Season).Add("r", Reward.Serialize());
}
