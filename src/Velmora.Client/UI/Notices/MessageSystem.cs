namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;

/// <summary>A place for short messages, which come from a queue one after the other and go by themselves.</summary>
public abstract class MessageSystem : SystemWidget
{
    public required NotificationScroll Scroll { get; init; }

    private protected abstract NotificationQueue Messages { get; }

    /// <summary>The fresh piece that the player looks at.</summary>
    private static Guid? Shown => TryFind<CraftResultPopup>(out var result) && result.IsActive() ? result.ItemId : null;

    public override void Initialize()
    {
        Scroll.Queue = Messages;
        Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(tip => Messages.PushDue(tip, Shown)).AddTo(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
