namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.State;
using Velmora.ViewData;

/// <summary>With which face others see the hero.</summary>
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
        avatarCharacterView.Sprite = SpriteHelper.GetFace(CharacterAppearance.LookOf(States.Instance.CurrentAvatarState!));
        foreach (var part in onQelUnlocked)
        {
            part.SetActive(false);
        }

        avatarButton.Interactable = false; // there is nothing else to choose until a Qel is connected
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close();
        closeButton.SetAction(CloseWidget);
        qelShortCutButton.SetAction(() => Find<ConfirmConnectPopup>().Show());
    }
}
