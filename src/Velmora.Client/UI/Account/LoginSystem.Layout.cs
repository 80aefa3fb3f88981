namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LoginSystem
{
    private const float Width = 350;

    [Template("UI/Prefabs/UI_LoginSystem")]
    private static SceneObject Create() => Kit.Popup("UI_LoginSystem", 440, 416, box =>
    {
        var title = box.Banner(width: 290);
        var column = box.Column(At.Top(34, Width, 290), 4, Align.TopCenter);
        column.With(new FitContent { FitsHeight = true });
        box.With(new BoardFit { Content = column.Rect, Around = 126 });
        var account = column.Add("Account", At.Size(Width, 106));
        var face = account.Portrait(At.Top(0, 80, 80));
        var content = column.Label(At.Size(Width, 72), Look.Body.At(16));
        var (pass, passField, _) = Entry(column, "UI_PASSWORD");
        var (again, againField, same) = Entry(column, "UI_PASSWORD_AGAIN", "UI_PASSWORD_CORRECT", good: true);
        var (login, loginField, wrong) = Entry(column, "UI_PASSWORD", "UI_LOGIN_WARNING");
        var (key, keyField, unknown) = Entry(column, "UI_PRIVATE_KEY", "UI_PRIVATE_KEY_WARNING");
        var row = box.Row(At.Bottom(24, 380, 66), 12);
        return new LoginSystem
        {
            TitleText = title,
            ContentText = content,
            AccountGroup = account.SceneObject,
            AccountImage = face,
            AccountAddressText = account.Label(At.Along(0, 22), Look.Caption.At(14)),
            PassPhraseGroup = pass.SceneObject,
            PassPhraseField = passField,
            RetypeGroup = again.SceneObject,
            RetypeField = againField,
            CorrectText = same!,
            IncorrectText = Word(again, "UI_PASSWORD_INCORRECT", good: false),
            LoginGroup = login.SceneObject,
            LoginField = loginField,
            LoginWarning = wrong!,
            FindPassphraseGroup = key.SceneObject,
            FindPassphraseField = keyField,
            FindPrivateKeyWarning = unknown!,
            FindPassphraseButton = Quiet(column, "BTN_FORGOTTEN"),
            BackToLoginButton = Quiet(column, "BTN_BACK"),
            OtherAccountButton = Quiet(column, "BTN_OTHER_ACCOUNT"),
            SetPasswordLaterButton = row.TextButton(At.Size(120, 56), "UI_CANCEL", Dye.Heather).TurnsBack(),
            NewHeroButton = row.TextButton(At.Size(132, 56), "BTN_CREATE_A_NEW_CHARACTER", Dye.Heather),
            SubmitButton = row.MainButton(At.Size(236, 66), size: 24),
            CloseButton = box.Close(),
        };
    });

    private static (Box Group, TextField Field, SceneObject? Word) Entry(Box column, string key, string? word = null, bool good = false)
    {
        var group = column.Add("Entry", At.Size(Width, 86));
        group.Text(At.Across(0, 20, 8, 8), Look.Quiet, key);
        var field = group.Field(At.Across(21, 44));
        field.Masked = true;
        var eye = group.RoundButton(At.TopRight(4, 24, 38, 38), "icon/eye");
        eye.SetAction(() => field.Masked = !field.Masked);
        return (group, field, word is null ? null : Word(group, word, good));
    }

    /// <summary>What is right or wrong with an entry, right below it.</summary>
    private static SceneObject Word(Box group, string key, bool good) =>
        group.Text(
            At.Along(0, 20, 8, 8),
            Look.Quiet.At(14) with { Letters = Look.Quiet.Letters with { Fill = good ? 0x9bd67fu : 0xff9a8au } }, key).SceneObject;

    /// <summary>A quiet button for another way in.</summary>
    private static Button Quiet(Box column, string key)
    {
        var place = column.Add("Quiet", At.Size(Width, 40), new Image { Colour = Colour.Clear });
        var label = place.Text(At.Fill(), Look.Quiet.At(15).To(Align.MiddleCenter), key);
        return place.With(new Button { Target = label });
    }
}
