namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>A companion on its card: asleep in a mist until it is called.</summary>
public sealed class PetSlotView : Component
{
    public required Button button { get; init; }

    public required PetInfoView infoView { get; init; }

    public required Puppet petGraphic { get; init; }

    public required Label levelText { get; init; }

    public required SceneObject levelUpNotification { get; init; }

    public required SceneObject dimObject { get; init; }

    public required SceneObject summonableNotification { get; init; }

    public required SceneObject loadingObject { get; init; }

    public required SceneObject selectedObject { get; init; }

    public required Label stateText { get; init; }

    public void Set(PetSheet.Row pet, bool isSelected, System.Action onClick)
    {
        button.SetAction(onClick);
        infoView.Set(pet.Id);
        petGraphic.Show(pet.Id);
        var (isOwned, calls, isBusy) = (States.Instance.PetStates.TryGetPetState(
            pet.Id, out var state), PetFrontHelper.HasNotification(pet.Id), LoadingHelper.PetEnhancement.Value == pet.Id);
        levelText.Text = isOwned ? Numbers.Level(state!.Level) : "-";
        levelText.Colour = isOwned && PetPieces.IsGrown(pet.Id, state!.Level) ? Palette.GetColor(ColorType.TextGrade06) : Colour.White;
        levelUpNotification.SetActive(calls && isOwned);
        summonableNotification.SetActive(calls && !isOwned && !isBusy);
        dimObject.SetActive(!isOwned || isBusy);
        loadingObject.SetActive(isBusy);
        stateText.Text = L10nManager.Localize(isOwned ? "UI_LEVELUP_IN_PROGRESS" : "UI_SUMMONING_IN_PROGRESS");
        selectedObject.SetActive(isSelected);
    }
}
