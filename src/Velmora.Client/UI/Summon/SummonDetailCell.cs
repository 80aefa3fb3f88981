namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One thing that a summon may give: what it can do, and how often it comes for each kind of dust.</summary>
public sealed class SummonDetailCell : Component
{
    public required Button button { get; init; }

    public required ItemCell iconImage { get; init; }

    public required Label nameText { get; init; }

    public required Label infoText { get; init; }

    public required Label percentText { get; init; }

    public required Label silverPercentText { get; init; }

    public required Label goldPercentText { get; init; }

    public required Label rubyPercentText { get; init; }

    public required Label emeraldPercentText { get; init; }

    public required IReadOnlyList<SceneObject> statObjects { get; init; }

    public required IReadOnlyList<Label> statTexts { get; init; }

    public required SceneObject skillObject { get; init; }

    public required Label skillText { get; init; }
}
