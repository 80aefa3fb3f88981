namespace Velmora.Model;

using System.Globalization;
using BTAI;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// One side of an arena battle. It reads much like the fighters of the stages and differs in what decides: how it chooses
/// skills, how it is hit, that it always logs, and that its death is the simulator's business.
/// </summary>
public partial class ArenaCharacter : ICloneable
{
    public const decimal CriticalMultiplier = 1.5m;

    public readonly Dictionary<int, int> RuneSkillCooldownMap = [];

    public readonly BuffMap Buffs;

    /// <summary>What the fighter did on its last turn.</summary>
    public BattleStatus.Arena.ArenaSkill? usedSkill;

    private readonly SkillSheet _skillSheet;
    private readonly SkillBuffSheet _skillBuffSheet;
    private readonly StatBuffSheet _statBuffSheet;
    private readonly SkillActionBuffSheet _skillActionBuffSheet;
    private readonly ActionBuffSheet _actionBuffSheet;
    private readonly BuffLinkSheet? _buffLinkSheet;
    private readonly ArenaSkills _skills;
    private readonly ArenaSkills _runeSkills = [];
    private readonly int _attackCountMax;
    private readonly bool _setExtraValueBuffBeforeGetBuffs;
    private long _currentHP;
    private ArenaCharacter? _target;
    private Root? _root;

    public ArenaCharacter(
        IArenaSimulator simulator,
        ArenaPlayerDigest digest,
        ArenaSimulatorSheets sheets,
        long hpModifier,
        List<StatModifier> collectionModifiers,
        bool isEnemy = false,
        bool setExtraValueBuffBeforeGetBuffs = false)
        : this(simulator, digest, sheets, GetStat(digest, sheets, sheets.CostumeStatSheet, hpModifier), isEnemy)
    {
        _setExtraValueBuffBeforeGetBuffs = setExtraValueBuffBeforeGetBuffs;
        _buffLinkSheet = simulator.BuffLinkSheet;

        var equipped = digest.RuneSlotState.GetEquippedRuneSlotInfos().Select(info => info.RuneId).ToHashSet();
        var runes = digest.Runes.Runes.Values.Where(rune => equipped.Contains(rune.RuneId)).ToList();
        if (runes.Count > 0)
        {
            SetRuneStats(
                runes,
                sheets.RuneOptionSheet,
                RuneHelper.CalculateRuneLevelBonus(digest.Runes, sheets.RuneListSheet, sheets.RuneLevelBonusSheet));
        }

        Stats.SetCollections(collectionModifiers);
        ResetCurrentHP();
        SetRuneSkills(runes, sheets.RuneOptionSheet, sheets.SkillSheet);
    }

    protected ArenaCharacter(ArenaCharacter value)
    {
        Id = value.Id;
        SkillLog = value.SkillLog;
        OffensiveElementalType = value.OffensiveElementalType;
        DefenseElementalType = value.DefenseElementalType;
        (SizeType, RunSpeed, AttackRange) = (value.SizeType, value.RunSpeed, value.AttackRange);
        CharacterId = value.CharacterId;
        IsEnemy = value.IsEnemy;
        _skillSheet = value._skillSheet;
        _skillBuffSheet = value._skillBuffSheet;
        _statBuffSheet = value._statBuffSheet;
        _skillActionBuffSheet = value._skillActionBuffSheet;
        _actionBuffSheet = value._actionBuffSheet;
        Simulator = value.Simulator;
        Stats = new CharacterStats(value.Stats);
        Buffs = new BuffMap(Stats, value.Buffs);
        _skills = value._skills;
        AttackCount = value.AttackCount;
        _target = value._target;
        CurrentHP = value.CurrentHP;
    }

