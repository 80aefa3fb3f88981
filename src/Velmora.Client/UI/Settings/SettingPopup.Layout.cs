namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SettingPopup
{
    private const float Line = 52, Gap = 8, PushWidth = 241;

    [Template("UI/Prefabs/UI_SettingPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SettingPopup", 782, 460, box =>
    {
        box.Banner("UI_SETTINGS", width: 220);
        var pages = Pages(box, "UI_SETTINGS_SOUND", "UI_SETTINGS_REMINDERS", "UI_SETTINGS_ACCOUNT", "UI_SETTINGS_HELP");

        var sound = pages[0].Column(At.Fill(), Gap);
        var (volume, volumeText) = Row(sound, "icon/horn", null);
        var (mute, muteText) = Row(sound, "icon/mute", "UI_MUTE_AUDIO");
        var (size, _) = Row(sound, "icon/frame", "UI_RESOLUTION");
        var (window, _) = Row(sound, "icon/eye", "UI_WINDOWED");

        var (push, _) = Row(pages[1].Column(At.Across(0, Line), 0), "icon/mail", "UI_PUSH", aside: 72);
        var others = pages[1].Grid(At.Fill(0, Line + Gap, 0, 0), PushWidth, Line);
        others.SceneObject.Get<GridGroup>()!.Spacing = new(490 - (2 * PushWidth), Gap);
        ToggleControl Push(string icon, string key) => Row(others, icon, key, 72, PushWidth).Row.Toggle(At.Right(10));

        var address = pages[2].Add("Address", At.Across(0, 84));
        var secret = pages[2].Add("PrivateKey", At.Across(94, 84));
        var (addressTitle, addressField) = Entry(address, "UI_YOUR_ADDRESS", 52);
        var (secretTitle, secretField) = Entry(secret, "UI_YOUR_PRIVATE_KEY", 52);
        secretField.Masked = true;

        var help = pages[3].Column(At.Fill(0, 6, 0, 0), 14);
        var code = Help(help, "icon/gift", "UI_REDEEM_CODE", Dye.Amber);
        var store = Help(help, "icon/tree", "UI_CONFIRM_RESET_STORE_TITLE", Dye.Heather);
        var keys = Help(help, "icon/key", "UI_CONFIRM_RESET_KEYSTORE_TITLE", Dye.Ember);
        var delete = Help(help, "icon/door", "UI_SETTINGS_DELETE_ACCOUNT_TITLE", Dye.Ember);
        Saved(pages[1]);
        return new SettingPopup
        {
            VolumeMasterText = volumeText,
            VolumeMasterSlider = volume.Slider(At.Right(14, 230, 32)),
            VolumeMasterToggle = mute.Toggle(At.Right(10)),
            MuteTexts = [muteText],
            ResolutionDropdown = size.DropDown(At.Right(6, 230, 42)),
            WindowedToggle = window.Toggle(At.Right(10)),
            PushToggle = push.Toggle(At.Right(10)),
            NighttimePushToggle = Push("icon/lantern", "UI_PUSH_NIGHT"),
            RewardPushToggle = Push("icon/gift", "UI_PUSH_REWARD"),
            WorkshopPushToggle = Push("icon/workshop", "UI_PUSH_WORKSHOP"),
            ArenaPushToggle = Push("icon/arena", "UI_PUSH_ARENA"),
            WorldbossPushToggle = Push("icon/boss", "UI_PUSH_WORLD_BOSS"),
            PatrolRewardPushToggle = Push("icon/paw", "UI_PUSH_PATROL"),
            AdventurebossPushToggle = Push("icon/aim", "UI_PUSH_ADVENTURE_BOSS"),
            PushDisabledImage = pages[1]
                .Add("Disabled", At.Fill(-8, Line + 8, -8, -8), new Image { Sprite = Assets.Load<Sprite>("ui/veil") }).SceneObject
                .Get<Image>()!,
            AddressContainer = address.SceneObject,
            AddressTitleText = addressTitle,
            AddressContentInputField = addressField,
            AddressCopyButton = address.RoundButton(At.BottomRight(0, 2, 46, 46), "icon/copy"),
            AddressShareButton = pages[2].TextButton(At.Bottom(8, 300, 56), "UI_KEY_BACKUP"),
            PrivateKeyContainer = secret.SceneObject,
            PrivateKeyTitleText = secretTitle,
            PrivateKeyContentInputField = secretField,
            PrivateKeyCopyButton = secret.RoundButton(At.BottomRight(0, 2, 46, 46), "icon/copy"),
            WarningText = pages[2].Text(At.Across(186, 62), Look.Quiet.At(14.5f) with { Wraps = true }, "UI_ACCOUNT_WARNING"),
            RedeemCodeButton = code,
            RedeemCodeText = code.Label!,
            ResetStoreButton = store,
            ResetStoreText = store.Label!,
            ResetKeyStoreButton = keys,
            ResetKeyStoreText = keys.Label!,
            DeleteAccountButton = delete,
            LogText = pages[3].Label(At.Bottom(0, 490, 44), Look.Quiet.At(13) with { Wraps = true }),
            CloseButton = box.Close(),
            ConfirmText = Saved(pages[0]),
            RedeemCode = Redeem(box),
        };
    });

    /// <summary>A tab for each page; the chosen tab brings its page forward.</summary>
    private static Box[] Pages(Box box, params string[] keys)
    {
        var tabs = box.SideTabs(At.TopLeft(22, 54, 194, 214), keys);
        box.Surface(At.Fill(226, 44, 24, 42), "ui/veil");
        return [.. keys.Select((key, i) =>
        {
            tabs[i].SceneObject.SetActive(key != "UI_SETTINGS_REMINDERS" || EngineHost.Current.Services.Notifications.IsHeard);
            var page = box.Add("Page", At.Fill(248, 58, 44, 56));
            tabs[i].OnObject = page.SceneObject;
            return page;
        })];
    }

    private static (Box Row, Label Name) Row(Box column, string icon, string? key, float aside = 250, float width = 490)
    {
        var row = column.Add("Row", At.Size(width, Line), new Image { Sprite = Assets.Load<Sprite>("ui/strip") });
        row.Image(At.Left(12, 30, 30), icon);
        var name = row.Label(At.Fill(52, 0, aside, 0), Look.Body.At(width > 300 ? 17 : 15.5f).To(Align.MiddleLeft));
        return (row, key is null ? name : name.Says(key));
    }

    /// <summary>A field that can be read and copied, but not written.</summary>
    private static (Label Title, TextField Field) Entry(Box place, string key, float buttons)
    {
        var field = place.Field(At.Along(0, 50, 0, buttons));
        field.Interactable = false;
        return (place.Text(At.Across(0, 24), Look.Quiet.At(14.5f), key), field);
    }

    private static Label Saved(Box page) => page.Text(At.Bottom(-42, 300, 22), Look.Quiet.To(Align.MiddleCenter), "UI_SAVED_ON_CLOSE");

    private static PushButton Help(Box column, string icon, string key, Dye dye)
    {
        var button = column.TextButton(At.Size(400, 56), key, dye);
        new Box(button.Face.SceneObject).Image(At.Left(14, 30, 30), icon);
        return button;
    }

    private static RedeemCode Redeem(Box box)
    {
        var (veil, panel) = box.Over(420, 230);
        panel.Banner("UI_REDEEM_CODE", width: 200);
        var field = panel.Field(At.Across(62, 54, 40, 40));
        field.Placeholder!.Says("UI_REDEEM_CODE_HINT");
        return veil.With(new RedeemCode
        {
            CodeField = field, SubmitButton = panel.TextButton(At.Bottom(30, 180, 58), "UI_REDEEM"), CloseButton = panel.Close(),
        });
    }
}
