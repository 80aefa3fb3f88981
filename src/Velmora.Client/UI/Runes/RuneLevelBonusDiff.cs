namespace Velmora.UI;

using Velmora.Engine;

public sealed class RuneLevelBonusDiff : Component
{
    public required SceneObject arrow { get; init; }

    public required Label currentText { get; init; }

    public required Label nextText { get; init; }
}
