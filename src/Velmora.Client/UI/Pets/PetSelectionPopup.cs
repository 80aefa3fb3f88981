namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.State;

/// <summary>Lets the player choose the companion that helps with a craft.</summary>
public sealed partial class PetSelectionPopup : PopupWidget
{
    private Action<int?>? _onSelected;

    public required PetInventory PetInventory { get; init; }

    /// <summary>Asks for a companion; a hero who has none crafts at once.</summary>
    public void Show(CraftInfo craftInfo, Action<int?> onSelected, bool ignoreShowAnimation = false)
    {
        if (States.Instance.PetStates.GetPetStatesAll().TrueForAll(pet => pet is null))
        {
            onSelected(null);
            return;
        }

        _onSelected = onSelected;
        Show(ignoreShowAnimation);
        PetInventory.Show(craftInfo);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PetInventory.OnSelectedSubject.Subscribe(Choose).AddTo(this);
    }

    /// <summary>Chooses a companion that the hero has and that is free.</summary>
    private void Choose(int? petId)
    {
        if (_onSelected is { } told
            && (petId is not { } id || (States.Instance.PetStates.TryGetPetState(id, out var pet) && !PetInventory.IsBusy(pet))))
        {
            _onSelected = null;
            told(petId);
            Close();
        }
    }
}
