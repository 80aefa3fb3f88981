namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How it all began, told in pictures.</summary>
public sealed partial class Synopsis : Widget
{
    public required Button skipButton { get; init; }

    public required IReadOnlyList<SynopsisScene> scripts { get; init; }
}
