namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

/// <summary>Asks before the browser opens the place where players talk.</summary>
public sealed partial class ChatPopup : PopupWidget
{
    public required PushButton confirm { get; init; }

    public required PushButton cancel { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = Open;
        confirm.SetAction(Open);
        cancel.SetAction(() => Close());
    }

    private void Open()
    {
        EngineHost.Current.Services.System.OpenUrl(Game.instance.CommandLineOptions.CommunityUrl ?? string.Empty);
        Close(true);
    }
}
