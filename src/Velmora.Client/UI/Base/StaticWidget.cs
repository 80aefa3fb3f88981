namespace Velmora.UI;

/// <summary>A window that stays while screens change below it, such as the header bar.</summary>
public abstract class StaticWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Static;
}
