namespace Velmora.Model;

using System.Globalization;
using BTAI;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.BattleStatus;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// A fighter of every battle but the arena's. The simulator decides when it acts, the fighter what it does. Copies are
/// pictures for the log: nobody acts with them.
/// </summary>
public abstract partial class CharacterBase : ICloneable
{
    public readonly Guid Id;
    public readonly CharacterSheet.Row? RowData;
    public readonly int CharacterId;
    public readonly SizeType SizeType;
    public readonly float RunSpeed;
    public readonly CharacterStats Stats;
    public readonly Skills Skills = [];

    /// <summary>The buff skills of the food that was eaten; no fight selects from them.</summary>
    public readonly Skills BuffSkills = [];

    public readonly BuffMap Buffs;

    public readonly List<CharacterBase> Targets = [];

    public ElementalType atkElementType;
    public ElementalType defElementType;
    public float attackRange;

    /// <summary>What the fighter did on its last turn.</summary>
    public BattleStatus.Skill? usedSkill;

    private long _currentHP;
    private Root? _root;

    protected CharacterBase(
        Simulator? simulator,
        CharacterSheet characterSheet,
        int characterId,
        int level,
        IEnumerable<StatModifier>? optionalStatModifiers = null)
    {
        if (!characterSheet.TryGetValue(characterId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(CharacterSheet), characterId);
        }

        Id = NewId.Create();
        Simulator = simulator!;
        RowData = row;
        CharacterId = characterId;
        Stats = new CharacterStats(row, level);
        Buffs = new BuffMap(Stats);
        if (optionalStatModifiers is not null)
        {
            Stats.AddCostume(optionalStatModifiers);
        }

        (SizeType, RunSpeed, attackRange) = (row.SizeType, row.RunSpeed, row.AttackRange);
        atkElementType = defElementType = row.ElementalType;
        ResetCurrentHP();
    }

    protected CharacterBase(
        Simulator? simulator,
        CharacterStats stats,
        int characterId,
        ElementalType elementalType,
        CharacterSheet.Row? row,
        SizeType sizeType,
        float attackRange,
        float runSpeed)
    {
        Id = NewId.Create();
        Simulator = simulator!;
        Stats = stats;
        Buffs = new BuffMap(stats);
        CharacterId = characterId;
        RowData = row;
        (SizeType, RunSpeed, this.attackRange) = (sizeType, runSpeed, attackRange);
        atkElementType = defElementType = elementalType;
        ResetCurrentHP();
    }

    protected CharacterBase(CharacterBase value)
    {
        _root = value._root;
        Id = value.Id;
        Simulator = value.Simulator;
        CharacterId = value.CharacterId;
        SizeType = value.SizeType;
        atkElementType = value.atkElementType;
        attackRange = value.attackRange;
        defElementType = value.defElementType;
        RunSpeed = value.RunSpeed;
        RowData = value.RowData;
        AttackCountMax = value.AttackCountMax;
        Skills = value.Skills;
        Targets.AddRange(value.Targets);
        Stats = new CharacterStats(value.Stats);
        Buffs = new BuffMap(Stats, value.Buffs);
        CurrentHP = value.CurrentHP;
    }

    /// <summary>A bare fighter to look at.</summary>
    protected CharacterBase(CharacterSheet.Row row)
    {
        (Id, RowData) = (NewId.Create(), row);
        Simulator = null!;
        Stats = new CharacterStats(row, 0);
        Buffs = new BuffMap(Stats);
    }

    /// <summary>The battle that the fighter belongs to, bound at the latest when that battle is made.</summary>
    public Simulator Simulator { get; set; }

    /// <summary>The place in a chain of normal attacks.</summary>
    public int AttackCount { get; protected set; }

    public int AttackCountMax { get; protected set; }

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

    public bool IsDead => CurrentHP < 1;

    public bool IsAlive() => CurrentHP > 0;

    public abstract object Clone();

    public virtual void InitAI() => InitAI(Act);

    public void Tick() => _root!.Tick();

    public void Die() => OnDead();

    public void ResetCurrentHP() => CurrentHP = Math.Max(0, HP);

    public void Heal(long heal) => CurrentHP += heal;

    public bool GetChance(int chance) => Simulator.Random.Next(0, 100) < chance;

    public bool IsCritical(bool considerAttackCount = true)
    {
        var draw = Simulator.Random.Next(0, 100);
        var chance = considerAttackCount ? CRI + AttackCountHelper.GetAdditionalCriticalChance(AttackCount, AttackCountMax) : CRI;
        return chance >= draw;
    }

    public bool IsHit(ElementalResult result) =>
        HIT + (result is ElementalResult.Lose ? 50 : 0) <= Simulator.Random.Next(0, 100);

    /// <summary>Whether an attack of the caster reaches this fighter. A miss ends the caster's chain.</summary>
    public virtual bool IsHit(CharacterBase caster) => IsHit(caster, HitHelper.IsHit);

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

