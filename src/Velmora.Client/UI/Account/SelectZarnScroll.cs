namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The worlds that can be entered, one below the other.</summary>
public sealed class SelectZarnScroll : Component
{
    public required Func<SelectZarnCell> cell { get; init; }
}
