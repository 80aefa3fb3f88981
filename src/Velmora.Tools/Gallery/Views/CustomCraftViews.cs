/*
 * Pictures custom crafting: the workshop with a look chosen, the friendship popup and the loading
 * screen. Draw raises the relationship and then opens the workshop with a look, while Design makes
 * a finished piece for the loading screen without touching the hero's bag.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class CustomCraftViews
{
    private const int Blade = 13101003, Coat = 13201004;

    public static IEnumerable<View> All =>
    [
        new("workshop-custom", Hero.Played, _ => Draw(Blade)),
        new("workshop-custom-start", Hero.Played, _ => Find<CustomCraft>().Show()),
        new("workshop-n-custom", Hero.Played, _ => Find<CustomCraft>().Show()) { Size = View.Narrow },
        new("workshop-custom-surprise", Hero.Played, _ => Draw(0)),
        new("workshop-custom-coat", Hero.Played, _ =>
        {
            Draw(0);
            // The armor tab goes on before the coat is chosen, so that the look belongs to the
            // kind on show. Single throws unless exactly one button is for armor.
            Find<CustomCraft>().SubTypeButtons.Single(kind => kind.ItemSubType == ItemSubType.Armor).ToggleButton.IsOn = true;
            Find<CustomCraft>().Choose(Coat);
        }),
        new("workshop-d-friend", Hero.Played, _ => Find<RelationshipInfoPopup>().Show(ItemSubType.Weapon)),
        new("workshop-p-loading-design", Hero.Played, _ => Find<CustomCraftLoadingScreen>().Take(Design(Blade)), Seconds: 3),
    ];

    /// <summary>For somebody whom the smith knows well.</summary>
    private static void Draw(int look)
    {
        // Raised before the window opens, so that it is already drawn with the higher value.
        ReactiveAvatarState.UpdateRelationship(120);
        Find<CustomCraft>().Show();
        Find<CustomCraft>().Choose(look);
    }

    private static Equipment Design(int look)
    {
        // Any equipment row will do as a base, so the first is taken. The look comes from the icon
        // id set below, not from the row.
        var blade = (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet.First!, Guid.NewGuid(), 0);
        blade.ByCustomCraft = true;
        blade.IconId = look;
        return blade;
    }
}
