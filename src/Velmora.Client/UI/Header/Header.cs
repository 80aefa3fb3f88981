namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lets received things fly to the header bar, and prices from there to the button that takes them.</summary>
public static class Header
{
    /// <summary>Something that was received flies into the hero's bag.</summary>
    public static void Take(Image thing) => ItemMoveAnimation.Show(
        thing.Sprite!,
        thing.Transform.Position,
        Widget.Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.AvatarInfo)?.Position ?? default,
        moveToLeft: true,
        seconds: 0.6f,
        endPoint: ItemMoveAnimation.EndPoint.Inventory);

    /// <summary>What was received flies to its counter, if that is on the screen.</summary>
    public static void Take(CostType gain, Transform from)
    {
        if (Widget.Find<HeaderMenuStatic>().CounterOf(gain) is { IsActive: true, Icon: var icon })
        {
            ItemMoveAnimation.Show(
                icon.Sprite!, from.Position, icon.Transform.Position, moveToLeft: true, seconds: 0.6f, middleXGap: 0.8f, rest: 0.2f);
        }
    }

    /// <summary>The price flies from its counter to the button that takes it.</summary>
    public static Co Fly(CostType cost, Component target)
    {
        var icon = Widget.Find<HeaderMenuStatic>().CounterOf(cost).Icon;
        var flight = ItemMoveAnimation.Show(
            icon.Sprite!, icon.Transform.Position, target.Transform.Position, moveToLeft: true, seconds: 0.6f, middleXGap: 1);
        yield return Wait.While(() => flight is { Exists: true, IsPlaying: true }, 3, "the price to arrive");
    }
}
