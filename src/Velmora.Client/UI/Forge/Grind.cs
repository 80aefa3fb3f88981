namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What is no longer worn goes under the stone and comes out as crystal.</summary>
public sealed partial class Grind : Widget
{
    public required GrindModule grindModule { get; init; }

    public required Button closeButton { get; init; }
}
