/*
 * One fighter of an arena battle, from its loadout to its turns. Spawn has to set the target and
 * build the behaviour tree before the first Tick; each Tick then runs one turn, in which durations
 * and cooldowns drop, a skill is used unless something prevents it, its after-effects follow and
 * expired buffs go. Results are appended to the log of the simulator, which also supplies the
 * random numbers, so changing the order of draws changes the battle. Records get clones, which
 * later turns do not alter.
 */
namespace Velmora.Model;

using BTAI;
using Libzarn.Action;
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
public partial class ArenaCharacter : Fighter
{
    public const decimal CriticalMultiplier = 1.5m;

    /// <summary>
    /// Cooldowns by skill id. AddRuneSkill fills the map, and UseSkill takes them from here instead
    /// of from the skill table.
    /// </summary>
    public readonly Dictionary<int, int> RuneSkillCooldownMap = [];

    /// <summary>What the fighter did on its last turn.</summary>
    public BattleStatus.Arena.ArenaSkill? UsedSkill;

    private readonly SkillSheet _skillSheet;
    private readonly SkillBuffSheet _skillBuffSheet;
    private readonly StatBuffSheet _statBuffSheet;
    private readonly SkillActionBuffSheet _skillActionBuffSheet;
    private readonly ActionBuffSheet _actionBuffSheet;
    private readonly BuffLinkSheet? _buffLinkSheet;
    private readonly ArenaSkills _skills;
    /// <summary>
    /// Kept apart from the equipment skills because they are tried first and have cooldowns of
    /// their own.
    /// </summary>
    private readonly ArenaSkills _runeSkills = [];
    /// <summary>
    /// When false, the power of an arena buff skill is not forced into its enhanceable stat buffs.
    /// </summary>
    private readonly bool _setExtraValueBuffBeforeGetBuffs;
    private ArenaCharacter? _target;
    private Root? _root;

    /// <summary>
    /// The order of the steps counts: rune stats and collections complete the stats, then the hit
    /// points are reset to match them, and the rune skills come last because their power is
    /// computed from the finished stats.
    /// </summary>
    public ArenaCharacter(
        IArenaSimulator simulator,
        ArenaPlayerDigest digest,
        ArenaSimulatorSheets sheets,
        long hpModifier,
        List<StatModifier> collectionModifiers,
        bool isEnemy = false,
        bool setExtraValueBuffBeforeGetBuffs = false)
        : this(simulator, digest, sheets, sheets.CostumeStatSheet, hpModifier, isEnemy)
    {
        _setExtraValueBuffBeforeGetBuffs = setExtraValueBuffBeforeGetBuffs;
        _buffLinkSheet = simulator.BuffLinkSheet;

        // Only runes that sit in a slot give stats and skills, while the level bonus below is
        // computed from the whole rune state of the digest.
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

    /// <summary>
    /// A snapshot for records. Sheets, simulator and skills are shared and not cloned, so a
    /// cooldown set on a copy would show in the source too. The behaviour tree is left behind, so a
    /// copy cannot Tick before a Spawn of its own.
    /// </summary>
    protected ArenaCharacter(ArenaCharacter value) : base(value)
    {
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
        _skills = value._skills;
        AttackCount = value.AttackCount;
        _target = value._target;
    }

    /// <summary>
    /// The part that both public ways of construction share. The character row is looked up once
    /// for the base call and again in the body, since a base argument cannot leave a local behind.
    /// </summary>
    private ArenaCharacter(
        IArenaSimulator simulator,
        ArenaPlayerDigest digest,
        SimulatorSheetsV1 sheets,
        CostumeStatSheet costumeStatSheet,
        long? hpModifier,
        bool isEnemy)
        : base(GetStat(
            digest,
            CharacterRow(sheets.CharacterSheet, digest.CharacterId),
            sheets.EquipmentItemSetEffectSheet,
            costumeStatSheet,
            hpModifier))
    {
        // The weapon sets the element of attacks, the armor that of defence.
        OffensiveElementalType = GetElementalType(digest.Equipments, ItemSubType.Weapon);
        DefenseElementalType = GetElementalType(digest.Equipments, ItemSubType.Armor);
        var row = CharacterRow(sheets.CharacterSheet, digest.CharacterId);
        (SizeType, RunSpeed, AttackRange) = (row.SizeType, row.RunSpeed, row.AttackRange);
        IsEnemy = isEnemy;
        CharacterId = digest.CharacterId;

        _skillSheet = sheets.SkillSheet;
        _skillBuffSheet = sheets.SkillBuffSheet;
        _statBuffSheet = sheets.StatBuffSheet;
        _skillActionBuffSheet = sheets.SkillActionBuffSheet;
        _actionBuffSheet = sheets.ActionBuffSheet;

        Simulator = simulator;
        _skills = GetSkills(digest.Equipments, sheets.SkillSheet);
        AttackCountMax = AttackCountHelper.GetCountMax(digest.Level);
    }

    public IArenaSimulator Simulator { get; }

    public BattleStatus.Arena.ArenaSkill? SkillLog { get; set; }

    public ElementalType OffensiveElementalType { get; }

    public ElementalType DefenseElementalType { get; }

    public SizeType SizeType { get; }

    public float RunSpeed { get; }

    public float AttackRange { get; }

    public int CharacterId { get; }

    public bool IsEnemy { get; }

    protected override IRandom Random => Simulator.Random;

    protected override BuffLimitSheet BuffLimitSheet => Simulator.BuffLimitSheet;

    public override ArenaCharacter Clone() => new ArenaCharacter(this);

    public void Spawn(ArenaCharacter target) => Spawn(target, Act);

    public void ReduceDurationOfBuffs() => Buffs.ReduceDurations();

    /// <summary>Those whose time is over.</summary>
    public void RemoveBuffs() => Buffs.RemoveExpired(BuffLimitSheet);

    public void Tick() => _root!.Tick();

    /// <summary>
    /// Whether an attack of the caster reaches this fighter, both taken for equally high. A miss ends the caster's chain.
    /// </summary>
    public virtual bool IsHit(ArenaCharacter caster) => IsHit(caster, HitHelper.IsHitWithoutLevelCorrection);

    /// <summary>
    /// The draw runs from 0 to 99 and an equal number counts, so a CRI of 10 succeeds on 0 to 10,
    /// 11 cases in 100. The bonus for the attack count is tried against the same draw: with a bonus
    /// of 20, draws up to 30 succeed. One number is drawn either way.
    /// </summary>
    public bool IsCritical(bool considerAttackCount = true)
    {
        var draw = Random.Next(0, 100);
        return CRI >= draw ||
            (considerAttackCount && CRI + AttackCountHelper.GetAdditionalCriticalChance(AttackCount, AttackCountMax) >= draw);
    }

    /// <summary>What a skill does to the one that used it.</summary>
    public virtual void OnPostSkill(BattleStatus.Arena.ArenaSkill usedSkill)
    {
        // Gathered once, as the list serves both healing and thorns. Without an attack in it, only
        // the bleeds act.
        var attacks = usedSkill.SkillInfos.Where(info => info.SkillCategory.IsAttack()).ToList();
        // Healing comes before bleeding, and thorns come last; the order settles the hit points in
        // each record. Two vampiric buffs and three attacks make six records.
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
            // Checked for each attack info, so several hits on a thorny target hurt this fighter
            // several times.
            if (attack.Target.Thorn > 0)
            {
                Simulator.Log.Add(GiveThornDamage(attack.Target.Thorn));
            }

            if (attack.IceShield is { } iceShield)
            {
                var frostBite = iceShield.FrostBite(_statBuffSheet, _buffLinkSheet!);
                // The frost bite goes on this fighter, the one that attacked. Durations were
                // already lowered this turn, so its first turn is counted off at the start of the
                // next one.
                AddBuff(frostBite);
                Simulator.Log.Add(new ArenaTick(frostBite.RowData.Id, Clone(), usedSkill.SkillInfos, usedSkill.BuffInfos));
            }
        }
    }

