/*
 * Runs the turn of a fighter in a simulated battle, from choosing a skill to the deaths it causes.
 * InitAI fills the skills and builds a behaviour tree with the turn as its action, so it has to
 * run before Tick. A living fighter then counts down buffs and cooldowns, uses a skill or sits out
 * a stun, takes the aftermath in OnPostSkill and drops expired buffs. Random numbers, sheets and
 * the log come from the Simulator, so a fighter without one can be looked at but cannot act.
 */
namespace Velmora.Model;

using BTAI;
using Libzarn.Action;
using Velmora.Battle;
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
public abstract partial class CharacterBase : Fighter
{
    public readonly CharacterSheet.Row? RowData;
    public readonly int CharacterId;
    public readonly SizeType SizeType;
    public readonly float RunSpeed;
    public readonly Skills Skills = [];

    /// <summary>The buff skills of the food that was eaten; no fight selects from them.</summary>
    public readonly Skills BuffSkills = [];

    /// <summary>
    /// FindTarget looks up the victims of a skill here by Id, so a fighter missing from this list
    /// is neither counted nor finished as a kill.
    /// </summary>
    public readonly List<CharacterBase> Targets = [];

    public ElementalType AtkElementType;
    public ElementalType DefElementType;
    public float AttackRange;

    /// <summary>What the fighter did on its last turn.</summary>
    public BattleStatus.Skill? UsedSkill;

    /// <summary>
    /// Null until InitAI has run. A copy shares the tree of its source, whose action is still bound
    /// to the source.
    /// </summary>
    private Root? _root;

