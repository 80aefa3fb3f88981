namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ProfileSelectPopup
{
    private const float Face = 168;

    [Template("UI/Prefabs/UI_ProfileSelectPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ProfileSelectPopup", 580, 390, box =>
    {
        box.Banner("UI_CHOOSE_PORTRAIT", width: 320);
        var (own, face, choose) = Choice(box, At.DownLeft(32, 250, 48, 32), "UI_CHARACTER");
        var (other, qel, chooseQel) = Choice(box, At.DownRight(32, 250, 48, 32), "UI_QEL_TITLE");
        var locked = new Box(qel.Transform.Parent!.SceneObject).LockCover(round: true);
        locked.Flag.SetActive(false);
        var connect = other.Button(At.Bottom(16, 180, 54), icon: "icon/tree").Says("UI_QEL_CONNECT");
        return new ProfileSelectPopup
        {
            AvatarCharacterView = face,
            QelCharacterView = qel,
            AvatarButton = choose,
            QelButton = chooseQel,
            QelShortCutButton = connect,
            OnQelLocked = [locked.SceneObject, connect.SceneObject],
            OnQelUnlocked = [qel.SceneObject, chooseQel.SceneObject],
        };
    });

    private static (Box Card, Image Face, PushButton Choose) Choice(Box box, At at, string key)
    {
        var card = box.Surface(at, "ui/veil");
        card.Heading(At.Across(12, 26, 20, 20), key);
        return (card, card.Portrait(At.Top(48, Face, Face)), card.TextButton(At.Bottom(16, 180, 54), "UI_CHOOSE"));
    }
}
