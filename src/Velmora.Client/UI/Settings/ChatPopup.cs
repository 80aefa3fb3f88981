namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

/// <summary>Asks before the browser opens the place where players talk.</summary>
public sealed partial class ChatPopup : PopupWidget
{
    public required PushButton Confirm { get; init; }

    public required PushButton Cancel { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = Open;
        Confirm.SetAction(Open);
        Cancel.SetAction(() => Close());
    }

    private void Open()
    {
        EngineHost.Current.Services.System.OpenUrl(Game.Instance.CommandLineOptions.CommunityUrl ?? string.Empty);
        Close(true);
    }
}
