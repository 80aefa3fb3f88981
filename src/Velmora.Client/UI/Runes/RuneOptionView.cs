namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a rune gives now, and after so many more levels.</summary>
public sealed class RuneOptionView : Component
{
    public required Label levelText { get; init; }

    public required Label nextLevelText { get; init; }

    public required SceneObject levelArrow { get; init; }

    public required IReadOnlyList<GrowthLine> stats { get; init; }

    public required IReadOnlyList<SceneObject> statArrows { get; init; }

    public required RuneSkillLine skill { get; init; }

    public required IReadOnlyList<SceneObject> skillArrows { get; init; }

    public required IReadOnlyList<SceneObject> skillObjects { get; init; }

    /// <summary>Explains the skill.</summary>
    public required Tooltip tooltip { get; init; }

    public required Image adventure { get; init; }

    public required Image arena { get; init; }

    public required Image raid { get; init; }

    public required SceneObject cpArrow { get; init; }

    public required Label currentCp { get; init; }

    public required Label nextCp { get; init; }
}
