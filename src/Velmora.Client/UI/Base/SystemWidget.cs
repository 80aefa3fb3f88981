namespace Velmora.UI;

/// <summary>Says what must not be missed, over everything else.</summary>
public abstract class SystemWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.System;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    /// <summary>False: messages stay readable when the player comes to the village.</summary>
    public override bool CloseOnEnterLobby => false;

    /// <summary>Whether closing ends the game. Then only the buttons and the keys do it, and no press beside the message.</summary>
    public virtual bool EndsGame => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