    /// <summary>
    /// Finds the row first and throws if the sheet lacks the character. The optional modifiers are
    /// added on top of the finished base stats.
    /// </summary>
    protected CharacterBase(
        Simulator? simulator,
        CharacterSheet characterSheet,
        int characterId,
        int level,
        IEnumerable<StatModifier>? optionalStatModifiers = null)
        : this(simulator, CharacterRow(characterSheet, characterId), level)
    {
        if (optionalStatModifiers is not null)
        {
            Stats.AddCostume(optionalStatModifiers);
            // The inner constructor filled the hit points before the modifiers were added, so they
            // are filled again up to the new maximum.
            ResetCurrentHP();
        }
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
        : base(stats)
    {
        // Null is let through because the battle may be bound later through the property. Until
        // then anything that reads Random, BuffLimitSheet or the log fails.
        Simulator = simulator!;
        CharacterId = characterId;
        RowData = row;
        (SizeType, RunSpeed, AttackRange) = (sizeType, runSpeed, attackRange);
        AtkElementType = DefElementType = elementalType;
        ResetCurrentHP();
    }

    /// <summary>
    /// Stats, buffs and the target list are copied, while Skills and the fighters inside Targets
    /// are shared with the source. UsedSkill and BuffSkills are not carried over.
    /// </summary>
    protected CharacterBase(CharacterBase value) : base(value)
    {
        _root = value._root;
        Simulator = value.Simulator;
        CharacterId = value.CharacterId;
        SizeType = value.SizeType;
        AtkElementType = value.AtkElementType;
        AttackRange = value.AttackRange;
        DefElementType = value.DefElementType;
        RunSpeed = value.RunSpeed;
        RowData = value.RowData;
        AttackCountMax = value.AttackCountMax;
        Skills = value.Skills;
        Targets.AddRange(value.Targets);
    }

    /// <summary>A bare fighter to look at.</summary>
    protected CharacterBase(CharacterSheet.Row row) : base(new CharacterStats(row, 0))
    {
        RowData = row;
        Simulator = null!;
    }

    private CharacterBase(Simulator? simulator, CharacterSheet.Row row, int level)
        : this(
            simulator,
            new CharacterStats(row, level),
            row.Id,
            row.ElementalType,
            row,
            row.SizeType,
            row.AttackRange,
            row.RunSpeed)
    {
    }

    /// <summary>The battle that the fighter belongs to, bound at the latest when that battle is made.</summary>
    public Simulator Simulator { get; set; }

    protected override IRandom Random => Simulator.Random;

    protected override BuffLimitSheet? BuffLimitSheet => Simulator.BuffLimitSheet;

    public bool IsAlive() => CurrentHP > 0;

    /// <summary>A picture for the log, when the battle keeps one.</summary>
    public CharacterBase? CloneIf(bool copyCharacter) => copyCharacter ? (CharacterBase)Clone() : null;

    public virtual void InitAI() => InitAI(Act);

    /// <summary>
    /// Plays one turn, and throws if InitAI has not built the tree.
    /// </summary>
    public void Tick() => _root!.Tick();

    public void Die() => OnDead();

    /// <summary>
    /// The draw runs from 0 to 99, so a chance of 0 never succeeds and 100 always does.
    /// </summary>
    public bool GetChance(int chance) => Random.Next(0, 100) < chance;

    public bool IsCritical(bool considerAttackCount = true)
    {
        var draw = Random.Next(0, 100);
        // With considerAttackCount the place in the chain of normal attacks adds to the chance, so
        // the result depends on the AttackCount that GetDamage last set.
        var chance = considerAttackCount ? CRI + AttackCountHelper.GetAdditionalCriticalChance(AttackCount, AttackCountMax) : CRI;
        return chance >= draw;
    }

    public bool IsHit(ElementalResult result) =>
        HIT + (result is ElementalResult.Lose ? 50 : 0) <= Random.Next(0, 100);

    /// <summary>Whether an attack of the caster reaches this fighter. A miss ends the caster's chain.</summary>
    public virtual bool IsHit(CharacterBase caster) => IsHit(caster, HitHelper.IsHit);

    protected virtual void SetSkill()
    {
        UsedSkill = null;
        // Power 0 and chance 100: the default attack gets nothing extra. Overrides call this first
        // and then add their own skills.
        Skills.Add(SkillFactory.GetV1(SkillRow(Simulator.SkillSheet, GameConfig.DefaultAttackId), 0, 100));
    }

    protected virtual void ReduceSkillCooldown() => Skills.ReduceCooldown();

    /// <summary>
    /// Selects, uses, starts the cooldown and logs, in that order. Act accepts null from an
    /// override and then skips OnPostSkill.
    /// </summary>
    protected virtual BattleStatus.Skill? UseSkill()
    {
        var skill = Skills.PostSelect(Random, Skills.GetSelectableSkills());
        UsedSkill = Use(skill);
        // The cooldown is read from the simulator's sheet by skill id, not from the row that the
        // skill carries.
        Skills.SetCooldown(skill.SkillRow.Id, SkillRow(Simulator.SkillSheet, skill.SkillRow.Id).Cooldown);
        AddToLog(UsedSkill);
        return UsedSkill;
    }

    /// <summary>What a skill does to the one that used it, and the end of those that it killed.</summary>
    protected virtual void OnPostSkill(BattleStatus.Skill usedSkill)
    {
        var attacks = usedSkill.SkillInfos.Where(info => info.SkillCategory.IsAttack()).ToList();
        foreach (var vampiric in Buffs.ById<Vampiric>())
        {
            // GiveEffect is an argument and so runs before AddToLog checks the setting; the effect
            // happens in battles without a log too.
            attacks.ForEach(attack => AddToLog(vampiric.GiveEffect(this, attack, Simulator.WaveTurn, Simulator.LogEvent)));
        }

        foreach (var bleed in Buffs.ById<Bleed>())
        {
            // Bleeding comes after the vampiric effect and before the thorns. Its damage can kill
            // the fighter, which is why IsDead is checked only further down.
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
                // The frostbite goes to the fighter that attacked, not to the holder of the ice
                // shield.
                AddBuff(frostBite);
                Simulator.Log.Add(new Tick(frostBite.RowData.Id, (CharacterBase)Clone(), usedSkill.SkillInfos, usedSkill.BuffInfos));
            }
        }

        // Reached once after bleeding and thorns, so the fighter's own death is reported before
        // the deaths of its targets.
        if (IsDead)
        {
            OnDead();
        }

        var kills = usedSkill.SkillInfos.Where(info => info.IsDead).ToList();
        // Counting has to come before finishing. Both look up victims in Targets, and a dying
        // enemy calls RemoveTarget on the player.
        CountKillsForBeforeV100310(kills);
        FinishKilled(kills);
    }

