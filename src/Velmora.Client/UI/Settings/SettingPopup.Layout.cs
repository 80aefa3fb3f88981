namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SettingPopup
{
    private const float Line = 60, PushWidth = 222;

    [Template("UI/Prefabs/UI_SettingPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SettingPopup", 782, 460, box =>
    {
        box.Banner(width: 220).Says("UI_SETTINGS");
        var pages = Pages(box, "UI_SETTINGS_SOUND", "UI_SETTINGS_REMINDERS", "UI_SETTINGS_ACCOUNT", "UI_SETTINGS_HELP");

        var sound = pages[0].Column(At.Fill(), 4);
        var (volume, volumeText) = Row(sound, null);
        var (mute, muteText) = Row(sound, "UI_MUTE_AUDIO");
        var (size, _) = Row(sound, "UI_RESOLUTION");
        var (window, _) = Row(sound, "UI_WINDOWED");

        var (push, _) = Row(pages[1].Column(At.Across(0, Line), 0), "UI_PUSH");
        var others = pages[1].Grid(At.Fill(0, Line + 14, 0, 0), PushWidth, Line - 6);
        others.SceneObject.Get<GridGroup>()!.Spacing = new(490 - (2 * PushWidth), 8);
        ToggleControl Push(string key) => Row(others, key, PushWidth).Row.Toggle(At.Right(0));

        var address = pages[2].Add("Address", At.Across(0, 84));
        var secret = pages[2].Add("PrivateKey", At.Across(94, 84));
        var (addressTitle, addressField) = Entry(address, "UI_YOUR_ADDRESS", 52);
        var (secretTitle, secretField) = Entry(secret, "UI_YOUR_PRIVATE_KEY", 52);
        secretField.Masked = true;

        var help = pages[3].Column(At.Fill(0, 6, 0, 0), 14);
        var code = Help(help, "UI_REDEEM_CODE", Dye.Amber);
        var store = Help(help, "UI_CONFIRM_RESET_STORE_TITLE", Dye.Heather);
        var keys = Help(help, "UI_CONFIRM_RESET_KEYSTORE_TITLE", Dye.Ember);
        var delete = Help(help, "UI_SETTINGS_DELETE_ACCOUNT_TITLE", Dye.Ember);
        Saved(pages[1]);
        return new SettingPopup
        {
            volumeMasterText = volumeText,
            volumeMasterSlider = volume.Slider(At.Right(0, 230, 32)),
            volumeMasterToggle = mute.Toggle(At.Right(0)),
            muteTexts = [muteText],
            resolutionDropdown = size.DropDown(At.Right(0, 230, 44)),
            windowedToggle = window.Toggle(At.Right(0)),
            pushToggle = push.Toggle(At.Right(0)),
            nighttimePushToggle = Push("UI_PUSH_NIGHT"),
            rewardPushToggle = Push("UI_PUSH_REWARD"),
            workshopPushToggle = Push("UI_PUSH_WORKSHOP"),
            arenaPushToggle = Push("UI_PUSH_ARENA"),
            worldbossPushToggle = Push("UI_PUSH_WORLD_BOSS"),
            patrolRewardPushToggle = Push("UI_PUSH_PATROL"),
            adventurebossPushToggle = Push("UI_PUSH_ADVENTURE_BOSS"),
            pushDisabledImage = pages[1].Add("Disabled", At.Fill(-8, Line + 8, -8, -8), new Image { Sprite = Assets.Load<Sprite>("ui/veil") }).SceneObject.Get<Image>()!,
            addressContainer = address.SceneObject,
            addressTitleText = addressTitle,
            addressContentInputField = addressField,
            addressCopyButton = address.RoundButton(At.BottomRight(0, 2, 46, 46), "icon/copy"),
            addressShareButton = pages[2].TextButton(At.Bottom(8, 300, 56), "UI_KEY_BACKUP"),
            privateKeyTitleText = secretTitle,
            privateKeyContentInputField = secretField,
            privateKeyCopyButton = secret.RoundButton(At.BottomRight(0, 2, 46, 46), "icon/copy"),
            warningText = pages[2].Text(At.Across(190, 44), Look.Quiet.At(14.5f) with { Wraps = true }, "UI_ACCOUNT_WARNING"),
            redeemCodeButton = code,
            redeemCodeText = code.Label!,
            resetStoreButton = store,
            resetStoreText = store.Label!,
            resetKeyStoreButton = keys,
            resetKeyStoreText = keys.Label!,
            deleteAccountButton = delete,
            closeButton = box.Close(),
            confirmText = Saved(pages[0]),
            redeemCode = Redeem(box),
        };
    });

    /// <summary>A cloth for each page; the chosen one brings its page forward.</summary>
    private static Box[] Pages(Box box, params string[] keys)
    {
        var tabs = box.SideTabs(At.TopLeft(22, 54, 194, 214), [.. keys.Select(_ => string.Empty)]);
        box.Surface(At.Fill(226, 44, 24, 42), "ui/veil");
        return [.. keys.Select((key, i) =>
        {
            tabs[i].Label.Says(key);
            var page = box.Add("Page", At.Fill(248, 58, 44, 56));
            tabs[i].OnObject = page.SceneObject;
            return page;
        })];
    }

    private static (Box Row, Label Name) Row(Box column, string? key, float width = 490)
    {
        var row = column.Add("Row", At.Size(width, Line));
        var name = row.Label(At.Fill(0, 0, width > 300 ? 240 : 66, 0), Look.Body.At(17).To(Align.MiddleLeft));
        return (row, key is null ? name : name.Says(key));
    }

    private static (Label Title, TextField Field) Entry(Box place, string key, float buttons) =>
        (place.Text(At.Across(0, 24), Look.Quiet.At(14.5f), key), place.Field(At.Along(0, 50, 0, buttons)));

    private static Label Saved(Box page) => page.Text(At.Bottom(-42, 300, 22), Look.Quiet.To(Align.MiddleCenter), "UI_SAVED_ON_CLOSE");

    private static PushButton Help(Box column, string key, Dye dye) => column.TextButton(At.Size(360, 56), key, dye);

    private static RedeemCode Redeem(Box box)
    {
        var veil = box.Add("RedeemCode", At.Center(3000, 2000), new Image { Colour = new(0.06f, 0.04f, 0.12f, 0.62f) });
        var panel = veil.Panel(At.Center(420, 230));
        panel.Banner(width: 200).Says("UI_REDEEM_CODE");
        var field = panel.Field(At.Across(62, 54, 40, 40));
        field.Placeholder!.Says("UI_REDEEM_CODE_HINT");
        var redeem = veil.With(new RedeemCode { codeField = field, submitButton = panel.TextButton(At.Bottom(30, 180, 58), "UI_TAKE"), closeButton = panel.Close() });
        veil.SceneObject.SetActive(false);
        return redeem;
    }
}
