/*
 * Plays one floor of an adventure boss, wave after wave, and writes what happens to the log. The
 * long constructor readies a floor to be fought: it takes rewards drawn beforehand, for which
 * GetWaveRewards serves, and builds the waves, after which Simulate runs them. The short
 * constructor leaves the waves empty and is meant for AddBreakthrough, which only adds events to
 * the log. The random source is shared with the caller, so the order of draws is part of the
 * result.
 */
namespace Velmora.Battle.AdventureBoss;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>One floor of the adventure boss. The floor itself may cast a skill on the player when a wave begins.</summary>
public class AdventureBossSimulator : Simulator, IStageSimulator
{
    private readonly List<Wave> _waves = [];
    private readonly List<ItemBase> _waveRewards = [];

    public AdventureBossSimulator(
        int bossId,
        IRandom random,
        Challenger challenger,
        ITables tables,
        AdventureBossFloorSheet.Row floorRow,
        List<ItemBase> waveRewards,
        bool logEvent = false,
        long shatterStrikeMaxDamage = 400000)
        : base(random, challenger.Avatar, challenger.Foods, tables.GetSimulatorSheetsV1(), logEvent, shatterStrikeMaxDamage)
    {
        Prepare(challenger, tables);
        // The caller's list itself is kept, so Reward shows later changes to it.
        _waveRewards = waveRewards;
        BossId = bossId;
        FloorId = floorRow.Id;
        EnemySkillSheet = tables.Get<EnemySkillSheet>();
        TurnLimit = floorRow.TurnLimit;
        StageBuffSkillId = floorRow.StageBuffSkillId;
        _waves.AddRange(CreateWaves(
            tables.Get<AdventureBossFloorWaveSheet>()[floorRow.Id], monster => CreateEnemies(monster, floorRow.EnemyInitialStatModifiers)));
    }

    /// <summary>Holds the hero and a log for floors that are swept; it has nothing to fight.</summary>
    public AdventureBossSimulator(
        int bossId,
        int floorId,
        IRandom random,
        Challenger challenger,
        ITables tables,
        bool logEvent = false,
        long shatterStrikeMaxDamage = 400000)
        : base(random, challenger.Avatar, [], tables.GetSimulatorSheetsV1(), logEvent, shatterStrikeMaxDamage)
    {
        // The turn limit and stage buff stay 0 and EnemySkillSheet stays null here, since there
        // are no waves to need them.
        Prepare(challenger, tables);
        BossId = bossId;
        FloorId = floorId;
    }

    public CollectionMap ItemMap { get; } = [];

    public EnemySkillSheet EnemySkillSheet { get; } = null!;

    public int BossId { get; }

    public int StageId => FloorId;

    /// <summary>The id of the floor's row, not its number.</summary>
    public int FloorId { get; }

    public int TurnLimit { get; }

    /// <summary>0 for none.</summary>
    public int StageBuffSkillId { get; }

    public override IEnumerable<ItemBase> Reward => _waveRewards;

    /// <summary>The items that a number of plays would give; how many each may give is drawn once for all.</summary>
    public static List<ItemBase> GetWaveRewards(
        IRandom random, AdventureBossFloorSheet.Row floorRow, MaterialItemSheet materialItemSheet, int playCount = 1)
    {
        // The upper bound of Next is exclusive, hence the + 1: limits of 1 and 3 give 1, 2 or 3.
        // This draw comes before those for the items; moving it would change what a given seed
        // yields.
        var maxCount = random.Next(floorRow.MinDropItem, floorRow.MaxDropItem + 1);
        var rewards = new List<ItemBase>();
        for (var i = 0; i < playCount; i++)
        {
            // A new selector for each play offers the floor's whole list again, whatever the play
            // before has drawn.
            var selector = new WeightedSelector<AdventureBossFloorSheet.RewardData>(random);
            floorRow.Rewards.ForEach(reward => selector.Add(reward, reward.Ratio));
            rewards.AddRange(DrawRewards(
                () =>
                {
                    var reward = selector.Select(1)[0];
                    return (reward.ItemId, reward.Min, reward.Max);
                },
                maxCount,
                random,
                materialItemSheet,
                ItemFactory.CreateMaterial));
        }

        return rewards;
    }

    /// <summary>
    /// The player is spawned once, while Begin runs at the start of a wave and Finish at its end.
    /// The turn limit comes from the floor's row. The returned player is the simulator's own, in
    /// the state the fight left it.
    /// </summary>
    public Player Simulate()
    {
        Log.StageId = FloorId;
        Player.Spawn();
        PlayWaves(_waves, TurnLimit, Begin, Finish);
        return Player;

        void Begin(Wave wave)
        {
            // The wave is set up first, so its enemies are already in place when the floor casts
            // its skill.
            wave.Spawn(this);
            UseStageBuff();
        }

        void Finish(WaveEnd end)
        {
            if (end is WaveEnd.Cleared)
            {
                // A wave lost to death or to the turn limit changes nothing here, so the number
                // stays at the last wave cleared.
                Log.ClearedWaveNumber = WaveNumber;
                Log.NewlyCleared = true;
            }
        }
    }

    /// <summary>Puts the floors that were passed without a fight right after the first event.</summary>
    public void AddBreakthrough(List<int> floorIdList, AdventureBossFloorWaveSheet adventureBossFloorWaveSheet)
    {
        // The insertion below goes to index 1, which an empty list would refuse; a clone of the
        // player is therefore logged first.
        if (Log.Count == 0)
        {
            Log.Add(new SpawnPlayer(Player.Clone()));
        }

        // Floors keep the order of the list: 3 and 4 put into a log of A, B give A, 3, 4, B. The
        // monsters shown for a floor are those of its first wave.
        Log.Events.InsertRange(
            1,
            floorIdList.Select(floorId => new Breakthrough(Player, floorId, adventureBossFloorWaveSheet[floorId].Waves[0].Monsters)));
    }

    private void UseStageBuff()
    {
        if (StageBuffSkillId == 0)
        {
            return;
        }

        // The sheet must have a row with this id, or First throws.
        var skill = SkillFactory.Get(SkillSheet.OrderedList!.First(row => row.Id == StageBuffSkillId), 0, 100, 0, StatType.NONE);
        // The skill is used whether or not events are logged; only the record of it depends on
        // LogEvent, so the fight comes out the same.
        var usedSkill = UseOnPlayer(skill);
        if (LogEvent)
        {
            Log.Add(new StageBuff(usedSkill.SkillId, usedSkill.Character, usedSkill.SkillInfos, usedSkill.BuffInfos));
        }
    }
}
