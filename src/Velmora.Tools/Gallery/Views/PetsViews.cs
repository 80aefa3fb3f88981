/*
 * Lists gallery views of raising, summoning and choosing pets, and of the qel screens. Raise is
 * the shared step: it writes a pet of a given level into the shared PetStates and returns it, so a
 * view can pass the pet on or let its screen read the state. The result screens take plain ids and
 * levels and need no such step.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class PetsViews
{
    private const int Snail = 1001, Magpie = 1002, Mouse = 1003, Highest = 30;

    public static IEnumerable<View> All =>
    [
        new("magic-pet", Hero.Played, _ =>
        {
            // The popup gets a pet at level 5, and the slider is then set to 3 on the open popup.
            Find<PetEnhancementPopup>().ShowForLevelUp(Raise(Magpie, 5));
            Find<PetEnhancementPopup>().Slider.Slider.Value = 3;
        }),
        new("magic-pet-summon", Hero.Played, _ => Find<PetEnhancementPopup>().ShowForSummon(Pets[Mouse])),
        new("magic-pet-grown", Hero.Played, _ => Find<PetEnhancementPopup>().ShowForLevelUp(Raise(Snail, Highest))),
        new("magic-pet-result", Hero.Played, _ => Find<PetSummonResultScreen>().Show(Snail)),
        new("magic-pet-result-level", Hero.Played, _ => Find<PetLevelUpResultScreen>().Show(Magpie, 5, 8)),
        new("magic-pet-choice", Hero.Played, _ =>
        {
            Raise(Snail, 8);
            Raise(Magpie, 5);
            // Locked after Raise has stored the pet, so the choice shows one pet that is free and
            // one that is held.
            States.Instance.PetStates.LockPetTemporarily(Magpie);
            var recipe = TableSheets.Instance.EquipmentItemRecipeSheet[1];
            Find<PetSelectionPopup>().Show(new(recipe.Id, recipe.SubRecipeIds![0], Currencies.Crystal * 120, 400, 700), _ => { });
        }),
        new("magic-qel-pets", Hero.Played, _ => Find<QelMain>().Show()),
        new("magic-qel-pets-grown", Hero.Played, _ =>
        {
            // The pet is stored before the collection opens, so the screen finds it at level 30.
            Raise(Snail, Highest);
            Find<QelCollection>().Show();
        }),
        new("magic-qel-connect", Hero.Played, _ => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false)),
        new("magic-qel-settings", Hero.Played, _ => Find<QelSettingPopup>().Show()),
    ];

    private static PetSheet Pets => TableSheets.Instance.PetSheet;

    /// <summary>The hero has led this companion so far.</summary>
    private static PetState Raise(int id, int level)
    {
        PetState pet = new(id);
        // Levels are gained one at a time until the target is reached. A target at or below the
        // starting level leaves the pet as created.
        while (pet.Level < level)
        {
            pet.LevelUp();
        }

        // Stores the new pet under its id, so the result does not depend on how far the hero had
        // raised it.
        States.Instance.PetStates.UpdatePetState(id, pet);
        return pet;
    }
}
