/*
 * Records one payout of the oldest staking: its id, the avatar address it belongs to and the
 * rewards. MonsterCollectionState0 keeps such results in RewardMap and reads them back through the
 * Dictionary constructor.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using RewardInfo = Velmora.TableData.MonsterCollectionRewardSheet.RewardInfo;

/// <summary>What the oldest staking paid, as old mails tell it.</summary>
public class MonsterCollectionResult(Guid id, Address avatarAddress, List<RewardInfo> rewards) : AttachmentActionResult
{
    public Guid Id = id;
    public Address AvatarAddress = avatarAddress;
    public List<RewardInfo> Rewards = rewards;

    public MonsterCollectionResult(Dictionary serialized)
        : this(
            serialized["id"].ToGuid(),
            serialized["aa"].ToAddress(),
            serialized["mcr"].ToList(reward => new RewardInfo((Dictionary)reward)))
    {
    }

    public override string TypeId => "monsterCollection.result";

    /// <summary>
    /// The three keys added here are the ones the Dictionary constructor looks up, so a rename has
    /// to be made in both places.
    /// </summary>
    protected override Dictionary Fields() => base.Fields()
        .Add("id", Id.Serialize())
        .Add("aa", AvatarAddress.Serialize())
        .Add("mcr", new List(Rewards.Select(reward => reward.Serialize())));
}