    protected virtual void OnDead()
    {
        if (Simulator.LogEvent)
        {
            // The picture is taken at the moment of death. Overrides call this first and then take
            // the fighter out of its opponent's targets.
            Simulator.Log.Add(new Dead((CharacterBase)Clone()));
        }
    }

    protected virtual void EndTurn()
    {
    }

    /// <summary>
    /// The buffs are worked out from the current Stats before the skill is used, because arguments
    /// are evaluated first.
    /// </summary>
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
        // Calls the virtual SetSkill, so subclasses add their skills here, before the first turn
        // can select one.
        SetSkill();
        _root = BT.Root();
        _root.OpenBranch(BT.Call(act));
    }

    private void Act()
    {
        UsedSkill = null;
        if (IsAlive())
        {
            // Durations go down at the start, but expired buffs are removed only at the end by
            // RemoveBuffs, after the skill and its aftermath.
            Buffs.ReduceDurations();
            ReduceSkillCooldown();
            if (OnPreSkill())
            {
                // A stunned turn still yields a UsedSkill, so OnPostSkill runs and bleeding goes
                // on during a stun.
                UsedSkill = new Tick((CharacterBase)Clone());
                Simulator.Log.Add(UsedSkill);
            }
            else
            {
                UsedSkill = UseSkill();
            }

            if (UsedSkill is not null)
            {
                OnPostSkill(UsedSkill);
            }

            RemoveBuffs();
        }

        // Runs for a dead fighter as well, so whatever a subclass does at the end of a turn is not
        // skipped.
        EndTurn();
    }

    private void RemoveBuffs()
    {
        // RemoveExpired must stay on the left: it does the removing, which has to happen without a
        // log too.
        if (Buffs.RemoveExpired(BuffLimitSheet) && Simulator.LogEvent)
        {
            Simulator.Log.Add(new RemoveBuffs((CharacterBase)Clone()));
        }
    }

    private void GiveThornDamage(long targetThorn)
    {
        // Taken before the damage so that the log can show both states; null when no log is kept.
        var before = CloneIf(Simulator.LogEvent);
        // Defence softens thorns, but at least 1 gets through: 100 against DEF 30 gives 70, and 20
        // against DEF 30 gives 1.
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
        // Distinct keeps a target hit by several deadly entries from dying twice. ToList finishes
        // the lookups before OnDead can change Targets.
        foreach (var target in kills.Select(FindTarget).OfType<CharacterBase>().Distinct().ToList())
        {
            target.OnDead();
        }
    }

    /// <summary>The older quest counts leave out the first kill of each skill.</summary>
    private void CountKillsForBeforeV100310(List<BattleStatus.Skill.SkillInfo> kills)
    {
        // Counts entries, not fighters: three deadly entries add two, even when they name the same
        // target.
        foreach (var info in kills.Skip(1))
        {
            switch (FindTarget(info))
            {
                // Must precede the enemy case only in meaning, not in type: a slain player counts
                // its own death, a slain enemy counts for the player that it targets.
                case Player player:
                    player.EventMapForBeforeV100310.Add((int)Quest.QuestEventType.Die, 1);
                    break;
                case Enemy { Targets: [Player player, ..] } enemy:
                    player.MonsterMapForBeforeV100310.Add(enemy.CharacterId, 1);
                    break;
            }
        }
    }

    /// <summary>
    /// Gives null when no current target has the id; callers skip such entries.
    /// </summary>
    private CharacterBase? FindTarget(BattleStatus.Skill.SkillInfo info) => Targets.Find(target => target.Id == info.CharacterId);
}
