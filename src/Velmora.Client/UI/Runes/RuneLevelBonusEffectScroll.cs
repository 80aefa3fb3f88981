namespace Velmora.UI;

using Velmora.Engine;

public sealed class RuneLevelBonusEffectScroll : Component
{
    public required Func<RuneLevelBonusEffectCell> cell { get; init; }
}
