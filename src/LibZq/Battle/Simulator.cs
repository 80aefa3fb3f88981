namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// What the battles of a player against monsters, bosses and other players have in common. Every chance comes from
/// <see cref="Random"/>, so the same seed gives the same battle; whether events are logged changes nothing of it.
/// </summary>
public abstract partial class Simulator : ISimulator
{
    /// <summary>A fighter waits for this much divided by its speed.</summary>
    public const decimal TurnPriority = 100m;

    /// <summary>The turn limit of battles without a stage.</summary>
    public const int MaxTurn = 200;

    /// <summary>By this factor everyone else comes closer to the next turn.</summary>
    protected const decimal Waiting = 0.6m;

    public readonly IRandom Random;
    public readonly MaterialItemSheet MaterialItemSheet;
    public readonly SkillSheet SkillSheet;
    public readonly SkillBuffSheet SkillBuffSheet;
    public readonly StatBuffSheet StatBuffSheet;
    public readonly SkillActionBuffSheet SkillActionBuffSheet;
    public readonly ActionBuffSheet ActionBuffSheet;
    public readonly CharacterSheet CharacterSheet;
    public readonly CharacterLevelSheet CharacterLevelSheet;
    public readonly EquipmentItemSetEffectSheet EquipmentItemSetEffectSheet;

    protected Simulator(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        SimulatorSheetsV1 simulatorSheets,
        bool logEvent,
        long shatterStrikeMaxDamage = 0)
        : this(random, new Player(avatarState, simulatorSheets), foods, simulatorSheets) =>
        (LogEvent, ShatterStrikeMaxDamage) = (logEvent, shatterStrikeMaxDamage);

    protected Simulator(IRandom random, Player player, List<Guid> foods, SimulatorSheetsV1 simulatorSheets)
    {
        Random = random;
        MaterialItemSheet = simulatorSheets.MaterialItemSheet;
        SkillSheet = simulatorSheets.SkillSheet;
        SkillBuffSheet = simulatorSheets.SkillBuffSheet;
        StatBuffSheet = simulatorSheets.StatBuffSheet;
        SkillActionBuffSheet = simulatorSheets.SkillActionBuffSheet;
        ActionBuffSheet = simulatorSheets.ActionBuffSheet;
        CharacterSheet = simulatorSheets.CharacterSheet;
        CharacterLevelSheet = simulatorSheets.CharacterLevelSheet;
        EquipmentItemSetEffectSheet = simulatorSheets.EquipmentItemSetEffectSheet;

        player.Simulator = this;
        Player = player;
        Player.Use(foods);
        Player.ResetCurrentHP();
    }

    /// <summary>How the player came out of a wave.</summary>
    protected enum WaveEnd
    {
        Cleared,
        PlayerDead,
        TurnLimitPassed,
        NobodyLeft,
    }

    public Player Player { get; }

    public BattleLog Log { get; } = new();

    public BattleLog.Result Result { get; protected set; }

    public TurnQueue<CharacterBase> Characters { get; protected set; } = [];

    public abstract IEnumerable<ItemBase> Reward { get; }

    /// <summary>How far buffs of a group may change a stat; without the table there are no limits.</summary>
    public BuffLimitSheet? BuffLimitSheet { get; protected set; }

    public BuffLinkSheet? BuffLinkSheet { get; protected set; }

    public long ShatterStrikeMaxDamage { get; protected init; }

    /// <summary>The player's turns in the whole battle.</summary>
    public int TurnNumber { get; set; }

    public int WaveNumber { get; protected set; }

    /// <summary>The player's turns in the current wave.</summary>
    public int WaveTurn { get; set; }

    public bool LogEvent { get; protected set; }

    /// <summary>After a special skill the player waits longer; in older battles it does not.</summary>
    protected decimal WaitingAfterSpecialSkill { get; init; } = 0.9m;

    /// <summary>Puts a fighter in line; the faster it is, the sooner it comes.</summary>
    public void Enqueue(CharacterBase character) => Characters.Enqueue(character, TurnPriority / character.SPD);

