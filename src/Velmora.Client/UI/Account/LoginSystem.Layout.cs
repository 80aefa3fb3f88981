namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LoginSystem
{
    private const float Width = 350;

    [Template("UI/Prefabs/UI_LoginSystem")]
    private static SceneObject Create() => Kit.Popup("UI_LoginSystem", 440, 416, box =>
    {
        var title = box.Banner(width: 270);
        var column = box.Column(At.Fill(45, 32, 45, 112), 6, Align.MiddleCenter);
        var account = column.Add("Account", At.Size(Width, 128));
        var face = account.Portrait(At.Top(0, 86, 86));
        var success = Line(column, "UI_CREATE_PASSWORD_SUCCESS", 44);
        var content = column.Label(At.Size(Width, 62), Look.Body.At(16));
        var (pass, passField) = Entry(column, "UI_PASSWORD");
        var (again, againField) = Entry(column, "UI_PASSWORD_AGAIN");
        var (login, loginField) = Entry(column, "UI_PASSWORD");
        var find = Line(column, "UI_FIND_PASSPHRASE", 40);
        var (key, keyField) = Entry(column, "UI_PRIVATE_KEY");
        return new LoginSystem
        {
            header = title.Transform.Parent!.SceneObject,
            titleText = title,
            contentText = content,
            createSuccessGroup = success,
            accountGroup = account.SceneObject,
            accountImage = face,
            accountAddressText = account.Label(At.Along(10, 22), Look.Caption.At(14)),
            accountAddressHolder = account.Text(At.Along(10, 22), Look.Quiet.To(Align.MiddleCenter), "UI_NO_ADDRESS").SceneObject,
            accountWarningText = Word(account, "UI_ACCOUNT_WARNING", good: false),
            passPhraseGroup = pass.SceneObject,
            passPhraseField = passField,
            retypeGroup = again.SceneObject,
            retypeField = againField,
            retypeText = Word(again, "UI_PASSWORD_RETYPE", good: false),
            correctText = Word(again, "UI_PASSWORD_CORRECT", good: true),
            incorrectText = Word(again, "UI_PASSWORD_INCORRECT", good: false),
            loginGroup = login.SceneObject,
            loginField = loginField,
            loginWarning = Word(login, "UI_LOGIN_WARNING", good: false),
            findPassphraseTitle = find,
            findPassphraseGroup = key.SceneObject,
            findPassphraseField = keyField,
            findPrivateKeyWarning = Word(key, "UI_PRIVATE_KEY_WARNING", good: false),
            submitButton = box.MainButton(At.Bottom(46, 230, 64), size: 24),
            findPassphraseButton = Quiet(box, "BTN_FORGOTTEN"),
            backToLoginButton = Quiet(box, "BTN_BACK"),
            setPasswordLaterButton = Quiet(box, "BTN_LATER"),
        };
    });

    private static (Box Group, TextField Field) Entry(Box column, string key)
    {
        var group = column.Add("Entry", At.Size(Width, 74));
        var field = group.Field(At.Across(0, 48));
        field.Masked = true;
        field.Placeholder!.Says(key);
        return (group, field);
    }

    private static SceneObject Line(Box column, string key, float height) => column.Text(At.Size(Width, height), Look.Body.At(16), key).SceneObject;

    /// <summary>What is right or wrong with an entry, right below it.</summary>
    private static SceneObject Word(Box group, string key, bool good) =>
        group.Text(At.Along(2, 20, 8, 8), Look.Quiet.At(14) with { Letters = Look.Quiet.Letters with { Fill = good ? 0x9bd67fu : 0xff9a8au } }, key).SceneObject;

    /// <summary>A way round, without a block of its own.</summary>
    private static Button Quiet(Box box, string key)
    {
        var place = box.Add("Quiet", At.Bottom(14, 260, 26), new Image { Colour = Colour.Clear });
        var label = place.Text(At.Fill(), Look.Quiet.At(14.5f).To(Align.MiddleCenter), key);
        return place.With(new Button { Target = label });
    }
}
