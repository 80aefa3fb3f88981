namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.StartUp;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Chooses the face with which other players see the hero.</summary>
public sealed partial class ProfileSelectPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required PushButton qelShortCutButton { get; init; }

    public required IReadOnlyList<SceneObject> onQelLocked { get; init; }

    public required IReadOnlyList<SceneObject> onQelUnlocked { get; init; }

    public required Image avatarCharacterView { get; init; }

    public required Image qelCharacterView { get; init; }

    public required PushButton avatarButton { get; init; }

    public required PushButton qelButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        var (hero, (equipments, costumes)) = (States.Instance.CurrentAvatarState!, States.Instance.GetEquippedItems(BattleType.Adventure));
        var qel = CharacterAppearance.QelOf(hero.address, equipments, isWorn: false);
        var isWorn = Qel.IsVisible(hero.address, out _, out var isVisible) && isVisible;
        avatarCharacterView.Sprite = SpriteHelper.GetFace(
            CharacterAppearance.LookOf([hero.hair, hero.ear, hero.lens, hero.tail], equipments, costumes));
        qelCharacterView.Sprite = qel is null ? null : SpriteHelper.GetFace(qel);
        foreach (var part in onQelUnlocked.Concat(onQelLocked))
        {
            part.SetActive(onQelUnlocked.Contains(part) == qel is not null);
        }

        (avatarButton.Interactable, qelButton.Interactable) = (qel is not null && isWorn, !isWorn);
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close();
        closeButton.SetAction(CloseWidget);
        qelShortCutButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        avatarButton.SetAction(() => Wear(isQel: false));
        qelButton.SetAction(() => Wear(isQel: true));
    }

    private void Wear(bool isQel)
    {
        Qel.SetVisible(isQel);
        NotificationSystem.Push(
            MailType.System, L10nManager.Localize(isQel ? "UI_QEL_COSTUME_ACTIVATION" : "UI_QEL_COSTUME_DISABLED"),
            NotificationCell.NotificationType.Information);
        Close();
        if (Find<AvatarInfoPopup>() is var wardrobe && wardrobe.IsActive())
        {
            wardrobe.information.UpdateView();
        }
    }
}
