namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.InfiniteTower;

public sealed class InfiniteTowerConditionItem : Component
{
    /// <summary>Always, or how likely.</summary>
    public required Label guaranteedText { get; init; }

    public required Label targetText { get; init; }

    public required Label conditionText { get; init; }

    public void SetBattleCondition(InfiniteTowerBattleCondition condition) =>
        (guaranteedText.Text, targetText.Text, conditionText.Text) = (L10nManager.Localize($"BATTLE_CONDITION_TYPE_{condition.Type}"), string.Empty, condition.GetConditionText());

    /// <param name="condition">What may happen.</param>
    /// <param name="chance">In percent; certain without one.</param>
    public void SetBuffCondition(InfiniteTowerCondition condition, float? chance)
    {
        SetSelectedCondition(condition);
        guaranteedText.Text = chance is { } percent
            ? string.Create(CultureInfo.InvariantCulture, $"{percent:0.##}%")
            : L10nManager.Localize("UI_CONDITION_REQUIRED");
    }

    /// <summary>It has been drawn.</summary>
    public void SetSelectedCondition(InfiniteTowerCondition condition)
    {
        guaranteedText.Text = string.Empty;
        targetText.Text = string.Join(", ", (condition.TargetType ?? []).Select(type => type.GetLocalizedString()));
        conditionText.Text = condition.GetStatModifier().StatModifierToString();
    }
}
