namespace Velmora.UI;

/// <summary>Takes the whole picture, and no close key.</summary>
public abstract class ScreenWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Screen;

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
