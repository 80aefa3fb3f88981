/*
 * Gathers a character's raid scores, its challenge counts and a copy of the avatar details shown
 * beside them. Update is called once for each challenge fought and changes the scores, the counts
 * and the copied details together. The reward and refill fields are public and are set from
 * outside; Update leaves them alone. Records are plain lists read by position, so the constructor
 * and Serialize have to keep the same order.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;

/// <summary>How a character does in a raid, with what rankings show of it.</summary>
public class RaiderState : IState
{
    public long TotalScore;
    public long HighScore;
    public int TotalChallengeCount;
    /// <summary>
    /// A new raider starts with three challenges; reading a record overwrites this.
    /// </summary>
    public int RemainChallengeCount = 3;
    public int LatestRewardRank;
    public long ClaimedBlockIndex;
    public long RefillBlockIndex;
    public int PurchaseCount;
    public long Cp;
    public int Level;
    public int IconId;
    public Address AvatarAddress;
    public string AvatarName = string.Empty;
    public int LatestBossLevel;
    public long UpdatedBlockIndex;
    public bool HasClaimedReward;

    public RaiderState()
    {
    }

    /// <summary>Reads a record; older ones lack the mark that the reward was claimed.</summary>
    public RaiderState(List rawState)
    {
        TotalScore = rawState[0].ToLong();
        HighScore = rawState[1].ToLong();
        TotalChallengeCount = rawState[2].ToInteger();
        RemainChallengeCount = rawState[3].ToInteger();
        LatestRewardRank = rawState[4].ToInteger();
        ClaimedBlockIndex = rawState[5].ToLong();
        RefillBlockIndex = rawState[6].ToLong();
        PurchaseCount = rawState[7].ToInteger();
        Cp = rawState[8].ToLong();
        Level = rawState[9].ToInteger();
        IconId = rawState[10].ToInteger();
        AvatarAddress = rawState[11].ToAddress();
        AvatarName = rawState[12].ToDotnetString();
        LatestBossLevel = rawState[13].ToInteger();
        UpdatedBlockIndex = rawState[14].ToLong();
        // Index 15 exists in lists of 16 entries or more; a list of 15 reads as not claimed. A
        // further field would have to go at the end and be guarded the same way.
        HasClaimedReward = rawState.Count > 15 && rawState[15].ToBoolean();
    }

    public void Update(AvatarState avatarState, long cp, long score, bool payQmz, long blockIndex)
    {
        // The avatar's details are copied, so they stay as they were at this challenge until the
        // next Update.
        Level = avatarState.Level;
        AvatarAddress = avatarState.Address;
        AvatarName = avatarState.Name;
        Cp = cp;
        HighScore = Math.Max(HighScore, score);
        TotalScore += score;
        // With payQmz the remaining count stays as it is: 3 stays 3 and otherwise becomes 2, while
        // TotalChallengeCount rises by one in both cases.
        RemainChallengeCount -= payQmz ? 0 : 1;
        TotalChallengeCount++;
        IconId = avatarState.Inventory.GetEquippedFullCostumeOrArmorId();
        UpdatedBlockIndex = blockIndex;
    }

    public IValue Serialize() => new List(
        TotalScore.Serialize(),
        HighScore.Serialize(),
        TotalChallengeCount.Serialize(),
        RemainChallengeCount.Serialize(),
        LatestRewardRank.Serialize(),
        ClaimedBlockIndex.Serialize(),
        RefillBlockIndex.Serialize(),
        PurchaseCount.Serialize(),
        Cp.Serialize(),
        Level.Serialize(),
        IconId.Serialize(),
        AvatarAddress.Serialize(),
        AvatarName.Serialize(),
        LatestBossLevel.Serialize(),
        UpdatedBlockIndex.Serialize(),
        HasClaimedReward.Serialize());
}
