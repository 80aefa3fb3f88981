namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Words in a text that do something of their own when they are pressed; <see cref="TextLinks"/> opens pages.</summary>
public static class RichTextLinkExtensions
{
    /// <summary>Tells the link that lies under the pointer.</summary>
    public static void OnClickTextWithLink(this Label? label, Action<TextLink> callback)
    {
        if (label is not null && (label.SceneObject.GetInParents<Canvas>()?.Camera ?? Camera2D.Main) is { } camera
            && camera.ScreenToWorld(Input.PointerPosition) is var point && label.LinkAt(new(point.X, point.Y)) is { } link)
        {
            callback(link);
        }
    }

    /// <summary>Tells each link that is pressed, until the subscription is disposed of.</summary>
    public static IDisposable SubscribeForClickLink(this Label? label, Action<TextLink> callback) => Observable.EveryUpdate()
        .Where(_ => Input.PointerWentDown)
        .Subscribe(_ => label.OnClickTextWithLink(callback));
}
