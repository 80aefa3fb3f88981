namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How much power there is, and by how much it grew or fell.</summary>
public sealed class AvatarCP : Component
{
    public required Label cpTextValueTweener { get; init; }

    public required SceneObject increaseCpArea { get; init; }

    public required SceneObject decreaseCpArea { get; init; }

    public required Label additionalCpText { get; init; }

    public required Label decreaseCpText { get; init; }
}
