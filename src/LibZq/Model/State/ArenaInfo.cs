/*
 * Tracks one character's arena week: score, challenges left, win, lose and draw counts, and a
 * snapshot of its level, armor and combat points. After a battle, UpdateV3 or one of the later
 * Update methods counts the result, may spend a challenge and moves the score. The later ones meet
 * in Fight, which can change the opponent's score as well. Battle changes go through AddScore,
 * which keeps the score at or above its starting value.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.TableData;

/// <summary>How a character stands in a week of the older arena.</summary>
public class ArenaInfo : IState, ICloneable
{
    public readonly Address AvatarAddress;
    public readonly Address AgentAddress;
    public readonly string AvatarName;

    /// <summary>
    /// Runs the private constructor first, which fills the rest and leaves Receive false.
    /// </summary>
    public ArenaInfo(AvatarState avatarState, CharacterSheet characterSheet, bool active) : this(avatarState, active) =>
        CombatPoint = CPHelper.GetCP(avatarState, characterSheet);

    public ArenaInfo(AvatarState avatarState, CharacterSheet characterSheet, CostumeStatSheet costumeStatSheet, bool active)
        : this(avatarState, active) => CombatPoint = CPHelper.GetCPV2(avatarState, characterSheet, costumeStatSheet);

    public ArenaInfo(Dictionary serialized)
    {
        AvatarAddress = serialized.GetAddress("avatarAddress");
        AgentAddress = serialized.GetAddress("agentAddress");
        AvatarName = serialized.GetString("avatarName");
        ArenaRecord = serialized.TryGetValue("arenaRecord", out var record) ? new Record((Dictionary)record) : new Record();
        Level = serialized.GetInteger("level");
        ArmorId = serialized.GetInteger("armorId");
        CombatPoint = serialized.GetLong("combatPoint");
        Active = IsActive(serialized);
        DailyChallengeCount = serialized.GetInteger("dailyChallengeCount");
        Score = serialized.GetInteger("score");
        Receive = serialized["receive"].ToBoolean();
    }

    /// <summary>The same character at the beginning of another week.</summary>
    public ArenaInfo(ArenaInfo prevInfo)
    {
        (AvatarAddress, AgentAddress, AvatarName) = (prevInfo.AvatarAddress, prevInfo.AgentAddress, prevInfo.AvatarName);
        (ArmorId, Level, CombatPoint) = (prevInfo.ArmorId, prevInfo.Level, prevInfo.CombatPoint);
        // The score, the counts and the challenges start anew, while Active and Receive stay
        // false: the character is inactive in the new week until Activate is called.
        ArenaRecord = new Record();
        Score = GameConfig.ArenaScoreDefault;
        ResetCount();
    }

    private ArenaInfo(AvatarState avatarState, bool active)
    {
        (AvatarAddress, AgentAddress, AvatarName) = (avatarState.Address, avatarState.AgentAddress, avatarState.NameWithHash);
        ArenaRecord = new Record();
        TakeLooks(avatarState);
        Active = active;
        Score = GameConfig.ArenaScoreDefault;
        ResetCount();
    }

    public Record ArenaRecord { get; private init; }

    public int Score { get; private set; }

    public int DailyChallengeCount { get; private set; }

    public bool Active { get; private set; }

    /// <summary>Whether the reward of the week was received.</summary>
    public bool Receive { get; set; }

    public int Level { get; private set; }

    public long CombatPoint { get; private set; }

    public int ArmorId { get; private set; }

    /// <summary>
    /// Lets the flag be read from the stored form without building an ArenaInfo.
    /// </summary>
    public static bool IsActive(Dictionary serialized) => serialized.GetBoolean("active");

    /// <summary>
    /// The copy constructor resets the week, so the initializer puts this week's values back.
    /// ArenaRecord is copied by with, or battles counted on the clone would show here too.
    /// </summary>
    public object Clone() => new ArenaInfo(this)
    {
        Score = Score,
        DailyChallengeCount = DailyChallengeCount,
        Active = Active,
        Receive = Receive,
        ArenaRecord = ArenaRecord with { },
    };

    public void UpdateV1(AvatarState avatarState, CharacterSheet characterSheet)
    {
        TakeLooks(avatarState);
        CombatPoint = CPHelper.GetCP(avatarState, characterSheet);
    }

    public void UpdateV2(AvatarState avatarState, CharacterSheet characterSheet, CostumeStatSheet costumeStatSheet)
    {
        TakeLooks(avatarState);
        CombatPoint = CPHelper.GetCPV2(avatarState, characterSheet, costumeStatSheet);
    }

    /// <summary>The first rule: a battle that ran out of time costs no challenge. Returns what the score gained.</summary>
    public int UpdateV3(AvatarState avatarState, ArenaInfo enemyInfo, BattleLog.Result result)
    {
        if (!Count(result))
        {
            return 0;
        }

        // Kept so that the gain is measured after the floor: at the floor, a computed change of -5
        // returns 0, where Fight would return -5.
        var before = Score;
        AddScore(ArenaScoreHelper.GetScoreV1(Score, enemyInfo.Score, result));
        // Reached only when the result counts, so a TimeOver leaves the challenges as they were.
        DailyChallengeCount--;
        TakeLooks(avatarState);
        return Score - before;
    }

    /// <summary>
    /// The null tells Fight to leave the opponent's score alone.
    /// </summary>
    public int UpdateV4(ArenaInfo enemyInfo, BattleLog.Result result) =>
        Fight(enemyInfo, result, (mine, enemys, outcome) => (ArenaScoreHelper.GetScoreV2(mine, enemys, outcome), null));

    public int UpdateV5(ArenaInfo enemyInfo, BattleLog.Result result) => Update(enemyInfo, result, ArenaScoreHelper.GetScoreV3);

    /// <summary>
    /// scoreGetter receives this score, the opponent's and the result, and returns the two changes
    /// in that order; both are applied.
    /// </summary>
    public int Update(ArenaInfo enemyInfo, BattleLog.Result result, Func<int, int, BattleLog.Result, (int, int)> scoreGetter) =>
        Fight(enemyInfo, result, (mine, enemys, outcome) => scoreGetter(mine, enemys, outcome));

    public void Activate() => Active = true;

    public void ResetCount() => DailyChallengeCount = GameConfig.ArenaChallengeCountMax;

    /// <summary>How many rewards the week's score earns.</summary>
    public int GetRewardCount() => ArenaHelper.GetRewardCount(Score);

    public IValue Serialize() => Dictionary.Empty
        .Add("avatarAddress", AvatarAddress.Serialize())
        .Add("agentAddress", AgentAddress.Serialize())
        .Add("avatarName", AvatarName)
        .Add("arenaRecord", ArenaRecord.Serialize())
        .Add("level", Level.Serialize())
        .Add("armorId", ArmorId.Serialize())
        .Add("combatPoint", CombatPoint.Serialize())
        .Add("active", Active)
        .Add("dailyChallengeCount", DailyChallengeCount.Serialize())
        .Add("score", Score.Serialize())
        .Add("receive", Receive);

    private int Fight(
        ArenaInfo enemyInfo, BattleLog.Result result, Func<int, int, BattleLog.Result, (int Mine, int? Enemys)> scoreGetter)
    {
        // Spent before the result is looked at, so a TimeOver costs a challenge too, unlike in
        // UpdateV3.
        DailyChallengeCount--;
        if (!Count(result))
        {
            return 0;
        }

        // Both changes come from one call made before either score is altered.
        var (mine, enemys) = scoreGetter(Score, enemyInfo.Score, result);
        AddScore(mine);
        if (enemys is { } change)
        {
            // Only the opponent's score moves here; its ArenaRecord and challenge count do not.
            enemyInfo.AddScore(change);
        }

        return mine;
    }

    /// <summary>False when time ran out, which changes no score.</summary>
    private bool Count(BattleLog.Result result)
    {
        // The switch is there for its side effect, and its value is discarded. A result outside
        // the three throws.
        _ = result switch
        {
            BattleLog.Result.Win => ArenaRecord.Win++,
            BattleLog.Result.Lose => ArenaRecord.Lose++,
            BattleLog.Result.TimeOver => ArenaRecord.Draw++,
            _ => throw new ArgumentOutOfRangeException(nameof(result), result, null),
        };
        return result is not BattleLog.Result.TimeOver;
    }

    /// <summary>
    /// ArenaScoreDefault is the floor as well as the start, so a loss at the start costs nothing.
    /// </summary>
    private void AddScore(int change) => Score = Math.Max(GameConfig.ArenaScoreDefault, Score + change);

    /// <summary>
    /// CombatPoint is not part of this: UpdateV1 and UpdateV2 compute it afterwards, and UpdateV3
    /// leaves it as it was.
    /// </summary>
    private void TakeLooks(AvatarState avatarState)
    {
        ArmorId = avatarState.GetArmorId();
        Level = avatarState.Level;
    }

    /// <summary>
    /// Being a record gives the with copy that Clone uses; plain assignment would share the counts.
    /// </summary>
    public record Record : IState
    {
        public Record()
        {
        }

        public Record(Dictionary serialized) =>
            (Win, Lose, Draw) = (serialized.GetInteger("win"), serialized.GetInteger("lose"), serialized.GetInteger("draw"));

        public int Win { get; set; }

        public int Lose { get; set; }

        public int Draw { get; set; }

        public IValue Serialize() => Dictionary.Empty
            .Add("win", Win.Serialize()).Add("lose", Lose.Serialize()).Add("draw", Draw.Serialize());
    }
}