    private ArenaCharacter(
        IArenaSimulator simulator, ArenaPlayerDigest digest, SimulatorSheetsV1 sheets, CharacterStats stats, bool isEnemy)
    {
        Id = NewId.Create();
        OffensiveElementalType = GetElementalType(digest.Equipments, ItemSubType.Weapon);
        DefenseElementalType = GetElementalType(digest.Equipments, ItemSubType.Armor);
        var row = CharacterRow(digest.CharacterId, sheets);
        (SizeType, RunSpeed, AttackRange) = (row.SizeType, row.RunSpeed, row.AttackRange);
        IsEnemy = isEnemy;
        CharacterId = digest.CharacterId;

        _skillSheet = sheets.SkillSheet;
        _skillBuffSheet = sheets.SkillBuffSheet;
        _statBuffSheet = sheets.StatBuffSheet;
        _skillActionBuffSheet = sheets.SkillActionBuffSheet;
        _actionBuffSheet = sheets.ActionBuffSheet;

        Simulator = simulator;
        Stats = stats;
        Buffs = new BuffMap(Stats);
        _skills = GetSkills(digest.Equipments, sheets.SkillSheet);
        _attackCountMax = AttackCountHelper.GetCountMax(digest.Level);
    }

    public Guid Id { get; }

    public IArenaSimulator Simulator { get; }

    public BattleStatus.Arena.ArenaSkill? SkillLog { get; set; }

    public CharacterStats Stats { get; }

    public ElementalType OffensiveElementalType { get; }

    public ElementalType DefenseElementalType { get; }

    public SizeType SizeType { get; }

    public float RunSpeed { get; }

    public float AttackRange { get; }

    public int CharacterId { get; }

    public bool IsEnemy { get; }

    /// <summary>The place in a chain of normal attacks.</summary>
    public int AttackCount { get; private set; }

    public IEnumerable<StatBuff> StatBuffs => Buffs.StatBuffs;

    public IEnumerable<ActionBuff> ActionBuffs => Buffs.ActionBuffs;

    public long HP => Stats.HP;

    /// <summary>What buffs alone add.</summary>
    public long AdditionalHP => Stats.BuffStats.HP;

    public long ATK => Stats.ATK;

    public long DEF => Stats.DEF;

    public long CRI => Stats.CRI;

    public long HIT => Stats.HIT;

    public long SPD => Stats.SPD;

    public long DRV => Stats.DRV;

    public long DRR => Stats.DRR;

    public long CDMG => Stats.CDMG;

    public long ArmorPenetration => Stats.ArmorPenetration;

    public long Thorn => Stats.Thorn;

    public int Level
    {
        get => Stats.Level;
        set => Stats.SetStats(value);
    }

    public long CurrentHP
    {
        get => _currentHP;
        set => _currentHP = Math.Clamp(value, 0, HP);
    }

    public bool IsDead => CurrentHP <= 0;

    public virtual object Clone() => new ArenaCharacter(this);

    public void Spawn(ArenaCharacter target) => Spawn(target, Act);

    public void Tick() => _root!.Tick();

    public void ResetCurrentHP() => CurrentHP = Math.Max(0, Stats.HP);

    public void Heal(long heal) => CurrentHP += heal;

    /// <summary>Whether an attack of the caster reaches this fighter, both taken for equally high. A miss ends the caster's chain.</summary>
    public virtual bool IsHit(ArenaCharacter caster)
    {
        if (caster.Buffs.Holds<Focus>())
        {
            return true;
        }

        var isHit = HitHelper.IsHitWithoutLevelCorrection(caster.Level, caster.HIT, Level, HIT, Simulator.Random.Next(0, 100));
        if (!isHit)
        {
            caster.AttackCount = 0;
        }

        return isHit;
    }

    public bool IsCritical(bool considerAttackCount = true)
    {
        var draw = Simulator.Random.Next(0, 100);
        return CRI >= draw ||
            (considerAttackCount && CRI + AttackCountHelper.GetAdditionalCriticalChance(AttackCount, _attackCountMax) >= draw);
    }

    public IEnumerable<Buff.Buff>? AddBuff(Buff.Buff buff, bool updateImmediate = true) =>
        Buffs.Add(buff, Simulator.Random, Simulator.BuffLimitSheet, updateImmediate);

    public void RemoveStatBuff(StatBuff removedBuff) => Buffs.Remove(removedBuff);

    public void RemoveActionBuff(ActionBuff removedBuff) => Buffs.Remove(removedBuff);

    public void RemoveRecentStatBuff() => Buffs.RemoveRecentStatBuff();

    public void RemoveAllStatBuffs() => Buffs.RemoveAllStatBuffs();

    /// <summary>The damage of the next link in the chain of normal attacks.</summary>
    public long GetDamage(long damage, bool considerAttackCount = true)
    {
        if (!considerAttackCount)
        {
            return damage;
        }

        AttackCount = AttackCount < _attackCountMax ? AttackCount + 1 : 1;
        return unchecked(damage * AttackCountHelper.GetDamageMultiplier(AttackCount, _attackCountMax));
    }

