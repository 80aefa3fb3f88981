namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>What a floor asks for, and whether the hero keeps to it as he is dressed.</summary>
public sealed class InfiniteTowerConditionView : Component
{
    /// <summary>The most rules that a floor has.</summary>
    public const int MostRules = 2;

    public required IReadOnlyList<InfiniteTowerConditionItem> ConditionItems { get; init; }

    public required SceneObject NoConditionsText { get; init; }

    public void ShowRules(InfiniteTowerFloorSheet.Row floor)
    {
        var rules = floor.GetBattleConditions();
        NoConditionsText.SetActive(rules.Count == 0);
        for (var i = 0; i < ConditionItems.Count; i++)
        {
            ConditionItems[i].SceneObject.SetActive(i < rules.Count);
            if (i < rules.Count)
            {
                ConditionItems[i].SetBattleCondition(rules[i]);
            }
        }
    }
}

internal static class InfiniteTowerConditions
{
    public static InfiniteTowerConditionView Rules(this Box box, At at)
    {
        var root = box.Add(
            "Rules", at, new VerticalGroup { Spacing = 3, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        var items = Enumerable.Range(0, InfiniteTowerConditionView.MostRules).Select(_ =>
        {
            var line = root.Surface(At.Size(null, 42), "ui/strip");
            return line.With(new InfiniteTowerConditionItem
            {
                Mark = line.Image(At.Left(8, 28, 28), null),
                Name = line.Label(At.Across(4, 16, 44, 8), Look.Quiet.At(12)),
                ConditionText = line.Label(At.Across(18, 22, 44, 8), Look.Heading.At(16)),
            });
        });
        return root.With(new InfiniteTowerConditionView
        {
            ConditionItems = [.. items],
            NoConditionsText = root.Text(At.Size(null, 24), Look.Quiet.To(Align.MiddleCenter), "UI_INFINITETOWER_NO_CONDITION").SceneObject,
        });
    }

    /// <param name="box">Where they stand.</param>
    /// <param name="at">Their place; they grow downwards.</param>
    /// <param name="isLow">Each takes less height and more width.</param>
    public static TowerEffects Effects(this Box box, At at, bool isLow = false)
    {
        var root = box.Add(
            "Effects", at, new VerticalGroup { Spacing = 3, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        return root.With(new TowerEffects
        {
            IsLow = isLow, Yours = Group(root, "SKILL_TARGET_TYPE_Self", isLow), Theirs = Group(root, "SKILL_TARGET_TYPE_Enemies", isLow),
        });
    }

    private static TowerEffects.Group Group(Box root, string key, bool isLow)
    {
        var group = root.Add(
            "Group", At.Size(null, 0), new VerticalGroup { Spacing = 2, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        group.Heading(At.Size(null, 24), key);
        var (width, height) = isLow ? (108, 27) : (78, 48);
        var grid = group.Add(
            "Grid", At.Size(null, 0),
            new CenteredGridLayout { CellSize = new(width, height), Spacing = new(2, 2), Alignment = Align.TopCenter },
            new FitContent { FitsHeight = true });
        return new(group.SceneObject, () =>
        {
            var effect = grid.Add("Effect", At.Size(width, height));
            return effect.With(new TowerEffects.Effect
            {
                Icon = effect.Image(At.TopLeft(0, 0, isLow ? 26 : 30, isLow ? 26 : 30), null),
                Change = effect.Label(At.TopLeft(32, isLow ? -1 : 1, 46, 28), Look.Value.At(isLow ? 17 : 19)),
                Chance = effect.Label(isLow ? At.Right(0, 30, 26) : At.Along(0, 17), Look.Quiet.At(12).To(Align.MiddleCenter)),
            });
        });
    }
}
