namespace Velmora.UI;

/// <summary>A screen that fills the whole picture; the close key does not close it.</summary>
public abstract class ScreenWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Screen;

    public override void Show(bool ignoreShowAnimation = false)
    {
        this.ShowStill();
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
