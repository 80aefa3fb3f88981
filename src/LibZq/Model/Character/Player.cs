/*
 * Runs the player's side of a battle: building the fighter, spawning, choosing skills, counting
 * turns, and taking kills, rewards and experience. The constructors that take an avatar lead to a
 * private one, which takes over the avatar's data and ends in PostConstruction. In a turn UseSkill
 * tries the rune skills before the ordinary ones, and EndTurn moves the simulator's counters.
 * Kills and events gather in MonsterMap and EventMap. Clones go into the log as snapshots, yet
 * share the bag, the rune skills and the maps with the live player, so only part of their state is
 * frozen.
 */
namespace Velmora.Model;

using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// A character in a battle. It works on the character's own bag: food that it eats and rewards that it gets are gone from
/// there, and in there, when the battle ends.
/// </summary>
public partial class Player : CharacterBase
{
    public readonly ExpData Exp = new();
    public readonly Inventory Inventory;
    public readonly WorldInformation? WorldInformation;
    public readonly Skills RuneSkills = [];
    /// <summary>
    /// Leads from a skill id to the rest its rune gives it; AddRuneSkill fills it together with
    /// RuneSkills, and UseSkill relies on finding the id here.
    /// </summary>
    public readonly Dictionary<int, int> RuneSkillCooldownMap = [];

    public Weapon? Weapon;
    public Armor? Armor;
    public Belt? Belt;
    public Necklace? Necklace;
    public Ring? Ring;
    public Aura? Aura;
    public Grimoire? Grimoire;

    /// <summary>What this battle counts for quests: monsters killed, by character id …</summary>
    public CollectionMap MonsterMap = [];

    /// <summary>… and events, by <see cref="QuestEventType"/>.</summary>
    public CollectionMap EventMap = [];
    public CollectionMap MonsterMapForBeforeV100310 = [];
    public CollectionMap EventMapForBeforeV100310 = [];

    public int HairIndex;
    public int LensIndex;
    public int EarIndex;
    public int TailIndex;
    /// <summary>
    /// Null until a constructor has assigned it, which must be before UpdateExp reads it.
    /// </summary>
    public CharacterLevelSheet CharacterLevelSheet = null!;

    private List<Costume> _costumes = [];
    private List<Equipment> _equipments = [];

    public Player(AvatarState avatarState, Simulator simulator)
        : this(avatarState, simulator, simulator.CharacterSheet, simulator.CharacterLevelSheet, simulator.EquipmentItemSetEffectSheet)
    {
    }

    public Player(AvatarState avatarState, SimulatorSheetsV1 simulatorSheets)
        : this(
            avatarState,
            simulatorSheets.CharacterSheet,
            simulatorSheets.CharacterLevelSheet,
            simulatorSheets.EquipmentItemSetEffectSheet)
    {
    }

