namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using RewardInfo = Velmora.TableData.MonsterCollectionRewardSheet.RewardInfo;

/// <summary>What the oldest staking paid, as old mails tell it.</summary>
public class MonsterCollectionResult(Guid id, Address avatarAddress, List<RewardInfo> rewards) : AttachmentActionResult
{
    public Guid id = id;
    public Address avatarAddress = avatarAddress;
    public List<RewardInfo> rewards = rewards;

    public MonsterCollectionResult(Dictionary serialized)
        : this(
            serialized["id"].ToGuid(),
            serialized["aa"].ToAddress(),
            serialized["mcr"].ToList(reward => new RewardInfo((Dictionary)reward)))
    {
    }

    protected override string TypeId => "monsterCollection.result";

    protected override Dictionary Fields() => base.Fields()
        .Add("id", id.Serialize())
        .Add("aa", avatarAddress.Serialize())
        .Add("mcr", new List(rewards.Select(reward => reward.Serialize())));
}
