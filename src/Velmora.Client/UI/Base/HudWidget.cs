namespace Velmora.UI;

/// <summary>A number, a bar, a bubble over a fight: made for one use, and gone after it.</summary>
public abstract class HudWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.Hud;

    public override void Close(bool ignoreCloseAnimation = false) => SceneObject.Destroy();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
