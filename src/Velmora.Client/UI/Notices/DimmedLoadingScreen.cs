namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everything steps back while somebody far away answers.</summary>
public sealed partial class DimmedLoadingScreen : ScreenWidget
{
    public enum ContentType
    {
        Undefined,
        ConnectingToTheNetworks,
        WaitingForSocialAuthenticating,
        WaitingForPortalAuthenticating,
        WaitingForZarnAccountInfoSyncing,
        WaitingForConnectingToZarn,
    }

    public required Label titleText { get; init; }

    public void Show(ContentType contentType, bool ignoreShowAnimation = false) => Show(ignoreShowAnimation);
}
