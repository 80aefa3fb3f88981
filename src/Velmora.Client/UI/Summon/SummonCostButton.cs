namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Draws so many times from one group, and says what that takes.</summary>
public sealed class SummonCostButton : Component
{
    public required CostButton cost { get; init; }

    /// <summary>Over the button while its summon is on the way.</summary>
    public required SceneObject loadingObject { get; init; }

    /// <summary>Something good is sure to be among so many.</summary>
    public required Image guaranteeImage { get; init; }

    public required Label guaranteeGradeText { get; init; }

    public required Label guaranteeText { get; init; }
}
