namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>A question or a choice over a screen.</summary>
public abstract class PopupWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Popup;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    /// <summary>The cross in the corner, which the kit adds where the layout has none. It does what the close key does.</summary>
    public Button Cross { get; internal set; } = null!;

    public override void Show(bool ignoreShowAnimation = false)
    {
        this.ShowStill();
        base.Show(ignoreShowAnimation);
        PlayPopupSound();
    }

    protected virtual void PlayPopupSound() => AudioController.PlayPopup();

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }

    /// <summary>The next time it is opened, its lists begin with their first line.</summary>
    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        foreach (var list in SceneObject.GetAllInChildren<ScrollView>(inactive: true))
        {
            list.Position = default;
        }
    }
}
