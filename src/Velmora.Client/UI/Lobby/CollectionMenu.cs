namespace Velmora.UI;

using R3;
using Velmora.State;

/// <summary>The way to the album. Its badge shows when a row of the album can be finished.</summary>
public sealed class CollectionMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [ReactiveAvatarState.Inventory.AsUnitObservable()];

    protected override void ShowState() => Notification.Show(IsUnlocked && Collection.HasNotification);
}
