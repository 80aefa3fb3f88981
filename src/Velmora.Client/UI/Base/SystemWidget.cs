namespace Velmora.UI;

/// <summary>Says what must not be missed, over everything else.</summary>
public abstract class SystemWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.System;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
