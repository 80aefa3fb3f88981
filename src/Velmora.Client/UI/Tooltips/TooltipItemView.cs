namespace Velmora.UI;

using Velmora.Engine;

public sealed class TooltipItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required Image gradeEffect { get; init; }

    public required Image shineEffect { get; init; }

    public required Image levelLimitedMark { get; init; }
}
