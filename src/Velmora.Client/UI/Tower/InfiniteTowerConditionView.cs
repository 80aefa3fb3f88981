namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>What a floor asks for, and whether the hero keeps to it as he is dressed.</summary>
public sealed class InfiniteTowerConditionView : Component
{
    /// <summary>No floor asks for more.</summary>
    public const int MostRules = 2;

    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }

    public required SceneObject noConditionsText { get; init; }

    public void ShowRules(InfiniteTowerFloorSheet.Row floor)
    {
        var rules = floor.GetBattleConditions();
        noConditionsText.SetActive(rules.Count == 0);
        for (var i = 0; i < conditionItems.Count; i++)
        {
            conditionItems[i].SceneObject.SetActive(i < rules.Count);
            if (i < rules.Count)
            {
                conditionItems[i].SetBattleCondition(rules[i]);
            }
        }
    }
}

internal static class InfiniteTowerConditions
{
    public static InfiniteTowerConditionView Rules(this Box box, At at)
    {
        var root = box.Add("Rules", at, new VerticalGroup { Spacing = 3, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        var items = Enumerable.Range(0, InfiniteTowerConditionView.MostRules).Select(_ =>
        {
            var line = root.Surface(At.Size(null, 30), "ui/strip");
            return line.With(new InfiniteTowerConditionItem
            {
                Mark = line.Image(At.Left(5, 24, 24), null),
                Name = line.Label(At.Fill(34, 0, 112, 1), Look.Quiet.At(12)),
                conditionText = line.Label(At.Fill(110, 0, 10, 1), Look.Heading.At(15).To(Align.MiddleRight)),
            });
        });
        return root.With(new InfiniteTowerConditionView
        {
            conditionItems = [.. items], noConditionsText = root.Text(At.Size(null, 24), Look.Quiet.To(Align.MiddleCenter), "UI_INFINITETOWER_NO_CONDITION").SceneObject,
        });
    }

    /// <summary>Three effects fill a line.</summary>
    public static TowerEffects Effects(this Box box, At at)
    {
        var root = box.Add("Effects", at, new VerticalGroup { Spacing = 3, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        return root.With(new TowerEffects { Yours = Group(root, "SKILL_TARGET_TYPE_Self"), Theirs = Group(root, "SKILL_TARGET_TYPE_Enemies") });
    }

    private static TowerEffects.Group Group(Box root, string key)
    {
        var group = root.Add("Group", At.Size(null, 0), new VerticalGroup { Spacing = 2, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        group.Heading(At.Size(null, 24)).Says(key);
        var grid = group.Add("Grid", At.Size(null, 0), new CenteredGridLayout { CellSize = new(78, 48), Spacing = new(2, 2), Alignment = Align.TopCenter }, new FitContent { FitsHeight = true });
        return new(group.SceneObject, () =>
        {
            var effect = grid.Add("Effect", At.Size(78, 48));
            return effect.With(new TowerEffects.Effect
            {
                Icon = effect.Image(At.TopLeft(0, 0, 30, 30), null),
                Change = effect.Label(At.TopLeft(32, 1, 46, 28), Look.Value.At(19)),
                Chance = effect.Label(At.Along(0, 17), Look.Quiet.At(12).To(Align.MiddleCenter)),
            });
        });
    }
}