    /// <summary>
    /// Builds a player without a simulator, enough for reading stats; methods that log or draw
    /// chances go through Simulator and need one.
    /// </summary>
    public Player(
        AvatarState avatarState,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : this(avatarState, null, characterSheet, characterLevelSheet, equipmentItemSetEffectSheet)
    {
    }

    public Player(
        int level,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(null, characterSheet, GameConfig.DefaultAvatarCharacterId, level)
    {
        // Starts at the total where the level begins, with no progress inside it.
        Exp.Current = characterLevelSheet[level].Exp;
        Inventory = new Inventory();
        PostConstruction(characterLevelSheet, equipmentItemSetEffectSheet);
    }

    public Player(ArenaPlayerDigest digest, ArenaSimulatorSheetsV1 simulatorSheets)
        : base(null, simulatorSheets.CharacterSheet, digest.CharacterId, digest.Level)
    {
        // The digest brings its own items, so the bag starts empty and PostConstruction, which
        // equips from the bag, is not used.
        Inventory = new Inventory();
        (HairIndex, LensIndex, EarIndex, TailIndex) = (digest.HairIndex, digest.LensIndex, digest.EarIndex, digest.TailIndex);
        AttackCountMax = AttackCountHelper.GetCountMax(Level);
        CharacterLevelSheet = simulatorSheets.CharacterLevelSheet;
        UpdateExp();
        SetItems(digest.Costumes, digest.Equipments, simulatorSheets.EquipmentItemSetEffectSheet, simulatorSheets.CostumeStatSheet);
    }

    protected Player(Player value) : base(value)
    {
        // Cloned because Exp goes on changing; a shared one would let logged snapshots show later
        // totals.
        Exp = value.Exp.Clone();
        Inventory = value.Inventory;
        WorldInformation = value.WorldInformation;
        RuneSkills = value.RuneSkills;
        Weapon = value.Weapon;
        Armor = value.Armor;
        Belt = value.Belt;
        Necklace = value.Necklace;
        Ring = value.Ring;
        Aura = value.Aura;
        Grimoire = value.Grimoire;
        (MonsterMap, EventMap) = (value.MonsterMap, value.EventMap);
        (MonsterMapForBeforeV100310, EventMapForBeforeV100310) = (value.MonsterMapForBeforeV100310, value.EventMapForBeforeV100310);
        (HairIndex, LensIndex, EarIndex, TailIndex) = (value.HairIndex, value.LensIndex, value.EarIndex, value.TailIndex);
        CharacterLevelSheet = value.CharacterLevelSheet;
        (_costumes, _equipments) = (value._costumes, value._equipments);
    }

    private Player(
        AvatarState avatarState,
        Simulator? simulator,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(simulator, characterSheet, avatarState.CharacterId, avatarState.Level)
    {
        Exp.Current = avatarState.Exp;
        Inventory = avatarState.Inventory;
        WorldInformation = avatarState.WorldInformation;
        (HairIndex, LensIndex, EarIndex, TailIndex) = (avatarState.Hair, avatarState.Lens, avatarState.Ear, avatarState.Tail);
        PostConstruction(characterLevelSheet, equipmentItemSetEffectSheet);
    }

    public IReadOnlyList<Costume> Costumes => _costumes;

    public IReadOnlyList<Equipment> Equipments => _equipments;

    public override Player Clone() => new Player(this);

    public void AddSkill(Skill.Skill skill) => Skills.Add(skill);

    public void RemoveTarget(Enemy enemy)
    {
        // Kills of an Enemy are counted here; the overload for EnemyPlayer just takes it off the
        // field.
        MonsterMap.Add(enemy.CharacterId, 1);
        Leave(enemy);
    }

    public void RemoveTarget(EnemyPlayer enemy) => Leave(enemy);

    /// <summary>Puts the rewards into the bag and counts them by item.</summary>
    public CollectionMap GetRewards(IEnumerable<ItemBase> items)
    {
        var map = new CollectionMap();
        foreach (var item in items)
        {
            // An item id that comes up twice is summed, since Add on the map adds to the count: 2
            // and 3 give 5.
            var (id, count) = Inventory.AddItem(item);
            map.Add(id, count);
        }

        return map;
    }

    /// <summary>Gains experience. Beyond the last level it stops one short of the next.</summary>
    public void GetExp(long waveExp, bool log = false)
    {
        if (!CharacterLevelSheet.TryGetLevel(Exp.Current + waveExp, out var newLevel))
        {
            // With Max 100 and Current 90, a gain of 50 that leaves the sheet is cut to 100 - 90 -
            // 1 = 9, for a total of 99; at 99 the gain is 0. The level stays as it is.
            waveExp = Exp.Max - Exp.Current - 1;
            newLevel = Level;
        }

        Gain(waveExp, log);
        if (newLevel != Level)
        {
            ChangeLevel(newLevel);
        }
    }

    public virtual void Spawn()
    {
        InitAI();
        if (Simulator.LogEvent)
        {
            Simulator.Log.Add(new SpawnPlayer(Clone()));
        }
    }

    /// <summary>Nobody misses a player.</summary>
    public override bool IsHit(CharacterBase caster) => true;

    protected override void ReduceSkillCooldown()
    {
        base.ReduceSkillCooldown();
        RuneSkills.ReduceCooldown();
    }

    /// <summary>A rune's skill comes first; its rest is the rune's, not the skill's own.</summary>
    protected override BattleStatus.Skill? UseSkill()
    {
        // Null when no rune skill is ready or the chance went against it. With none ready, no
        // random number is drawn here, so the draws that follow are not shifted.
        var runeSkill = RuneSkills.SelectWithoutDefaultAttack(Simulator.Random);
        if (runeSkill is null)
        {
            return base.UseSkill();
        }

        UsedSkill = Use(runeSkill);
        RuneSkills.SetCooldown(runeSkill.SkillRow.Id, RuneSkillCooldownMap[runeSkill.SkillRow.Id]);
        AddToLog(UsedSkill);
        return UsedSkill;
    }

    /// <summary>The turns of a battle are the player's turns, also those that it could not use.</summary>
    protected override void EndTurn()
    {
        // EnemyPlayer is a Player too; without this check its turns would be counted as well.
        if (this is EnemyPlayer)
        {
            return;
        }

        // The counters are raised first, so the log entry below carries the new numbers.
        Simulator.TurnNumber++;
        Simulator.WaveTurn++;
        if (Simulator.LogEvent)
        {
            Simulator.Log.Add(new WaveTurnEnd(Clone(), Simulator.TurnNumber, Simulator.WaveTurn));
        }
    }

    protected override void OnDead()
    {
        base.OnDead();
        EventMap.Add((int)QuestEventType.Die, 1);
    }

    private void Gain(long exp, bool log)
    {
        // The clone in the log has the new total but still the old level, as GetExp calls
        // ChangeLevel after this method.
        Exp.Current += exp;
        if (log)
        {
            Simulator.Log.Add(new GetExp(Clone(), exp));
        }
    }

    private void ChangeLevel(int newLevel)
    {
        // Counts levels, not rises: going from 3 to 5 adds 2. A lower level adds nothing but is
        // still taken over below.
        if (newLevel > Level)
        {
            EventMap.Add((int)QuestEventType.Level, newLevel - Level);
        }

        // Must come before UpdateExp, which looks up the row by Level.
        Level = newLevel;
        UpdateExp();
    }

    private void Leave(CharacterBase enemy)
    {
        // The enemy has to go from both places, the player's targets and the simulator's
        // characters.
        Targets.Remove(enemy);
        Simulator.Characters.TryRemove(enemy);
    }

    public class ExpData : ICloneable
    {
        /// <summary>The total at which the next level begins.</summary>
        public long Max { get; private set; }

        /// <summary>
        /// The width of the level, from its first point to Max.
        /// </summary>
        public long Need { get; private set; }

        public long Current { get; set; }

        public void Set(CharacterLevelSheet.Row row)
        {
            // Row totals are cumulative: Exp 300 and ExpNeed 200 put Max at 500.
            Max = row.Exp + row.ExpNeed;
            Need = row.ExpNeed;
        }

        /// <summary>
        /// The shallow copy is complete, as the members are plain numbers.
        /// </summary>
        public ExpData Clone() => (ExpData)MemberwiseClone();

        object ICloneable.Clone() => Clone();
    }
}
