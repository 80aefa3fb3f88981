namespace Velmora.UI;

/// <summary>A question or a choice over a screen.</summary>
public abstract class PopupWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Popup;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
