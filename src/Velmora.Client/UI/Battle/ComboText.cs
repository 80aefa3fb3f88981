namespace Velmora.UI;

using Velmora.Engine;

public sealed class ComboText : Component
{
    public required Label comboText { get; init; }

    public required Label countText { get; init; }
}
