namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>What a floor asks for, and whether the hero keeps to it as he is dressed.</summary>
public sealed class InfiniteTowerConditionView : Component
{
    private readonly List<InfiniteTowerConditionItem> _items = [];

    public required Func<InfiniteTowerConditionItem> ConditionItem { get; init; }

    public required SceneObject NoConditionsText { get; init; }

    public void ShowRules(InfiniteTowerFloorSheet.Row floor)
    {
        var rules = floor.GetBattleConditions();
        NoConditionsText.SetActive(rules.Count == 0);
        _items.Fill(ConditionItem, rules, (item, rule) => item.SetBattleCondition(rule));
    }
}

internal static class InfiniteTowerConditions
{
    /// <summary>What stays free at the right of an effect.</summary>
    public const float EffectMargin = 5;

    private const float ChangeSize = 15, NameWidth = 90;

    /// <param name="box">Where they stand.</param>
    /// <param name="at">Their place.</param>
    /// <param name="isFlat">Whether the name of a rule stands beside it, and not above.</param>
    public static InfiniteTowerConditionView Rules(this Box box, At at, bool isFlat = false)
    {
        var root = box.Add(
            "Rules", at, new VerticalGroup { Spacing = 3, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        return root.With(new InfiniteTowerConditionView
        {
            ConditionItem = () => root.Rule(isFlat),
            NoConditionsText = root.Text(At.Size(null, 24), Look.Quiet.To(Align.MiddleCenter), "UI_INFINITETOWER_NO_CONDITION").SceneObject,
        });
    }

    private static InfiniteTowerConditionItem Rule(this Box root, bool isFlat)
    {
        var line = root.Surface(At.Size(null, isFlat ? 28 : 38), "ui/strip");
        return line.With(new InfiniteTowerConditionItem
        {
            Mark = line.Image(isFlat ? At.Left(6, 21, 21) : At.Left(8, 28, 28), null),
            IsFlat = isFlat,
            Name = line.Label(isFlat ? At.Left(32, NameWidth, 28) : At.Across(3, 16, 44, 8), Look.Quiet.At(isFlat ? 13 : 12)),
            ConditionText = line.Label(
                isFlat ? At.Fill(32, 0, 10, 0) : At.Across(12, 31, 44, 8),
                Look.Heading.At(isFlat ? 15 : 16).To(isFlat ? Align.MiddleRight : Align.MiddleLeft)),
        });
    }

    /// <summary>One effect a line; they grow downwards.</summary>
    /// <param name="box">Where they stand.</param>
    /// <param name="at">Their place.</param>
    /// <param name="air">Above those of the hero, and above those of his enemies.</param>
    /// <param name="column">The width of either when they stand side by side.</param>
    public static TowerEffects Effects(this Box box, At at, float air = 0, float? column = null)
    {
        LineGroup lines = column is null
            ? new VerticalGroup { Padding = new(0, air, 0, 0), Spacing = air, ControlsWidth = true, ExpandsWidth = true }
            : new HorizontalGroup { Spacing = 14 };
        var root = box.Add("Effects", at, lines, new FitContent { FitsWidth = column is not null, FitsHeight = true });
        List<Label> changes = [];
        root.With(new EvenLabels { Labels = changes, Most = ChangeSize });
        return root.With(new TowerEffects
        {
            Yours = Group(root, "SKILL_TARGET_TYPE_Self", changes, column),
            Theirs = Group(root, "SKILL_TARGET_TYPE_Enemies", changes, column),
        });
    }

    private static TowerEffects.Group Group(Box root, string key, List<Label> changes, float? width)
    {
        var group = root.Add(
            "Group", At.Size(width, 0), new VerticalGroup { ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        group.Heading(At.Size(null, 20), key);
        return new(group.SceneObject, () =>
        {
            var effect = group.Add("Effect", At.Size(null, 20));
            var change = effect.Label(At.Fill(27, 0, 0, 0), Look.Value.At(ChangeSize));
            changes.Add(change);
            return effect.With(new TowerEffects.Effect
            {
                Icon = effect.Image(At.Left(3, 21, 21), null),
                Change = change,
                Chance = effect.Label(At.Right(EffectMargin, 96, 20), Look.Quiet.At(13).To(Align.MiddleRight)),
            });
        });
    }
}
