namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>Darkens the screen while a service is asked. Whoever shows it closes it; the ways between the places leave it alone.</summary>
public sealed partial class DimmedLoadingScreen : SystemWidget
{
    private ContentType _contentType;

    public enum ContentType
    {
        Undefined,
        ConnectingToTheNetworks,
        WaitingForSocialAuthenticating,
        WaitingForPortalAuthenticating,
        WaitingForZarnAccountInfoSyncing,
        WaitingForConnectingToZarn,
    }

    public required Label TitleText { get; init; }

    protected override bool TakesKeys => true;

    public void Show(ContentType contentType, bool ignoreShowAnimation = false)
    {
        if (contentType != ContentType.Undefined && contentType != _contentType)
        {
            TitleText.Text = L10nManager.Localize(KeyOf(contentType));
        }

        _contentType = contentType;
        if (!IsActive() || AnimationState.Value == AnimationStateType.Closing)
        {
            Show(ignoreShowAnimation);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    private static string KeyOf(ContentType contentType) => contentType switch
    {
        ContentType.ConnectingToTheNetworks => "LOADING_TO_CONNECT_TO_NETWORKS",
        ContentType.WaitingForSocialAuthenticating => "LOADING_FOR_SOCIAL_AUTHENTICATION",
        ContentType.WaitingForPortalAuthenticating => "LOADING_FOR_PORTAL_AUTHENTICATION",
        ContentType.WaitingForZarnAccountInfoSyncing => "LOADING_TO_SYNCHRONIZE_ZARN_ACCOUNT_INFORMATION",
        ContentType.WaitingForConnectingToZarn => "LOADING_TO_CONNECT_TO_ZARN",
        _ => throw new ArgumentOutOfRangeException(nameof(contentType), contentType, null),
    };
}
