namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.InfiniteTower;

/// <summary>One rule of a floor.</summary>
public sealed class InfiniteTowerConditionItem : Component
{
    /// <summary>Whether the name stands beside the rule, which takes the room that is left.</summary>
    public required bool IsFlat { get; init; }

    public required Image Mark { get; init; }

    public required Label Name { get; init; }

    public required Label ConditionText { get; init; }

    public void SetBattleCondition(InfiniteTowerBattleCondition condition)
    {
        Mark.Sprite = Assets.Load<Sprite>(condition.IsKept() ? "icon/check" : "icon/cross");
        Name.Text = L10nManager.Localize($"BATTLE_CONDITION_TYPE_{condition.Type}");
        ConditionText.Text = condition.GetConditionText();
        if (IsFlat)
        {
            ConditionText.Margins = ConditionText.Margins with { Left = Math.Min(Name.PreferredSize().X, Name.Rect.Size.X) + 8 };
        }
    }
}
