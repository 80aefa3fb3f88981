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
    public readonly WorldInformation? worldInformation;
    public readonly Skills RuneSkills = [];
    public readonly Dictionary<int, int> RuneSkillCooldownMap = [];

    public Weapon? weapon;
    public Armor? armor;
    public Belt? belt;
    public Necklace? necklace;
    public Ring? ring;
    public Aura? aura;
    public Grimoire? Grimoire;

    /// <summary>What this battle counts for quests: monsters killed, by character id …</summary>
    public CollectionMap monsterMap = [];

    /// <summary>… and events, by <see cref="QuestEventType"/>.</summary>
    public CollectionMap eventMap = [];
    public CollectionMap monsterMapForBeforeV100310 = [];
    public CollectionMap eventMapForBeforeV100310 = [];

    public int hairIndex;
    public int lensIndex;
    public int earIndex;
    public int tailIndex;
    public CharacterLevelSheet characterLevelSheet = null!;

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
        Exp.Current = characterLevelSheet[level].Exp;
        Inventory = new Inventory();
        PostConstruction(characterLevelSheet, equipmentItemSetEffectSheet);
    }

    public Player(ArenaPlayerDigest digest, ArenaSimulatorSheetsV1 simulatorSheets)
        : base(null, simulatorSheets.CharacterSheet, digest.CharacterId, digest.Level)
    {
        Inventory = new Inventory();
        (hairIndex, lensIndex, earIndex, tailIndex) = (digest.HairIndex, digest.LensIndex, digest.EarIndex, digest.TailIndex);
        AttackCountMax = AttackCountHelper.GetCountMax(Level);
        characterLevelSheet = simulatorSheets.CharacterLevelSheet;
        UpdateExp();
        SetItems(digest.Costumes, digest.Equipments, simulatorSheets.EquipmentItemSetEffectSheet, simulatorSheets.CostumeStatSheet);
    }

    protected Player(Player value) : base(value)
    {
        Exp = value.Exp.Clone();
        Inventory = value.Inventory;
        worldInformation = value.worldInformation;
        RuneSkills = value.RuneSkills;
        (weapon, armor, belt, necklace, ring, aura, Grimoire) =
            (value.weapon, value.armor, value.belt, value.necklace, value.ring, value.aura, value.Grimoire);
        (monsterMap, eventMap) = (value.monsterMap, value.eventMap);
        (monsterMapForBeforeV100310, eventMapForBeforeV100310) = (value.monsterMapForBeforeV100310, value.eventMapForBeforeV100310);
        (hairIndex, lensIndex, earIndex, tailIndex) = (value.hairIndex, value.lensIndex, value.earIndex, value.tailIndex);
        characterLevelSheet = value.characterLevelSheet;
        (_costumes, _equipments) = (value._costumes, value._equipments);
    }

    private Player(
        AvatarState avatarState,
        Simulator? simulator,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(simulator, characterSheet, avatarState.characterId, avatarState.level)
    {
        Exp.Current = avatarState.exp;
        Inventory = avatarState.inventory;
        worldInformation = avatarState.worldInformation;
        (hairIndex, lensIndex, earIndex, tailIndex) = (avatarState.hair, avatarState.lens, avatarState.ear, avatarState.tail);
        PostConstruction(characterLevelSheet, equipmentItemSetEffectSheet);
    }

    public IReadOnlyList<Costume> Costumes => _costumes;

    public IReadOnlyList<Equipment> Equipments => _equipments;

    public override Player Clone() => new Player(this);

    public void RemoveTarget(Enemy enemy)
    {
        monsterMap.Add(enemy.CharacterId, 1);
        Leave(enemy);
    }

    public void RemoveTarget(EnemyPlayer enemy) => Leave(enemy);

    /// <summary>Puts the rewards into the bag and counts them by item.</summary>
    public CollectionMap GetRewards(IEnumerable<ItemBase> items)
    {
        var map = new CollectionMap();
        foreach (var item in items)
        {
            var (id, count) = Inventory.AddItem(item);
            map.Add(id, count);
        }

        return map;
    }

    /// <summary>Gains experience. Beyond the last level it stops one short of the next.</summary>
    public void GetExp(long waveExp, bool log = false)
    {
        if (!characterLevelSheet.TryGetLevel(Exp.Current + waveExp, out var newLevel))
        {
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
        var runeSkill = RuneSkills.SelectWithoutDefaultAttack(Simulator.Random);
        if (runeSkill is null)
        {
            return base.UseSkill();
        }

        usedSkill = Use(runeSkill);
        RuneSkills.SetCooldown(runeSkill.SkillRow.Id, RuneSkillCooldownMap[runeSkill.SkillRow.Id]);
        AddToLog(usedSkill);
        return usedSkill;
    }

    /// <summary>The turns of a battle are the player's turns, also those that it could not use.</summary>
    protected override void EndTurn()
    {
        if (this is EnemyPlayer)
        {
            return;
        }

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
        eventMap.Add((int)QuestEventType.Die, 1);
    }

    private void Gain(long exp, bool log)
    {
        Exp.Current += exp;
        if (log)
        {
            Simulator.Log.Add(new GetExp(Clone(), exp));
        }
    }

    private void ChangeLevel(int newLevel)
    {
        if (newLevel > Level)
        {
            eventMap.Add((int)QuestEventType.Level, newLevel - Level);
        }

        Level = newLevel;
        UpdateExp();
    }

    private void Leave(CharacterBase enemy)
    {
        Targets.Remove(enemy);
        Simulator.Characters.TryRemove(enemy);
    }

    public class ExpData : ICloneable
    {
        /// <summary>The total at which the next level begins.</summary>
        public long Max { get; private set; }

        public long Need { get; private set; }

        public long Current { get; set; }

        public void Set(CharacterLevelSheet.Row row) => (Max, Need) = (row.Exp + row.ExpNeed, row.ExpNeed);

        public ExpData Clone() => (ExpData)MemberwiseClone();

        object ICloneable.Clone() => Clone();
    }
}
