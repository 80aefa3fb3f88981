namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A few words over what they are about.</summary>
public sealed partial class SimpleTooltip : Widget
{
    public required Label tooltipText { get; init; }
}
