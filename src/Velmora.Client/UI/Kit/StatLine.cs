namespace Velmora.UI;

using Velmora.Engine;

public sealed class StatLine : Component
{
    /// <summary>The sign of the stat; null on lines whose sign never changes.</summary>
    public Image? Icon { get; init; }

    public required Label Name { get; init; }

    public required Label Value { get; init; }

    /// <summary>What equipment adds.</summary>
    public required Label Gain { get; init; }
}
