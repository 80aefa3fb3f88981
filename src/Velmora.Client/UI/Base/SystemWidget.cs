namespace Velmora.UI;

/// <summary>A message that lies over all other windows.</summary>
public abstract class SystemWidget : Widget
{
    public override WidgetType WidgetType => WidgetType.System;

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    /// <summary>Messages stay readable when the player comes to the village.</summary>
    public override bool CloseOnEnterLobby => IsQuestion;

    protected override bool ClicksWhenAnswered => true;

    public override void Show(bool ignoreShowAnimation = false)
    {
        this.ShowStill();
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UIBackground.Bind(this);
    }
}
