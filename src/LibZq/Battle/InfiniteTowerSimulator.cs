/*
 * Plays a floor wave by wave and settles its rewards. The constructor gathers the sheets and
 * layers the challenger's stats onto the player that the base class built. Simulate then spawns
 * the player, applies the conditions and, for each wave, puts new enemies in line and lets
 * PlayWave run the turns. The player and the turn count carry over from wave to wave. The first
 * wave that is not cleared ends the run without rewards; after the last one ProcessRewards fills
 * RewardItems and FungibleAssetRewards, which are empty until then.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// One floor of the tower: all of its waves have to be beaten within one number of turns, under conditions that change the
/// stats of either side.
/// </summary>
public class InfiniteTowerSimulator : Simulator, IStageSimulator
{
    /// <summary>The tower has a cap of its own, whatever its callers pass.</summary>
    private const long ShatterStrikeCap = 400000;

    private readonly Challenger _challenger;
    private readonly ITables _tables;

    public InfiniteTowerSimulator(
        IRandom random,
        Challenger challenger,
        ITables tables,
        int infiniteTowerId,
        InfiniteTowerFloorSheet.Row floorRow,
        bool isCleared,
        List<InfiniteTowerCondition> conditions,
        int turnLimit,
        bool logEvent = false)
        : base(random, challenger.Avatar, challenger.Foods, tables.GetSimulatorSheetsV1(), logEvent, ShatterStrikeCap)
    {
        _challenger = challenger;
        _tables = tables;
        InfiniteTowerId = infiniteTowerId;
        FloorRow = floorRow;
        WaveRows = tables.Get<InfiniteTowerFloorWaveSheet>()[floorRow.Id].Waves;
        IsCleared = isCleared;
        EnemySkillSheet = tables.Get<EnemySkillSheet>();
        Conditions = conditions;
        TurnLimit = turnLimit;
        CostumeStatSheet = tables.Get<CostumeStatSheet>();
        ItemSheet = tables.GetItemSheet();

        // Needs the player and the SkillSheet that the base constructor has set. It also brings
        // the buff limits and links, which stay null in a battle that skips this call.
        Prepare(challenger, tables);
        Player.SetCostumeStat(CostumeStatSheet);
    }

    public List<Guid> Foods => _challenger.Foods;

    public AllRuneState RuneStates => _challenger.Runes;

    public RuneSlotState RuneSlotState => _challenger.RuneSlots;

    public int InfiniteTowerId { get; }

    public int FloorId => FloorRow.Id;

    public InfiniteTowerFloorSheet.Row FloorRow { get; }

    public List<StageWaveSheet.WaveData> WaveRows { get; }

    /// <summary>The character had cleared the floor before.</summary>
    public bool IsCleared { get; }

    /// <summary>Only carried: a floor gives none.</summary>
    public int Exp { get; init; }

    public SimulatorSheets SimulatorSheets => _tables.GetSimulatorSheets();

    public EnemySkillSheet EnemySkillSheet { get; }

    public CostumeStatSheet CostumeStatSheet { get; }

    public ItemSheet ItemSheet { get; }

    public List<StatModifier> CollectionModifiers => _challenger.CollectionModifiers;

    public List<InfiniteTowerCondition> Conditions { get; }

    public int TurnLimit { get; }

    public List<ItemBase> RewardItems { get; } = [];

    /// <summary>Whole amounts by ticker.</summary>
    public Dictionary<string, int> FungibleAssetRewards { get; } = [];

    public int StageId => FloorId;

    /// <summary>
    /// Builds a new empty map on each read, so nothing added to it is kept.
    /// </summary>
    public CollectionMap ItemMap => [];

    public override IEnumerable<ItemBase> Reward => RewardItems;

    public void Simulate()
    {
        Log.StageId = FloorId;
        Log.WaveCount = WaveRows.Count;
        Player.Spawn();
        // Reset once for the floor and not per wave, because PlayWave compares this count with
        // TurnLimit: if the first wave took it to 60 and the limit is 100, the second wave starts
        // at 60.
        TurnNumber = 0;
        ApplyConditions(Player);
        for (var i = 0; i < WaveRows.Count; i++)
        {
            BeginWave(i + 1);
            SpawnWave(WaveRows[i]);
            var end = PlayWave(TurnLimit);
            if (end is not WaveEnd.Cleared)
            {
                // Stricter than ResultOf, which lets a death in a later wave count as a win: here
                // any end but a cleared wave or a passed limit is a loss, in whichever wave it
                // comes.
                Log.Outcome = end is WaveEnd.TurnLimitPassed ? BattleLog.Result.TimeOver : BattleLog.Result.Lose;
                return;
            }

            Log.ClearedWaveNumber = WaveNumber;
        }

        Log.Outcome = BattleLog.Result.Win;
        Log.NewlyCleared = !IsCleared;
        ProcessRewards();
    }

    private void SpawnWave(StageWaveSheet.WaveData wave)
    {
        // CreateEnemies builds its enemies lazily, so the list is needed to fix them: otherwise
        // each pass would create others, and the ones that got the conditions would not be the
        // ones that fight.
        var enemies = wave.Monsters
            .SelectMany(monster => CharacterSheet.ContainsKey(monster.CharacterId)
                ? CreateEnemies(monster, FloorRow.EnemyInitialStatModifiers)
                : throw new InvalidOperationException($"Character with ID {monster.CharacterId} not found in CharacterSheet."))
            .ToList();
        enemies.ForEach(ApplyConditions);
        if (LogEvent)
        {
            // Logged after the conditions and before any turn, with clones in place of the enemies
            // that go on to fight.
            Log.Add(new SpawnWave(null, WaveNumber, WaveTurn, enemies.ConvertAll(enemy => enemy.Clone()), hasBoss: false));
        }

        // PlayWave takes an empty Targets as a cleared wave, so each enemy has to be in it before
        // the first turn.
        Player.Targets.Clear();
        foreach (var enemy in enemies)
        {
            Player.Targets.Add(enemy);
            Enqueue(enemy);
            enemy.InitAI();
        }
    }

    /// <summary>A condition names the sides that it changes as the player sees them.</summary>
    private void ApplyConditions(CharacterBase character)
    {
        // For the player a condition counts if it targets Self or Ally, for an enemy if it has any
        // other target. One that lists both Self and an enemy target changes both sides; one
        // without targets changes nobody.
        var modifiers = Conditions
            .Where(condition => condition.TargetType.Exists(target =>
                (target is SkillTargetType.Self or SkillTargetType.Ally) == (character == Player)))
            .Select(condition => condition.GetStatModifier())
            .ToList();
        if (modifiers.Count > 0)
        {
            character.Stats.SetConditions(modifiers);
        }
    }

    private void ProcessRewards()
    {
        foreach (var (ticker, amount) in FloorRow.GetFungibleAssetRewards().Where(reward => reward.Amount > 0))
        {
            // A ticker that occurs twice keeps its last amount; the amounts are not summed.
            FungibleAssetRewards[ticker] = amount;
        }

        foreach (var (itemId, count) in FloorRow.GetItemRewards().Where(reward => reward.Count > 0))
        {
            if (ItemSheet.TryGetValue(itemId, out var row))
            {
                // The item is created once and the same instance is listed count times, so a count
                // of 3 makes a single CreateItem call with Random. An id that is not in the sheet
                // is skipped.
                RewardItems.AddRange(Enumerable.Repeat(ItemFactory.CreateItem(row, Random), count));
            }
        }

        // The rewards are complete by now; only the events depend on LogEvent.
        if (!LogEvent)
        {
            return;
        }

        if (RewardItems.Count > 0)
        {
            Log.Add(new DropBox(null, RewardItems));
        }

        if (RewardItems.Count > 0 || FungibleAssetRewards.Count > 0)
        {
            Log.Add(new GetReward(null, RewardItems, FungibleAssetRewards));
        }
    }
}
