namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>The buffs that stars buy, and the one of them that the player takes into his next fight.</summary>
internal static class StageBuffs
{
    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static string Key => $"HackAndSlash.SelectedBonusSkillId.{States.Instance.CurrentAvatarState?.Address}";

    /// <summary>The buff that the player has chosen; 0 while he has chosen none.</summary>
    public static int Chosen
    {
        get => Preferences.GetInt(Key) is var id && TableSheets.Instance.CrystalRandomBuffSheet.ContainsKey(id) ? id : 0;
        set => Preferences.Set(Key, value);
    }

    /// <summary>The buff for the next fight: the player's choice, or else the best that was drawn.</summary>
    public static int? Next => Chosen is > 0 and var chosen ? chosen : Drawn(States.Instance.CrystalRandomSkillState).FirstOrDefault()?.Id;

    /// <summary>The skills of the buff in a fight on a stage; none on a won stage, or on one whose stars have not bought it.</summary>
    public static List<Skill> SkillsFor(int stageId) =>
        States.Instance is { CrystalRandomSkillState: { } state, CurrentAvatarState.WorldInformation: var worlds }
            && state.StageId == stageId
            && !worlds.IsStageCleared(stageId)
            && Next is { } id
            ? [CrystalRandomSkillState.GetSkill(id, TableSheets.Instance.CrystalRandomBuffSheet, TableSheets.Instance.SkillSheet)]
            : [];

    /// <summary>The drawn buffs, the best first.</summary>
    public static IEnumerable<CrystalRandomBuffSheet.Row> Drawn(CrystalRandomSkillState? state) => (state?.SkillIds ?? [])
        .Where(TableSheets.Instance.CrystalRandomBuffSheet.ContainsKey)
        .Select(id => TableSheets.Instance.CrystalRandomBuffSheet[id])
        .OrderBy(row => row.Rank)
        .ThenBy(row => row.Id);

    /// <summary>The stars gathered on a stage. The chain keeps them for one stage only.</summary>
    public static int StarsOf(int stageId) =>
        States.Instance.CrystalRandomSkillState is { } state && state.StageId == stageId ? state.StarCount : 0;

    public static int StarsNeeded(int stageId) =>
        TableSheets.Instance.CrystalStageBuffGachaSheet.TryGetValue(stageId, out var row) ? row.MaxStar : 0;

    public static SkillSheet.Row? Skill(this CrystalRandomBuffSheet.Row row) =>
        TableSheets.Instance.SkillSheet.TryGetValue(row.SkillId, out var skill) ? skill : null;

    /// <summary>The grade of the cell in which a buff of a rank lies.</summary>
    public static int Grade(this CrystalRandomBuffSheet.Row row) => row.Rank switch
    {
        CrystalRandomBuffSheet.Row.BuffRank.SS => 8,
        CrystalRandomBuffSheet.Row.BuffRank.S => 7,
        CrystalRandomBuffSheet.Row.BuffRank.A => 5,
        _ => 3,
    };

    public static string Icon(this SkillSheet.Row skill) => "icon/" + skill.SkillCategory switch
    {
        SkillCategory.HPBuff or SkillCategory.Heal => "heart",
        SkillCategory.DefenseBuff => "guard",
        SkillCategory.DamageReductionBuff => "shelter",
        SkillCategory.CriticalBuff or SkillCategory.CriticalDamageBuff => "fury",
        SkillCategory.HitBuff => "aim",
        SkillCategory.SpeedBuff => "speed",
        SkillCategory.Debuff => "boss",
        _ => "strike",
    };

    /// <summary>Whose stat a buff changes, when it is not the hero's, and by how much.</summary>
    public static string Effect(this SkillSheet.Row skill)
    {
        var tables = TableSheets.Instance;
        if (!tables.SkillBuffSheet.TryGetValue(skill.Id, out var buffs))
        {
            return string.Empty;
        }

        var effect = string.Join(", ", buffs.BuffIds.Select(id => tables.StatBuffSheet[id]).Select(buff => buff.StatType == StatType.DRR
            ? StatExtensions.DamageReductionToString(buff.Value)
            : string.Create(Numbers.Culture, $"{buff.StatType} {buff.StatType.ToPercent(buff.Value):+0;-0}%")));
        return skill.SkillTargetType is SkillTargetType.Enemy or SkillTargetType.Enemies
            ? L10nManager.Localize("UI_BUFF_ON_ENEMIES", effect)
            : effect;
    }
}