    /// <summary>True when the fighter cannot use a skill.</summary>
    protected virtual bool OnPreSkill() => Buffs.Holds<Stun>();

    /// <summary>What a skill does to the one that used it.</summary>
    protected virtual void OnPostSkill(BattleStatus.Arena.ArenaSkill usedSkill)
    {
        var attacks = usedSkill.SkillInfos.Where(info => info.SkillCategory.IsAttack()).ToList();
        foreach (var vampiric in Buffs.ById<Vampiric>())
        {
            attacks.ForEach(attack => Simulator.Log.Add(vampiric.GiveEffectForArena(this, attack, Simulator.Turn)));
        }

        foreach (var bleed in Buffs.ById<Bleed>())
        {
            Simulator.Log.Add(bleed.GiveEffectForArena(this, Simulator.Turn));
        }

        foreach (var attack in attacks)
        {
            if (attack.Target.Thorn > 0)
            {
                Simulator.Log.Add(GiveThornDamage(attack.Target.Thorn));
            }

            if (attack.IceShield is { } iceShield)
            {
                var frostBite = iceShield.FrostBite(_statBuffSheet, _buffLinkSheet!);
                AddBuff(frostBite);
                Simulator.Log.Add(
                    new ArenaTick(frostBite.RowData.Id, (ArenaCharacter)Clone(), usedSkill.SkillInfos, usedSkill.BuffInfos));
            }
        }
    }

    private void Spawn(ArenaCharacter target, System.Action act)
    {
        _target = target;
        _root = new Root();
        _root.OpenBranch(BT.Call(act));
    }

    private void Act()
    {
        if (IsDead)
        {
            return;
        }

        Buffs.ReduceDurations();
        ReduceSkillCooldown();
        if (OnPreSkill())
        {
            usedSkill = new ArenaTick((ArenaCharacter)Clone());
            Simulator.Log.Add(usedSkill);
        }
        else
        {
            usedSkill = UseSkill();
        }

        OnPostSkill(usedSkill);
        Buffs.RemoveExpired(Simulator.BuffLimitSheet);
    }

    private void ReduceSkillCooldown()
    {
        _skills.ReduceCooldown();
        _runeSkills.ReduceCooldown();
    }

    private BattleStatus.Arena.ArenaSkill UseSkill()
    {
        var runeSkill = _runeSkills.SelectWithoutDefaultAttack(Simulator.Random);
        var skill = runeSkill ?? _skills.Select(Simulator.Random);
        var hasExtraValueBuff = _setExtraValueBuffBeforeGetBuffs &&
            skill is Skill.Arena.ArenaBuffSkill &&
            (skill.Power > 0 || skill.ReferencedStatType is not StatType.NONE);
        usedSkill = skill.Use(
            this,
            _target!,
            Simulator.Turn,
            BuffFactory.GetBuffs(
                Stats, skill, _skillBuffSheet, _statBuffSheet, _skillActionBuffSheet, _actionBuffSheet, hasExtraValueBuff));

        var row = SkillRow(skill.SkillRow.Id, _skillSheet);
        if (runeSkill is null)
        {
            _skills.SetCooldown(row.Id, row.Cooldown);
        }
        else
        {
            _runeSkills.SetCooldown(row.Id, RuneSkillCooldownMap[row.Id]);
        }

        Simulator.Log.Add(usedSkill);
        return usedSkill;
    }

    private static SkillSheet.Row SkillRow(int skillId, SkillSheet skillSheet) => skillSheet.TryGetValue(skillId, out var row)
        ? row
        : throw new KeyNotFoundException(skillId.ToString(CultureInfo.InvariantCulture));

    private ArenaTickDamage GiveThornDamage(long targetThorn)
    {
        var before = (ArenaCharacter)Clone();
        var damage = Math.Max(1, targetThorn - DEF);
        CurrentHP -= damage;
        return new ArenaTickDamage(
            0,
            before,
            [
                new BattleStatus.Arena.ArenaSkill.ArenaSkillInfo(
                    (ArenaCharacter)Clone(), damage, critical: false, SkillCategory.TickDamage, Simulator.Turn),
            ],
            null);
    }
}
