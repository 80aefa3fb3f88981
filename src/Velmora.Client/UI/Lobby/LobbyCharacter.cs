namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>The player's hero in the clearing, and the pet beside him.</summary>
public sealed class LobbyCharacter : Component
{
    private Pet? _pet;

    public required HeroStand Hero { get; init; }

    /// <summary>The pet's feet.</summary>
    public required RectTransform PetPlace { get; init; }

    /// <summary>Dresses the hero, also on the screens that show him elsewhere.</summary>
    public void Set(
        AvatarState avatarState, IReadOnlyList<Equipment> equipments, IReadOnlyList<Costume> costumes, System.Action? onFinish = null)
    {
        Hero.Show(avatarState, equipments, costumes);
        Widget.Find<LobbyMenu>().UpdateTitle(costumes.FirstOrDefault(costume => costume.ItemSubType is ItemSubType.Title));
        avatarState.EquipItems([.. costumes.Select(costume => costume.ItemId), .. equipments.Select(equipment => equipment.ItemId)]);
        Widget.Find<Status>().UpdateForLobby(avatarState, equipments, costumes);
        onFinish?.Invoke();
    }

    /// <summary>The pet beside the hero; without an id, none.</summary>
    public void SetPet(int? id)
    {
        _pet?.SceneObject.Destroy();
        _pet = Pet.Create(id, PetPlace, isBeside: false);
    }

    /// <summary>Any companion, also one that the player does not have, until he comes back.</summary>
    public void SpawnPet() => SetPet(Game.Instance.SavedPetId = PresentationRandom.Range(1001, 1005));

    /// <summary>The hero runs in.</summary>
    public void EnterLobby()
    {
        Widget.Find<Status>().Close(ignoreCloseAnimation: true);
        StartRoutine(Run());
    }

    public void Touch() => Hero.Play("Touch");

    public void TouchPet() => _pet?.Play("Interaction");

    private Co Run()
    {
        Hero.Loop("Run");
        yield return Wait.Seconds(1);
        Hero.Loop("Idle");
    }
}
