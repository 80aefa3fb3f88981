namespace Velmora.Model;

using Velmora.Arena;
using Velmora.Helper;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What fighters of the arena were and did before.</summary>
public partial class ArenaCharacter
{
    /// <summary>Without runes and collections, and with twice the hit points.</summary>
    public ArenaCharacter(IArenaSimulator simulator, ArenaPlayerDigest digest, ArenaSimulatorSheetsV1 sheets, bool isEnemy = false)
        : this(simulator, digest, sheets, sheets.CostumeStatSheet, hpModifier: null, isEnemy) => ResetCurrentHP();

    public void SpawnV2(ArenaCharacter target) => Spawn(target, ActV2);

    /// <summary>Runes as part of the costume; their skills know no other stats than hit points, attack and defence.</summary>
    public void SetRuneV1(List<RuneState> runes, RuneOptionSheet runeOptionSheet, SkillSheet skillSheet) =>
        SetRunes(runes, runeOptionSheet, option => AddRuneSkill(option, skillSheet, PowerV1(option), isCustom: false));

    public void SetRuneV2(List<RuneState> runes, RuneOptionSheet runeOptionSheet, SkillSheet skillSheet) =>
        SetRunes(runes, runeOptionSheet, option => AddRuneSkill(
            option, skillSheet, NumberConversionHelper.SafeDecimalToInt32(RuneHelper.GetSkillPower(option, Stats)), isCustom: true));

    private void SetRunes(
        List<RuneState> runes, RuneOptionSheet runeOptionSheet, System.Action<RuneOptionSheet.Row.RuneOptionInfo> addSkill)
    {
        foreach (var option in runeOptionSheet.OptionsOf(runes))
        {
            AddRuneAsCostume(option);
            addSkill(option);
        }
    }

    private long PowerV1(RuneOptionSheet.Row.RuneOptionInfo option) => option switch
    {
        { StatReferenceType: not StatReferenceType.Caster } => 0,
        { SkillValueType: StatModifier.OperationType.Add } => (long)option.SkillValue,
        { SkillStatType: StatType.HP or StatType.ATK or StatType.DEF } => RuneHelper.GetSkillPower(option, Stats),
        _ => 0,
    };

    /// <summary>Neither a stun nor what a skill does to its user counts.</summary>
    private void ActV2()
    {
        if (IsDead)
        {
            return;
        }

        ReduceDurationOfBuffs();
        ReduceSkillCooldown();
        UseSkill();
        RemoveBuffs();
    }
}