    /// <summary>
    /// Each call builds a new tree with a single branch, so one Tick runs the given act once.
    /// </summary>
    private void Spawn(ArenaCharacter target, System.Action act)
    {
        _target = target;
        _root = new Root();
        _root.OpenBranch(BT.Call(act));
    }

    /// <summary>
    /// Durations drop at the start of a turn but spent buffs go at its end. A buff of duration 2
    /// taken on during this turn falls to 1 in the next and to 0 in the one after, where it still
    /// works until RemoveBuffs.
    /// </summary>
    private void Act()
    {
        if (IsDead)
        {
            return;
        }

        ReduceDurationOfBuffs();
        ReduceSkillCooldown();
        // True means that the turn is lost. An empty record is logged even so, which gives
        // OnPostSkill something to work on, and a bleed still hurts.
        if (OnPreSkill())
        {
            UsedSkill = new ArenaTick(Clone());
            Simulator.Log.Add(UsedSkill);
        }
        else
        {
            UsedSkill = UseSkill();
        }

        OnPostSkill(UsedSkill);
        RemoveBuffs();
    }

    /// <summary>
    /// Runs before the choice of a skill, and on lost turns as well.
    /// </summary>
    public void ReduceSkillCooldown()
    {
        _skills.ReduceCooldown();
        _runeSkills.ReduceCooldown();
    }

    public BattleStatus.Arena.ArenaSkill UseSkill()
    {
        // Equipment skills are drawn only when no rune skill came up, so the number of draws in a
        // turn can vary.
        var runeSkill = _runeSkills.SelectWithoutDefaultAttack(Random);
        var skill = runeSkill ?? _skills.Select(Random);
        var hasExtraValueBuff = _setExtraValueBuffBeforeGetBuffs &&
            skill is Skill.Arena.ArenaBuffSkill &&
            (skill.Power > 0 || skill.ReferencedStatType is not StatType.NONE);
        // The buffs are built anew at each use from the stats of this moment, so the power of a
        // bleed follows the current attack.
        UsedSkill = skill.Use(
            this,
            _target!,
            Simulator.Turn,
            BuffFactory.GetBuffs(
                Stats, skill, _skillBuffSheet, _statBuffSheet, _skillActionBuffSheet, _actionBuffSheet, hasExtraValueBuff));

        var row = SkillRow(_skillSheet, skill.SkillRow.Id);
        // The cooldown goes to the list that the skill came from: by the table for equipment, by
        // the rune option for runes.
        if (runeSkill is null)
        {
            _skills.SetCooldown(row.Id, row.Cooldown);
        }
        else
        {
            _runeSkills.SetCooldown(row.Id, RuneSkillCooldownMap[row.Id]);
        }

        // Logged before OnPostSkill runs, so the skill stands ahead of its after-effects in the
        // log.
        Simulator.Log.Add(UsedSkill);
        return UsedSkill;
    }

    public ArenaTickDamage GiveThornDamage(long targetThorn)
    {
        var before = Clone();
        // Thorns are reduced by defence alone and cost at least 1: 100 against a DEF of 30 takes
        // 70, against 150 it takes 1.
        var damage = Math.Max(1, targetThorn - DEF);
        CurrentHP -= damage;
        return new ArenaTickDamage(
            0,
            before,
            [
                new BattleStatus.Arena.ArenaSkill.ArenaSkillInfo(
                    Clone(), damage, critical: false, SkillCategory.TickDamage, Simulator.Turn),
            ],
            null);
    }
}
