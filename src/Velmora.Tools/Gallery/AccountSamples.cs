namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Multizarnary;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AccountSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<IntroScreen>("shell-title"),
        Views.Of<IntroScreen>("shell-title-new", Newcomer),
        Views.Of<IntroScreen>("shell-title-touch", Touch),
        Views.Of<IntroScreen>("shell-networks", intro => intro.networkPopup.SetActive(true)),
        Views.Of<IntroScreen>("shell-accounts", intro => intro.accountPopup.SetActive(true)),
        Views.Of<IntroScreen>("shell-key", intro => intro.keyImport.Show(byChoice: true)),
        Views.Of<IntroScreen>("shell-exchange", Exchange),
        Views.Of<IntroScreen>("shell-path", intro =>
        {
            Exchange(intro);
            intro.keyImport.exchange.SetActive(false);
            intro.keyImport.path.SetActive(true);
        }),
        Views.Of<IntroScreen>("shell-guide", Guide),
        Views.Of<IntroScreen>("shell-reader", Read),
        .. Enumerable.Range(0, 4).Select(scene => Views.Of<Synopsis>($"shell-story-{scene + 1}", story => Tell(story, scene))),
        Views.Of<Login>("shell-heroes"),
        Views.Of<LoginDetail>("shell-create"),
        Views.Of<LoginDetail>("shell-hero", Existing),
    ];

    /// <summary>Somebody comes back.</summary>
    [Sample]
    private static void Fill(IntroScreen intro)
    {
        Hide(intro.touchScreenButtonGO, intro.networkPopup, intro.accountPopup, intro.keyImport.SceneObject, intro.guestButton.SceneObject);
        intro.networkNewBadge.SceneObject.SetActive(false);
        (intro.networkText.Text, intro.accountText.Text) = ("Tolmar", "Two heroes are waiting for you.");
        intro.selectZarnScroll.UpdateData(
        [
            new(ZarnId.Tolmar, "Tolmar", false, true, false), new(ZarnId.Sarvik, "Dorvin", false, false, false),
            new(ZarnId.Brask, "Brask", true, false, false),
            new(ZarnId.SarvikInternal, "Dorvin (trial)", false, false, true),
        ]);
        intro.accountInfoScroll.UpdateContents(
        [
            new(
                "Tolmar",
                new(ZarnId.Tolmar, default(Libzarn.Crypto.Address), true, [new("0x51f0", "Rowan", 124), new("0x8a3c", "Wren", 42)]), false),
            new("Dorvin", new(ZarnId.Sarvik, default(Libzarn.Crypto.Address), true, [new("0x09bd", "Ash", 7)]), true),
            new("Brask", new(ZarnId.Brask, null, null, []), false),
        ]);
    }

    private static void Read(IntroScreen intro)
    {
        intro.keyImport.SceneObject.SetActive(true);
        Hide(intro.keyImport.question, intro.keyImport.guide, intro.keyImport.exchange, intro.keyImport.path);
        var camera = intro.keyImport.codeReaderView.cameraImage;
        (camera.Texture, camera.UvRect) = (Assets.Load<Sprite>("place/wardrobe"), new(0.24f, 0.1f, 0.45f, 0.8f));
        new Box(camera.SceneObject).Image(At.Center(190, 190), "icon/code").Rect.LocalEulerAngles = new(0, 0, 6);
    }

    [Sample]
    private static void Fill(Synopsis story) => Tell(story, 0);

    private static void Tell(Synopsis story, int scene)
    {
        for (var i = 0; i < story.scripts.Count; i++)
        {
            story.scripts[i].SceneObject.SetActive(i == scene);
        }
    }

    private static void Guide(IntroScreen intro)
    {
        intro.keyImport.SceneObject.SetActive(true);
        Hide(
            intro.keyImport.question, intro.keyImport.exchange, intro.keyImport.path, intro.keyImport.codeReaderView.SceneObject,
            intro.keyImport.guideImages[1].SceneObject);
        intro.keyImport.guideText.Text = L10nManager.Localize("INTRO_QR_CODE_GUIDE_1");
    }

    private static void Exchange(IntroScreen intro)
    {
        var import = intro.keyImport;
        import.SceneObject.SetActive(true);
        Hide(import.question, import.guide, import.path, import.codeReaderView.SceneObject);
        import.exchange.SetActive(true);
        Libzarn.Crypto.Address old = new("0x8f3a51c07be2d94416f05aa97e3b8d2c6610c42e");
        (import.oldFace.Sprite, import.newFace.Sprite) = (Identicon.Of(old), Identicon.Of(default));
        import.exchangeText.Text = L10nManager.Localize("UI_KEY_EXCHANGE", $"{old}"[..8]);
    }

    private static void Touch(IntroScreen intro)
    {
        intro.startButtonContainer.SetActive(false);
        intro.touchScreenButtonGO.SetActive(true);
    }

    private static void Newcomer(IntroScreen intro)
    {
        intro.guestButton.SceneObject.SetActive(true);
        intro.backupButton.SceneObject.SetActive(false);
        intro.accountText.Text = string.Empty;
        intro.braskChainInfoItem.BlockIndexText.Text = "Ends in 3d 4h";
        intro.braskChainInfoItem.SceneObject.SetActive(true);
    }

    [Sample]
    private static void Fill(Login login)
    {
        Slot(login, 0, "Rowan", 124, new(10230000, 0) { Weapon = 10151000 });
        Slot(login, 1, "Wren", 42, new(10212000, 3) { Weapon = 10132000 });
        login.slots[2].Show(null);
    }

    private static void Slot(Login login, int i, string name, int level, HeroLook look)
    {
        login.slots[i].createView.SetActive(false);
        (login.slots[i].labelName.Text, login.slots[i].labelLevel.Text) = (name, $"{level}");
        login.players[i].Show(look);
    }

    /// <summary>Somebody new is being made up.</summary>
    [Sample]
    private static void Fill(LoginDetail detail)
    {
        (detail.backButtonText.Text, detail.submitButton.Text) =
            (L10nManager.Localize("UI_CHARACTER_CREATE"), L10nManager.Localize("UI_CREATE_HERO"));
        Hide(detail.namePlate, detail.statusContainer);
        detail.costume.Show();
        detail.costume.tabs.Choose(ItemSubType.HairCostume);
    }

    private static void Existing(LoginDetail detail)
    {
        Hide(detail.costume.SceneObject, detail.nickName.SceneObject, detail.nickNameHint.SceneObject);
        detail.namePlate.SetActive(true);
        detail.statusContainer.SetActive(true);
        (detail.backButtonText.Text, detail.levelAndNameInfo.Text, detail.submitButton.Text) =
            (string.Empty, "Lv. 42  Wren", L10nManager.Localize("UI_GAME_START"));
        detail.player.Show(new HeroLook(10212000, 3) { Weapon = 10132000 });
        foreach (var (row, value) in detail.statusRows.Zip(["8,420", "1,206", "584", "23", "310", "146"]))
        {
            row.Value.Text = value;
        }
    }
}
