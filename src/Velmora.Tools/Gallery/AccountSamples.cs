namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AccountSamples
{
    private static readonly Colour[] Dyes = [0xe08a3c, 0x8a4a32, 0xf2d9a0, 0x6f7ad0, 0xb75ad0, 0x4fa08a];

    public static IEnumerable<Page> All =>
    [
        Views.Of<IntroScreen>("shell-title"),
        Views.Of<IntroScreen>("shell-title-new", Newcomer),
        Views.Of<IntroScreen>("shell-title-touch", Touch),
        Views.Of<IntroScreen>("shell-networks", intro => intro.networkPopup.SetActive(true)),
        Views.Of<IntroScreen>("shell-accounts", intro => intro.accountPopup.SetActive(true)),
        Views.Of<IntroScreen>("shell-key", intro => intro.keyImportPopup.SetActive(true)),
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
        Hide(intro.touchScreenButtonGO, intro.socialButtonsGO, intro.networkPopup, intro.accountPopup, intro.keyImportPopup);
        Hide(intro.qrCodeGuideContainer, intro.codeReaderView.SceneObject, intro.twitterSignInButton.SceneObject);
        Hide(intro.discordSignInButton.SceneObject, intro.keyImportButton.SceneObject, intro.guestButton.SceneObject);
        intro.networkNewBadge.Count = 0;
        (intro.networkText.Text, intro.accountText.Text) = ("Local network", "Two heroes wait for you");
        foreach (var (name, chosen, answers, isNew) in ((string, bool, bool, bool)[])
            [("Local network", true, true, false), ("Northern lights", false, true, false), ("Ember coast", false, false, false), ("Lantern fair", false, true, true)])
        {
            var cell = intro.selectZarnScroll.cell();
            (cell.button.Label.Text, cell.button.IsChosen, cell.button.Interactable) = (name, chosen, answers);
            cell.lamp.Sprite = Assets.Load<Sprite>(answers ? "ui/lamp/on" : "ui/lamp/off");
            cell.newMark.Count = 0;
            if (isNew)
            {
                cell.newMark.Call();
            }
        }

        foreach (var (name, heroes) in ((string, string[])[])[("Local network", ["Lv. 124  Rowan", "Lv. 42  Wren"]), ("Northern lights", ["Lv. 7  Ash"]), ("Lantern fair", [])])
        {
            var card = intro.accountInfoScroll.cell();
            card.titleText.Text = name;
            card.importKeyButton.Dye = name == "Local network" ? Dye.Amber : Dye.Heather;
            card.noAccountText.Text = L10nManager.Localize("SDESC_NO_ACCOUNT");
            Hide(heroes.Length > 0 ? card.noAccountGroup : card.accountGroup);
            for (var i = 0; i < card.accountTexts.Count; i++)
            {
                card.accountTexts[i].Text = i < heroes.Length ? heroes[i] : string.Empty;
            }
        }
    }

    private static void Read(IntroScreen intro)
    {
        intro.codeReaderView.SceneObject.SetActive(true);
        intro.codeReaderView.cameraImage.Texture = Assets.Load<Sprite>("place/wardrobe");
        intro.codeReaderView.cameraImage.UvRect = new(0.24f, 0.1f, 0.45f, 0.8f);
        new Box(intro.codeReaderView.cameraImage.SceneObject).Image(At.Center(190, 190), "icon/code").Rect.LocalEulerAngles = new(0, 0, 6);
    }

    [Sample]
    private static void Fill(Synopsis story) => Tell(story, 0);

    private static void Tell(Synopsis story, int scene)
    {
        for (var i = 0; i < story.scripts.Count; i++)
        {
            story.scripts[i].text.Text = story.scripts[i].shadowText.Text = L10nManager.Localize(story.scripts[i].scriptsLocalizationKey);
            story.scripts[i].SceneObject.SetActive(i == scene);
        }
    }

    private static void Guide(IntroScreen intro)
    {
        intro.startButtonContainer.SetActive(false);
        intro.qrCodeGuideContainer.SetActive(true);
        intro.qrCodeGuideText.Text = "On your other device, open the account page. It shows the code of your key.";
        Hide(intro.qrCodeGuideImages[0].SceneObject, intro.qrCodeGuideImages[2].SceneObject);
    }

    private static void Touch(IntroScreen intro)
    {
        intro.startButtonContainer.SetActive(false);
        intro.touchScreenButtonGO.SetActive(true);
    }

    private static void Newcomer(IntroScreen intro)
    {
        intro.startButtonGO.SetActive(false);
        intro.socialButtonsGO.SetActive(true);
        intro.guestButton.SceneObject.SetActive(true);
        intro.keyImportButton.SceneObject.SetActive(true);
        intro.backupButton.SceneObject.SetActive(false);
        intro.accountText.Text = string.Empty;
    }

    [Sample]
    private static void Fill(Login login)
    {
        Slot(login, 0, "Rowan", 124, new(10230000, 0) { Weapon = 10151000 });
        Slot(login, 1, "Wren", 42, new(10212000, 3) { Weapon = 10132000 });
        login.slots[2].nameView.SetActive(false);
    }

    private static void Slot(Login login, int i, string name, int level, HeroLook look)
    {
        login.slots[i].createView.SetActive(false);
        login.slots[i].labelName.Text = name;
        login.slots[i].labelLevel.Text = $"{level}";
        Stand(login.stands[i], look);
    }

    private static void Stand(RectTransform stand, HeroLook look)
    {
        new Box(stand.SceneObject).Image(At.Center(1.9f, 0.48f), "fx/shadow");
        Scene.Place(HeroFigure.Create(look), stand).Play("Idle", true);
    }

    /// <summary>Somebody new is being made up.</summary>
    [Sample]
    private static void Fill(LoginDetail detail)
    {
        Stand(detail.stand, new(10210000, 2) { Hair = 4 });
        detail.backButtonText.Text = "New hero";
        detail.levelAndNameInfo.Transform.Parent!.SceneObject.SetActive(false);
        detail.statusContainer.SetActive(false);
        detail.btnLogin.Transform.Parent!.SceneObject.SetActive(false);
        detail.costume.hairToggle.IsOn = true;
        detail.costume.titleText.Text = L10nManager.Localize("ITEM_SUB_TYPE_HairCostume");
        for (var i = 0; i < 12; i++)
        {
            var cell = detail.costume.cell();
            Image[] layers = [cell.plain, cell.gradation, cell.light, cell.light2];
            for (var kind = 0; kind < layers.Length; kind++)
            {
                layers[kind].Colour = Dyes[i % Dyes.Length];
                layers[kind].SceneObject.SetActive(kind == i / 3);
            }

            for (var print = 0; print < cell.leopardPrints.Count; print++)
            {
                cell.leopardPrints[print].SetActive(i > 9 && print == i - 10);
            }

            if (i > 9)
            {
                Array.ForEach(layers, layer => layer.SceneObject.SetActive(false));
            }

            cell.selected.SetActive(i == 4);
        }
    }

    private static void Existing(LoginDetail detail)
    {
        detail.costume.SceneObject.SetActive(false);
        detail.btnCreate.Transform.Parent!.SceneObject.SetActive(false);
        detail.btnLogin.Transform.Parent!.SceneObject.SetActive(true);
        detail.statusContainer.SetActive(true);
        detail.levelAndNameInfo.Transform.Parent!.SceneObject.SetActive(true);
        detail.backButtonText.Text = string.Empty;
        detail.levelAndNameInfo.Text = "Lv. 42  Wren";
        string[] names = ["Health", "Strike", "Guard", "Fury", "Aim", "Speed"], values = ["8,420", "1,206", "584", "23%", "310", "146"];
        for (var i = 0; i < names.Length; i++)
        {
            (detail.statusRows[i].Name.Text, detail.statusRows[i].Value.Text) = (names[i], values[i]);
        }
    }
}
