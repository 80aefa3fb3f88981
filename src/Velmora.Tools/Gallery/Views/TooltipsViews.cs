namespace Velmora.Tools.Gallery.Views;

using Velmora.Engine;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class TooltipsViews
{
    public static IEnumerable<View> All =>
    [
        new("town-item-wear", Hero.Played, _ => BagViews.PressWorn(bag => bag.EquipmentButton, things => things.First())),
        new("town-item-costume", Hero.Played, _ => BagViews.PressWorn(bag => bag.CostumeButton, things => things.First())),
        new("town-item-material", Hero.Played, _ => BagViews.PressWorn(
            bag => bag.MaterialButton,
            things => things.MaxBy(thing =>
                ShortcutHelper.GetAcquisitionPlaceList(Find<MaterialTooltip>(), thing.ItemBase!.Id, thing.ItemBase.ItemSubType).Count)!)),
        new("magic-asset", Hero.Played, _ => BagViews.PressWorn(
            bag => bag.FungibleAssetButton,
            things => things.First(thing =>
                thing.FungibleAssetValue.Currency.Ticker.StartsWith("Soul", StringComparison.OrdinalIgnoreCase)))),
        new("magic-help", Hero.Played, _ => HelpTooltip.HelpMe(1), Seconds: 4),
        new("magic-sheet", Hero.Played, g =>
        {
            Find<AvatarInfoPopup>().Show();
            g.Host.Advance(1);
            Point(g, Find<AvatarInfoPopup>().Information.Stats.StatViews[1]);
        }),
        new("magic-pup", Hero.New, g =>
        {
            Find<AvatarInfoPopup>().Show();
            g.Host.Advance(1);
            Point(g, Find<AvatarInfoPopup>().Information.EquipmentSlots.Slots.First(slot => slot.IsLock));
        }),
        new("town-hint", Hero.Played, g =>
        {
            Find<MailPopup>().Show();
            g.Host.Advance(1);
            foreach (var letter in Find<MailPopup>().SceneObject.GetAllInChildren<MailCell>())
            {
                letter.Sheet.Press();
            }
        }),
    ];

    /// <summary>The pointer rests on a part.</summary>
    private static void Point(Ground g, Component part)
    {
        var corners = part.Rect.Corners;
        var camera = part.SceneObject.GetInParents<Canvas>()!.Camera!;
        g.Host.Engine.Post(new InputEvent.PointerMoved(camera.WorldToScreen((corners[0] + corners[2]) / 2)));
    }
}
