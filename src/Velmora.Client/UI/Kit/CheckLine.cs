namespace Velmora.UI;

using Velmora.Engine;

public sealed class CheckLine : ToggleControl
{
    public required Label Label { get; init; }
}