        AttackCount = AttackCount < AttackCountMax ? AttackCount + 1 : 1;
        return unchecked(damage * AttackCountHelper.GetDamageMultiplier(AttackCount, AttackCountMax));
    }

    protected bool IsHit(CharacterBase caster, Func<long, long, long, long, long, bool> rule)
    {
        if (caster.Buffs.Holds<Focus>())
        {
            return true;
        }

        var isHit = rule(caster.Level, caster.HIT, Level, HIT, Simulator.Random.Next(0, 100));
        if (!isHit)
        {
            caster.AttackCount = 0;
        }

        return isHit;
    }

    protected virtual void SetSkill()
    {
        usedSkill = null;
        Skills.Add(SkillFactory.GetV1(SkillRow(GameConfig.DefaultAttackId), 0, 100));
    }

    protected virtual void ReduceSkillCooldown() => Skills.ReduceCooldown();

    /// <summary>True when the fighter cannot use a skill.</summary>
    protected virtual bool OnPreSkill() => Buffs.Holds<Stun>();

    protected virtual BattleStatus.Skill? UseSkill()
    {
        var skill = Skills.PostSelect(Simulator.Random, Skills.GetSelectableSkills());
        usedSkill = Use(skill);
        Skills.SetCooldown(skill.SkillRow.Id, SkillRow(skill.SkillRow.Id).Cooldown);
        AddToLog(usedSkill);
        return usedSkill;
    }

    /// <summary>What a skill does to the one that used it, and the end of those that it killed.</summary>
    protected virtual void OnPostSkill(BattleStatus.Skill usedSkill)
    {
        var attacks = usedSkill.SkillInfos.Where(info => info.SkillCategory.IsAttack()).ToList();
        foreach (var vampiric in Buffs.ById<Vampiric>())
        {
            attacks.ForEach(attack => AddToLog(vampiric.GiveEffect(this, attack, Simulator.WaveTurn, Simulator.LogEvent)));
        }

        foreach (var bleed in Buffs.ById<Bleed>())
        {
            AddToLog(bleed.GiveEffect(this, Simulator.WaveTurn, Simulator.LogEvent));
        }

        foreach (var attack in attacks)
        {
            if (attack.Thorn > 0)
            {
                GiveThornDamage(attack.Thorn);
            }

            if (attack.IceShield is { } iceShield)
            {
                var frostBite = iceShield.FrostBite(Simulator.StatBuffSheet, Simulator.BuffLinkSheet!);
                AddBuff(frostBite);
                Simulator.Log.Add(new Tick(frostBite.RowData.Id, (CharacterBase)Clone(), usedSkill.SkillInfos, usedSkill.BuffInfos));
            }
        }

        if (IsDead)
        {
            OnDead();
        }

        var kills = usedSkill.SkillInfos.Where(info => info.IsDead).ToList();
        CountKillsForBeforeV100310(kills);
        FinishKilled(kills);
    }

    protected virtual void OnDead()
    {
        if (Simulator.LogEvent)
        {
            Simulator.Log.Add(new Dead((CharacterBase)Clone()));
        }
    }

    protected virtual void EndTurn()
    {
    }

    protected SkillSheet.Row SkillRow(int skillId) => Simulator.SkillSheet.TryGetValue(skillId, out var row)
        ? row
        : throw new KeyNotFoundException(skillId.ToString(CultureInfo.InvariantCulture));

    protected BattleStatus.Skill Use(Skill.Skill skill) => skill.Use(
        this,
        Simulator.WaveTurn,
        BuffFactory.GetBuffs(
            Stats,
            skill,
            Simulator.SkillBuffSheet,
            Simulator.StatBuffSheet,
            Simulator.SkillActionBuffSheet,
            Simulator.ActionBuffSheet),
        Simulator.LogEvent);

    /// <summary>Adds an event when the battle keeps a log.</summary>
    protected void AddToLog(EventBase e)
    {
        if (Simulator.LogEvent)
        {
            Simulator.Log.Add(e);
        }
    }

    private void InitAI(System.Action act)
    {
        SetSkill();
        _root = BT.Root();
        _root.OpenBranch(BT.Call(act));
    }

    private void Act()
    {
        usedSkill = null;
        if (IsAlive())
        {
            Buffs.ReduceDurations();
            ReduceSkillCooldown();
            if (OnPreSkill())
            {
                usedSkill = new Tick((CharacterBase)Clone());
                Simulator.Log.Add(usedSkill);
            }
            else
            {
                usedSkill = UseSkill();
            }

            if (usedSkill is not null)
            {
                OnPostSkill(usedSkill);
            }

            RemoveBuffs();
        }

        EndTurn();
    }

    private void RemoveBuffs()
    {
        if (Buffs.RemoveExpired(Simulator.BuffLimitSheet) && Simulator.LogEvent)
        {
            Simulator.Log.Add(new RemoveBuffs((CharacterBase)Clone()));
        }
    }

    private void GiveThornDamage(long targetThorn)
    {
        var before = Simulator.LogEvent ? (CharacterBase)Clone() : null;
        var damage = Math.Max(1, targetThorn - DEF);
        CurrentHP -= damage;
        if (before is not null)
        {
            var info = new BattleStatus.Skill.SkillInfo(
                Id, IsDead, damage, damage, critical: false, SkillCategory.TickDamage, Simulator.WaveTurn, target: (CharacterBase)Clone());
            Simulator.Log.Add(new TickDamage(0, before, [info], null));
        }
    }

    /// <summary>Everyone dies once, however many hits came after the last one.</summary>
    private void FinishKilled(List<BattleStatus.Skill.SkillInfo> kills)
    {
        foreach (var target in kills.Select(FindTarget).OfType<CharacterBase>().Distinct().ToList())
        {
            target.OnDead();
        }
    }

    /// <summary>The older quest counts leave out the first kill of each skill.</summary>
    private void CountKillsForBeforeV100310(List<BattleStatus.Skill.SkillInfo> kills)
    {
        foreach (var info in kills.Skip(1))
        {
            switch (FindTarget(info))
            {
                case Player player:
                    player.eventMapForBeforeV100310.Add((int)Quest.QuestEventType.Die, 1);
                    break;
                case Enemy { Targets: [Player player, ..] } enemy:
                    player.monsterMapForBeforeV100310.Add(enemy.CharacterId, 1);
                    break;
            }
        }
    }

    private CharacterBase? FindTarget(BattleStatus.Skill.SkillInfo info) => Targets.Find(target => target.Id == info.CharacterId);
}
