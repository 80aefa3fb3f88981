namespace Velmora.L10n;

using Velmora.Model.InfiniteTower;

/// <summary>Who may climb a floor of the tower.</summary>
public static class ConditionExtensions
{
    /// <summary>The text of a condition; empty when there is none.</summary>
    public static string GetConditionText(this InfiniteTowerBattleCondition condition) => condition.Type switch
    {
        BattleConditionType.CP =>
            Bounds("-", "CP", condition.RequiredCp, condition.MaxCp, cp => cp.Parted()),
        BattleConditionType.ItemGrade => Bounds(
            ", ", "ITEM_GRADE", condition.MinItemGrade, condition.MaxItemGrade, grade => L10nManager.Localize($"UI_ITEM_GRADE_{grade}")),
        BattleConditionType.ItemLevel => Bounds(", ", "ITEM_LEVEL", condition.MinItemLevel, condition.MaxItemLevel, level => level),
        BattleConditionType.ForbiddenRuneTypes =>
            L10nManager.Localize(
                "UI_CONDITION_FORBIDDEN_RUNE_TYPES",
                string.Join(", ", condition.ForbiddenRuneTypes.Select(type => type.GetLocalizedString()))),
        BattleConditionType.RequiredElementalType =>
            L10nManager.Localize(
                "UI_CONDITION_REQUIRED_ELEMENTAL_TYPE",
                $"<size=125%>{string.Concat(condition.RequiredElementalTypes.Select(type => type.GetElementalIcon()))}</size>"),
        BattleConditionType.ForbiddenItemSubTypes =>
            L10nManager.Localize(
                "UI_CONDITION_FORBIDDEN_ITEM_SUB_TYPES",
                string.Join(", ", condition.ForbiddenItemSubTypes.Select(type => type.GetLocalizedItemSubTypeText()))),
        _ => throw new ArgumentOutOfRangeException(nameof(condition), condition.Type, null),
    };

    private static string Bounds(string separator, string key, long? least, long? most, Func<long, object> say) =>
        string.Join(separator, new[]
        {
            least is { } from ? L10nManager.Localize($"UI_CONDITION_MIN_{key}", say(from)) : null,
            most is { } to ? L10nManager.Localize($"UI_CONDITION_MAX_{key}", say(to)) : null,
        }.Where(text => text is not null));
}
