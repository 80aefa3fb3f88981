/*
 * Shows the hero's own window with a thing in it pressed, and lends its helpers to other
 * galleries. PressWorn opens the window and hands its inventory to Press, which chooses a tab and
 * sends the click, while Carry puts new things into the current hero's bag.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.Widget;
using Album = Velmora.UI.Collection;
using Inventory = Velmora.UI.Inventory;

internal static class BagViews
{
    public static IEnumerable<View> All =>
    [
        new("live-bag", Hero.Young, _ => Find<AvatarInfoPopup>().Show()),
        new("live-weapon", Hero.Young, _ => PressWorn(bag => bag.EquipmentButton, things => things.Last())),
        new("live-material", Hero.Young, _ => PressWorn(bag => bag.MaterialButton, things => things.Last())),
        new("town-filter", Hero.Played, _ =>
        {
            Find<Album>().Show();
            Find<Album>().FilterButton.Press();
        }),
    ];

    /// <summary>Presses a thing in the hero's own window.</summary>
    internal static void PressWorn(Func<Inventory, MarkedTab> tab, Func<IEnumerable<InventoryItem>, InventoryItem> which)
    {
        Find<AvatarInfoPopup>().Show();
        Press(Find<AvatarInfoPopup>().Information.Inventory, tab, which);
    }

    /// <summary>The hero finds some more things.</summary>
    internal static void Carry(params IEnumerable<(ItemBase Thing, int Count)> things)
    {
        // This is the inventory of the current state itself. The loop fills it first, and one
        // UpdateInventory at the end announces the whole change.
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        foreach (var (thing, count) in things)
        {
            bag.AddItem(thing, count);
        }

        ReactiveAvatarState.UpdateInventory(bag);
    }

    internal static void Press(Inventory bag, Func<Inventory, MarkedTab> tab, Func<IEnumerable<InventoryItem>, InventoryItem> which)
    {
        // The tab goes on first, because the scroll's source is read right after it and must hold
        // that tab's things.
        tab(bag).Tab.IsOn = true;
        // Lines are flattened and their empty places dropped before which chooses, so Last means
        // the last real thing. On an empty tab Last throws.
        bag.Scroll.Context.OnClick.OnNext(which(bag.Scroll.ItemsSource.SelectMany(line => line).Where(item => item is not null)));
    }
}
