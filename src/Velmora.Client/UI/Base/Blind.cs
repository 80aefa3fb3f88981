namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The light goes out, and words stay.</summary>
public sealed partial class Blind : Widget
{
    public required Image image { get; init; }

    public required Label content { get; init; }
}
