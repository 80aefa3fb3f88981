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
    /// <summary>No floor asks for more, or may bring more.</summary>
    public const int MostRules = 2, MostChances = 6;

    private const float LineHeight = 25;

    /// <summary>A heading and a few rules, each with what it asks for, of whom, and how surely.</summary>
    public static InfiniteTowerConditionView Conditions(this Box box, At at, int count)
    {
        var root = box.Add("Conditions", at, new VerticalGroup { Spacing = 2, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        var title = root.Heading(At.Size(null, 26));
        var items = Enumerable.Range(0, count).Select(_ =>
        {
            var line = root.Surface(At.Size(null, LineHeight), "ui/strip");
            var notes = line.Row(At.Fill(72, 0, 8, 1), 5, Align.MiddleRight);
            notes.SceneObject.Get<HorizontalGroup>()!.ControlsWidth = true;
            return line.With(new InfiniteTowerConditionItem
            {
                conditionText = line.Label(At.Fill(10, 0, 92, 1), Look.Heading.At(14.5f)),
                targetText = notes.Label(At.Size(40, 24), Look.Quiet.At(12)),
                guaranteedText = notes.Label(At.Size(40, 24), Look.Body.At(12)),
            });
        });
        return root.With(new InfiniteTowerConditionView { titleText = title, conditionItems = [.. items], noConditionsText = root.Text(At.Size(null, 24), Look.Quiet.To(Align.MiddleCenter), "UI_INFINITETOWER_NO_CONDITION").SceneObject });
    }
}