    /// <summary>The layers of the player's stats above equipment and food, the skills of its runes, and how far buffs may go.</summary>
    protected void Prepare(Challenger challenger, ITables tables)
    {
        BuffLimitSheet = tables.Get<BuffLimitSheet>();
        BuffLinkSheet = tables.Get<BuffLinkSheet>();
        var runeLevelBonus = RuneHelper.CalculateRuneLevelBonus(
            challenger.Runes, tables.Get<RuneListSheet>(), tables.Get<RuneLevelBonusSheet>());
        var equippedRunes = new List<RuneState>();
        foreach (var info in challenger.RuneSlots.GetEquippedRuneSlotInfos())
        {
            if (challenger.Runes.TryGetRuneState(info.RuneId, out var rune))
            {
                equippedRunes.Add(rune);
            }
        }

        var runeOptions = tables.Get<RuneOptionSheet>();
        Player.ConfigureStats(
            tables.Get<CostumeStatSheet>(), equippedRunes, runeOptions, runeLevelBonus, SkillSheet, challenger.CollectionModifiers);
        Player.SetRuneSkills(equippedRunes, runeOptions, SkillSheet);
    }

    protected static IEnumerable<Wave> CreateWaves(
        StageWaveSheet.Row row, Func<StageWaveSheet.MonsterData, IEnumerable<Enemy>> createEnemies) =>
        row.Waves.Select(wave => new Wave(wave.Monsters.SelectMany(createEnemies), wave.HasBoss));

    protected IEnumerable<Enemy> CreateEnemies(StageWaveSheet.MonsterData monster, List<StatModifier> initialStatModifiers)
    {
        CharacterSheet.TryGetValue(monster.CharacterId, out var row, throwException: true);
        for (var i = 0; i < monster.Count; i++)
        {
            yield return new Enemy(Player, new CharacterStats(row!, monster.Level, initialStatModifiers), row!, row!.ElementalType);
        }
    }

    /// <summary>A skill that the player did not choose and that costs it no turn.</summary>
    protected Model.BattleStatus.Skill UseOnPlayer(Model.Skill.Skill skill)
    {
        var buffs = BuffFactory.GetBuffs(
            Player.Stats, skill, SkillBuffSheet, StatBuffSheet, SkillActionBuffSheet, ActionBuffSheet);
        return skill.Use(Player, 0, buffs, LogEvent);
    }

    /// <summary>One wave after the other, until the player falls or its turns are used up.</summary>
    protected void PlayWaves(List<Wave> waves, int turnLimit, System.Action<Wave> begin, System.Action<WaveEnd> finish)
    {
        Log.WaveCount = waves.Count;
        TurnNumber = 0;
        for (var i = 0; i < waves.Count; i++)
        {
            BeginWave(i + 1);
            begin(waves[i]);
            var end = PlayWave(turnLimit);
            Result = ResultOf(end);
            finish(end);
            if (TurnNumber > turnLimit || Player.IsDead)
            {
                break;
            }
        }

        Log.Outcome = Result;
    }

    /// <summary>Begins a wave with the player alone in line.</summary>
    protected void BeginWave(int waveNumber)
    {
        Characters = [];
        Enqueue(Player);
        WaveNumber = waveNumber;
        WaveTurn = 1;
    }

    /// <summary>One turn after the other until the wave is decided.</summary>
    protected WaveEnd PlayWave(int turnLimit, System.Action? beforeTurn = null)
    {
        while (TurnNumber <= turnLimit)
        {
            if (!Characters.TryDequeue(out var character))
            {
                return WaveEnd.NobodyLeft;
            }

            beforeTurn?.Invoke();
            character.Tick();
            if (Player.IsDead)
            {
                return WaveEnd.PlayerDead;
            }

            if (Player.Targets.Count == 0)
            {
                return WaveEnd.Cleared;
            }

            Characters.Multiply(WaitingFactor);
            Enqueue(character);
        }

        return WaveEnd.TurnLimitPassed;
    }

    /// <summary>Falling in a later wave is no defeat: the waves before it count.</summary>
    protected BattleLog.Result ResultOf(WaveEnd end) => end switch
    {
        WaveEnd.Cleared => BattleLog.Result.Win,
        WaveEnd.PlayerDead or WaveEnd.TurnLimitPassed when WaveNumber == 1 => BattleLog.Result.Lose,
        WaveEnd.PlayerDead => BattleLog.Result.Win,
        WaveEnd.TurnLimitPassed => BattleLog.Result.TimeOver,
        _ => Result,
    };

    private decimal WaitingFactor(CharacterBase waiting) =>
        waiting == Player && Player.UsedSkill is { } usedSkill and not NormalAttack ? WaitingAfterSpecialSkill : Waiting;
}
