namespace Velmora.UI;

/// <summary>Says what must not be missed, over everything else.</summary>
public abstract class SystemWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.System;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    /// <summary>What was said on the way is still to be read in the village, and notes are told wherever the player is.</summary>
    public override bool CloseOnEnterLobby => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
