namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model.EnumType;
using Velmora.StartUp;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Chooses the face with which other players see the hero.</summary>
public sealed partial class ProfileSelectPopup : PopupWidget
{
    public required PushButton QelShortCutButton { get; init; }

    public required IReadOnlyList<SceneObject> OnQelLocked { get; init; }

    public required IReadOnlyList<SceneObject> OnQelUnlocked { get; init; }

    public required Image AvatarCharacterView { get; init; }

    public required Image QelCharacterView { get; init; }

    public required PushButton AvatarButton { get; init; }

    public required PushButton QelButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        var hero = States.Instance.CurrentAvatarState!;
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        var qel = CharacterAppearance.QelOf(hero.Address, equipments, costumes, isWorn: false);
        var isWorn = Qel.IsVisible(hero.Address, out _, out var isVisible) && isVisible;
        AvatarCharacterView.Sprite = SpriteHelper.GetFace(
            CharacterAppearance.LookOf([hero.Hair, hero.Ear, hero.Lens, hero.Tail], equipments, costumes));
        QelCharacterView.Sprite = qel is null ? null : SpriteHelper.GetFace(qel);
        foreach (var part in OnQelUnlocked.Concat(OnQelLocked))
        {
            part.SetActive(OnQelUnlocked.Contains(part) == qel is not null);
        }

        AvatarButton.Interactable = qel is not null && isWorn;
        QelButton.Interactable = !isWorn;
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        QelShortCutButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        AvatarButton.SetAction(() => Wear(isQel: false));
        QelButton.SetAction(() => Wear(isQel: true));
    }

    private void Wear(bool isQel)
    {
        Qel.SetVisible(isQel);
        NotificationSystem.Tell(isQel ? "UI_QEL_COSTUME_ACTIVATION" : "UI_QEL_COSTUME_DISABLED");
        Close();
        if (Find<AvatarInfoPopup>() is var wardrobe && wardrobe.IsActive())
        {
            wardrobe.Information.UpdateView();
        }
    }
}
