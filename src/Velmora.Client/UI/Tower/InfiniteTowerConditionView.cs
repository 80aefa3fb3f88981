namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>What a floor asks for, or what may happen there.</summary>
public sealed class InfiniteTowerConditionView : Component
{
    public required Label titleText { get; init; }

    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }

    public required SceneObject noConditionsText { get; init; }

    public void ShowRules(InfiniteTowerFloorSheet.Row floor)
    {
        titleText.Text = L10nManager.Localize("UI_INFINITETOWER_BATTLE_CONDITION");
        Fill(floor.GetBattleConditions(), (item, condition) => item.SetBattleCondition(condition));
    }

    /// <summary>What may happen, and how likely.</summary>
    public void ShowChances(InfiniteTowerFloorSheet.Row floor)
    {
        var weights = floor.GetRandomConditionsWithWeights();
        var all = weights.Sum(pair => pair.Weight);
        titleText.Text = L10nManager.Localize("UI_INFINITETOWER_BUFF_CONDITION");
        Fill(floor.PossibleConditions(), (item, condition) => item.SetBuffCondition(
            condition, condition.Id == floor.GuaranteedConditionId ? null : weights.Find(pair => pair.ConditionId == condition.Id).Weight * 100f / all));
    }

    private void Fill<T>(IReadOnlyList<T> conditions, Action<InfiniteTowerConditionItem, T> show)
    {
        noConditionsText.SetActive(conditions.Count == 0);
        for (var i = 0; i < conditionItems.Count; i++)
        {
            conditionItems[i].SceneObject.SetActive(i < conditions.Count);
            if (i < conditions.Count)
            {
                show(conditionItems[i], conditions[i]);
            }
        }
    }
}

internal static class InfiniteTowerConditions
{
    private const float LineHeight = 46;

    /// <summary>A heading and a few rules, each with what it asks for, of whom, and how surely.</summary>
    public static InfiniteTowerConditionView Conditions(this Box box, At at, int count = 3)
    {
        var root = box.Add("Conditions", at, new VerticalGroup { Spacing = 6, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        var title = root.Heading(At.Size(null, 26));
        var items = Enumerable.Range(0, count).Select(_ =>
        {
            var line = root.Surface(At.Size(null, LineHeight), "ui/strip");
            return line.With(new InfiniteTowerConditionItem
            {
                conditionText = line.Label(At.Fill(14, 5, 12, 20), Look.Heading.At(15.5f)),
                guaranteedText = line.Label(At.Fill(14, 24, 110, 5), Look.Quiet.At(12.5f)),
                targetText = line.Label(At.Fill(110, 24, 12, 5), Look.Quiet.At(12.5f).To(Align.MiddleRight)),
            });
        });
        return root.With(new InfiniteTowerConditionView { titleText = title, conditionItems = [.. items], noConditionsText = root.Text(At.Size(null, 24), Look.Quiet.To(Align.MiddleCenter), "UI_INFINITETOWER_NO_CONDITION").SceneObject });
    }
}
