namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everything steps back while somebody far away answers.</summary>
public sealed partial class DimmedLoadingScreen : ScreenWidget
{
    public required Label titleText { get; init; }
}
