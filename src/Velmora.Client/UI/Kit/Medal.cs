namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A round sign that can be chosen; something may wait behind it.</summary>
public sealed class Medal : ToggleControl
{
    public required Badge Badge { get; init; }
}
