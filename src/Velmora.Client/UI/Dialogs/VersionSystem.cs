namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One quiet line for those who want to know exactly.</summary>
public sealed partial class VersionSystem : SystemWidget
{
    public required Label informationText { get; init; }
}
