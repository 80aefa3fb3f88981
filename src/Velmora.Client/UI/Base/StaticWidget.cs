namespace Velmora.UI;

/// <summary>Stays while screens change below it.</summary>
public abstract class StaticWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Static;
}
