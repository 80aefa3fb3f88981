namespace Velmora.UI;

using Velmora.Engine;

/// <summary>
/// A tool of those who build the game: a small sign at the upper edge opens and shuts its board. It stays on all screens.
/// </summary>
public abstract class DeveloperWindow : Widget
{
    public required SceneObject Content { get; init; }

    public required Button ActiveButton { get; init; }

    public override WidgetType WidgetType => WidgetType.Development;

    public virtual void OnClickActive() => Content.SetActive(!Content.ActiveSelf);

    /// <summary>Closes only the board; its sign stays, to open it again.</summary>
    public override void Close(bool ignoreCloseAnimation = false) => Content.SetActive(false);

    /// <summary>Closes everything that players see, and leaves the tools.</summary>
    internal static void MakeRoom()
    {
        foreach (var widget in FindWidgets().Where(widget => widget is not DeveloperWindow && widget.IsActive()))
        {
            widget.Close(ignoreCloseAnimation: true);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        Content.SetActive(false);
        ActiveButton.SetAction(OnClickActive);
    }
}
