namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The same above everything else; it may be waved away.</summary>
public sealed partial class TitleOneButtonSystem : Alert
{
    public required Button CloseButton { get; init; }
}
