namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;

/// <summary>Messages at the left edge.</summary>
public sealed partial class NotificationSystem : MessageSystem<NotificationSystem>
{
    public override void Initialize()
    {
        base.Initialize();
        BattleRenderer.Instance.IsOnBattle.Subscribe(isFight => PlaceOf(isFight).Place(Scroll.Rect)).AddTo(this);
    }
}
