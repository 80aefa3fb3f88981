/*
 * Builds a monster that fights one player in a stage. The constructors put the player first in
 * Targets, which OnDead relies on when it removes the monster from that player's targets. SetSkill
 * runs through InitAI and needs both the stage simulator and RowData, which some constructors
 * leave null; such monsters cannot be given an AI.
 */
namespace Velmora.Model;

using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>A monster. Its only target is the player.</summary>
public class Enemy : CharacterBase
{
    /// <summary>Where the stage put it.</summary>
    public int SpawnIndex = -1;

    /// <summary>
    /// Set only by the two constructors that take a player and a row. Copies do not carry it.
    /// </summary>
    private readonly IStageSimulator? _stageSimulator;

    public Enemy(Player player, CharacterSheet.Row rowData, int monsterLevel, IEnumerable<StatModifier>? optionalStatModifiers = null)
        : base(player.Simulator, player.Simulator.CharacterSheet, rowData.Id, monsterLevel, optionalStatModifiers)
    {
        // The cast throws when the player's battle is not a stage.
        _stageSimulator = (IStageSimulator)player.Simulator;
        Targets.Add(player);
        PostConstruction();
    }

    public Enemy(Player player, CharacterStats stats, CharacterSheet.Row rowData, ElementalType elementalType)
        : this(player, stats, rowData.Id, elementalType, rowData) => _stageSimulator = (IStageSimulator?)player.Simulator;

    public Enemy(Player player, CharacterStats stats, int characterId, ElementalType elementalType)
        : this(player, stats, characterId, elementalType, null)
    {
    }

    /// <summary>
    /// Has no player, so Targets stays empty and OnDead would fail at its first element.
    /// </summary>
    public Enemy(CharacterSheet.Row rowData) : base(rowData)
    {
    }

    protected Enemy(Enemy value) : base(value)
    {
        SpawnIndex = value.SpawnIndex;
        PostConstruction();
    }

    /// <summary>
    /// Size, range and speed are fixed here even when a row is given.
    /// </summary>
    private Enemy(Player player, CharacterStats stats, int characterId, ElementalType elementalType, CharacterSheet.Row? rowData)
        : base(player.Simulator, stats, characterId, elementalType, rowData, SizeType.XL, 4f, 0.3f)
    {
        Targets.Add(player);
        PostConstruction();
    }

    public override Enemy Clone() => new Enemy(this);

    /// <summary>Attack skills take their power from the monster's attack; each skill of a monster always has a chance.</summary>
    protected override void SetSkill()
    {
        base.SetSkill();
        // Three tenths of the attack: ATK 1000 gives power 300.
        var power = NumberConversionHelper.SafeDecimalToInt64(ATK * 0.3m);
        // A set, so a skill listed twice for the monster is added once. The loop below follows the
        // order of the skill sheet, not of the monster's list.
        var skillIds = _stageSimulator!.EnemySkillSheet.OrderedList!
            .Where(row => row.CharacterId == RowData!.Id)
            .Select(row => row.SkillId)
            .ToHashSet();
        foreach (var row in Simulator.SkillSheet.OrderedList!.Where(row => skillIds.Contains(row.Id)))
        {
            Skills.Add(SkillFactory.GetV1(row, row.SkillType is SkillType.Buff or SkillType.Debuff ? 0 : power, 100));
        }
    }

    protected override void OnDead()
    {
        base.OnDead();
        ((Player)Targets[0]).RemoveTarget(this);
    }

    /// <summary>
    /// With a maximum of 1 the chain stays at its first link, since GetDamage returns to 1 each
    /// time.
    /// </summary>
    private void PostConstruction() => AttackCountMax = 1;
}
