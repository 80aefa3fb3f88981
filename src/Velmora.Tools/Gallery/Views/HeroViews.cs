/*
 * Lists gallery views of the avatar popup, a friend's popup, the stats and portrait popups and the
 * power screen. An entry ties a name and a hero to an action that opens the widget, and some
 * actions recur at another size. The actions read the current avatar from the shared States, so it
 * must be loaded before they run.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.LocalNet.Services;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class HeroViews
{
    private const int BroadCostume = 40100013;

    public static IEnumerable<View> All =>
    [
        new("magic-hero", Hero.Played, _ => Find<AvatarInfoPopup>().Show()),
        new("magic-hero-narrow", Hero.Played, _ => Find<AvatarInfoPopup>().Show()) { Size = View.Narrow },
        new("magic-hero-wide", Hero.Played, _ => Find<AvatarInfoPopup>().Show()) { Size = (1680, 720) },
        new("magic-hero-new", Hero.New, _ => Find<AvatarInfoPopup>().Show()),
        new("magic-hero-mill", Hero.Played, _ => BringMill()),
        new("magic-hero-mill-narrow", Hero.Played, _ => BringMill()) { Size = View.Narrow },
        new("magic-hero-broad", Hero.Played, _ => DressBroadly()),
        new("magic-hero-broad-narrow", Hero.Played, _ => DressBroadly()) { Size = View.Narrow },
        new("magic-friend", Hero.Played, g =>
        {
            var me = States.Instance.CurrentAvatarState!.Address;
            // The highest-level hero other than the current one; the world must hold a second
            // hero, or there is nobody to show.
            var other = g.Game.Chain.World.GetHeroes().Where(hero => hero.Address != me).MaxBy(hero => hero.Level)!;
            g.Wait(Find<FriendInfoPopup>().ShowAsync(other, BattleType.Adventure));
        }),
        new("magic-strength", Hero.Played, _ => Find<StatsBonusPopup>().Show()),
        new("magic-portrait", Hero.Played, _ => Find<ProfileSelectPopup>().Show()),
        new("magic-power", Hero.Played, _ =>
        {
            var power = Outfit.Of(BattleType.Adventure).GetPower();
            // The earlier value is derived from the present one, so the screen shows a gain of
            // 1250 whatever the outfit is worth.
            Find<CPScreen>().Show(power - 1250, power);
        }),
    ];

    private static void BringMill()
    {
        Find<AvatarInfoPopup>().Show();
        // The grind module is reached through the open popup, so the order is show, grind, then
        // auto-select.
        Find<AvatarInfoPopup>().GrindButton.Press();
        Find<AvatarInfoPopup>().GrindModule.AutoSelectButton.Press();
    }

    private static void DressBroadly()
    {
        Find<AvatarInfoPopup>().Show();
        // The costume is made from its sheet row with a fixed seed and handed to the stand
        // directly, without being put into the inventory here.
        Find<AvatarInfoPopup>().Information.Stand.TryOn(
            States.Instance.CurrentAvatarState!,
            (Costume)ItemFactory.CreateItem(TableSheets.Instance.ItemSheet[BroadCostume], new Libzarn.Action.Random(0)));
    }
}
