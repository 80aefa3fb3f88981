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
    public required Button Button { get; init; }

    public required PetInfoView InfoView { get; init; }

    public required Puppet PetGraphic { get; init; }

    public required Label LevelText { get; init; }

    public required SceneObject LevelUpNotification { get; init; }

    public required SceneObject DimObject { get; init; }

    public required SceneObject SummonableNotification { get; init; }

    public required SceneObject LoadingObject { get; init; }

    public required SceneObject SelectedObject { get; init; }

    public required Label StateText { get; init; }

    public void Set(PetSheet.Row pet, bool isSelected, System.Action onClick)
    {
        Button.SetAction(onClick);
        InfoView.Set(pet.Id);
        PetGraphic.Show(pet.Id);
        var isOwned = States.Instance.PetStates.TryGetPetState(pet.Id, out var state);
        var calls = PetFrontHelper.HasNotification(pet.Id);
        var isBusy = LoadingHelper.PetEnhancement.Value == pet.Id;
        LevelText.Text = isOwned ? Numbers.Level(state!.Level) : "-";
        LevelText.Colour = isOwned && PetPieces.IsGrown(pet.Id, state!.Level) ? Palette.GetColor(ColorType.TextGrade06) : Colour.White;
        LevelUpNotification.SetActive(calls && isOwned);
        SummonableNotification.SetActive(calls && !isOwned && !isBusy);
        DimObject.SetActive(!isOwned || isBusy);
        LoadingObject.SetActive(isBusy);
        StateText.Text = L10nManager.Localize(isOwned ? "UI_LEVELUP_IN_PROGRESS" : "UI_SUMMONING_IN_PROGRESS");
        SelectedObject.SetActive(isSelected);
    }
}
