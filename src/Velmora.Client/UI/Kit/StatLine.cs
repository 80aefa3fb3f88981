namespace Velmora.UI;

using Velmora.Engine;

public sealed class StatLine : Component
{
    public required Label Name { get; init; }

    public required Label Value { get; init; }

    /// <summary>What equipment adds.</summary>
    public required Label Gain { get; init; }
}
