namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a floor asks for, or what may happen there.</summary>
public sealed class InfiniteTowerConditionView : Component
{
    public required Label titleText { get; init; }

    public required IReadOnlyList<InfiniteTowerConditionItem> conditionItems { get; init; }

    public required SceneObject noConditionsText { get; init; }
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
