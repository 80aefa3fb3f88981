namespace Velmora.UI;

using Velmora.Device;

/// <summary>A question or a choice over a screen.</summary>
public abstract class PopupWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Popup;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        PlayPopupSound();
    }

    protected virtual void PlayPopupSound() => AudioController.PlayPopup();

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
