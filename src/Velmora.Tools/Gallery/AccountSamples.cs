namespace Velmora.Tools.Gallery;

using Velmora.ApiClient.GraphQL;
using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Multizarnary;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AccountSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<IntroScreen>("shell-title-winter", intro => Begin(intro, EventData.TimeBasedEvents[0])),
        Drawn.Of<IntroScreen>("shell-title-winter-narrow", intro => Begin(intro, EventData.TimeBasedEvents[0]), width: 1024, height: 768),
        Drawn.Of<IntroScreen>("shell-title-games", intro => Begin(intro, EventData.TimeBasedEvents[^1])),
        Drawn.Of<IntroScreen>("shell-title-new", Newcomer),
        Drawn.Of<IntroScreen>("shell-title-touch", Touch),
        Drawn.Of<IntroScreen>("shell-networks", intro => intro.NetworkPopup.SetActive(true)),
        Drawn.Of<IntroScreen>("shell-accounts", intro => intro.AccountPopup.SetActive(true)),
        Drawn.Of<IntroScreen>("shell-key", intro => intro.KeyImport.Show(byChoice: true)),
        Drawn.Of<IntroScreen>("shell-exchange", intro => Exchange(intro, "UI_KEY_EXCHANGE")),
        Drawn.Of<IntroScreen>("shell-exchange-saved", intro => Exchange(intro, "UI_KEY_EXCHANGE_SAVED")),
        Drawn.Of<IntroScreen>("shell-exchange-unused", intro => Exchange(intro, "UI_KEY_EXCHANGE_UNUSED")),
        Drawn.Of<IntroScreen>("shell-guide", Guide),
        Drawn.Of<IntroScreen>("shell-reader", Read),
        .. Enumerable.Range(0, 4).Select(scene => Drawn.Of<Synopsis>($"shell-story-{scene + 1}", story => Tell(story, scene))),
        Drawn.Of<Login>("shell-heroes-wide", Wide), Drawn.Of<Login>("shell-heroes-new", Call),
        Drawn.Of<LoginDetail>("shell-hero", Existing),
    ];

    /// <summary>Somebody comes back.</summary>
    [Sample]
    private static void Fill(IntroScreen intro)
    {
        Begin(intro, EventData.DefaultSettings);
        Hide(intro.TouchScreenButtonGO, intro.NetworkPopup, intro.AccountPopup, intro.KeyImport.SceneObject, intro.GuestButton.SceneObject);
        intro.NetworkNewBadge.SceneObject.SetActive(false);
        intro.NetworkText.Text = "Tolmar";
        intro.AccountText.Text = "2 heroes are waiting in this tree.";
        intro.SelectZarnScroll.UpdateData(
        [
            new(ZarnId.Tolmar, "Tolmar", false, true, false), new(ZarnId.Sarvik, "Dorvin", false, false, false),
            new(ZarnId.Brask, "Brask", true, false, false),
            new(ZarnId.SarvikInternal, "Dorvin (trial)", false, false, true),
        ]);
        intro.AccountInfoScroll.UpdateContents(
        [
            new(
                "Tolmar",
                new(ZarnId.Tolmar, default(Libzarn.Crypto.Address), true, [Hero("51f0", "Rowan", 124), Hero("8a3c", "Wren", 42)]), false),
            new("Dorvin", new(ZarnId.Sarvik, default(Libzarn.Crypto.Address), true, [Hero("09bd", "Ash", 7)]), true),
            new("Brask", new(ZarnId.Brask, null, null, []), false),
        ]);

        static AvatarGraphType Hero(string tag, string name, int level) => new($"0x{tag}".PadRight(42, '0'), name, level);
    }

    private static void Begin(IntroScreen intro, EventInfo season) =>
        intro.SceneObject.Find("Ground")!.Get<Image>()!.Sprite = Assets.Load<Sprite>(season.Intro);

    private static void Read(IntroScreen intro)
    {
        intro.KeyImport.SceneObject.SetActive(true);
        Hide(intro.KeyImport.Question, intro.KeyImport.Guide, intro.KeyImport.Exchange);
        var camera = intro.KeyImport.CodeReaderView.CameraImage;
        camera.Texture = Assets.Load<Sprite>("place/wardrobe");
        camera.UvRect = new(0.24f, 0.1f, 0.45f, 0.8f);
        new Box(camera.SceneObject).Image(At.Center(190, 190), "icon/code").Rect.LocalEulerAngles = new(0, 0, 6);
    }

    [Sample]
    private static void Fill(Synopsis story) => Tell(story, 0);

    private static void Tell(Synopsis story, int scene)
    {
        for (var i = 0; i < story.Scripts.Count; i++)
        {
            story.Scripts[i].SceneObject.SetActive(i == scene);
        }
    }

    private static void Guide(IntroScreen intro)
    {
        intro.KeyImport.SceneObject.SetActive(true);
        Hide(
            intro.KeyImport.Question, intro.KeyImport.Exchange, intro.KeyImport.CodeReaderView.SceneObject,
            intro.KeyImport.GuideImages[1].SceneObject);
        intro.KeyImport.GuideText.Text = L10nManager.Localize("INTRO_QR_CODE_GUIDE_1");
    }

    private static void Exchange(IntroScreen intro, string text)
    {
        var import = intro.KeyImport;
        import.SceneObject.SetActive(true);
        Hide(import.Question, import.Guide, import.CodeReaderView.SceneObject);
        import.Exchange.SetActive(true);
        Libzarn.Crypto.Address old = new("0x8f3a51c07be2d94416f05aa97e3b8d2c6610c42e");
        import.OldFace.Sprite = Identicon.Of(old);
        import.NewFace.Sprite = Identicon.Of(default);
        import.ExchangeText.Text = L10nManager.Localize(text, $"{old}"[..8]);
    }

    private static void Touch(IntroScreen intro)
    {
        intro.StartButtonContainer.SetActive(false);
        intro.TouchScreenButtonGO.SetActive(true);
    }

    private static void Newcomer(IntroScreen intro)
    {
        intro.GuestButton.SceneObject.SetActive(true);
        intro.BackupButton.SceneObject.SetActive(false);
        intro.AccountText.Text = string.Empty;
        intro.BraskChainInfoItem.BlockIndexText.Text = L10nManager.Localize("UI_ARENA_ENDS_IN", SampleTexts.Time(3, 4, 0));
        intro.BraskChainInfoItem.SceneObject.SetActive(true);
    }

    [Sample]
    private static void Fill(Login login)
    {
        Slot(login, 0, "Rowan", 124, new(10230000, 0) { Weapon = 10151000 });
        Slot(login, 1, "Wren", 42, new(10212000, 3) { Weapon = 10132000 });
        login.Slots[2].Show(null);
    }

    /// <summary>The widest names that there can be.</summary>
    private static void Wide(Login login)
    {
        foreach (var slot in login.Slots)
        {
            slot.LabelName.Text = new string('W', 20) + " <size=80%><color=#A68F7E>#7857</color></size>";
        }
    }

    /// <summary>Nobody has been made yet.</summary>
    private static void Call(Login login)
    {
        for (var i = 0; i < login.Slots.Count; i++)
        {
            login.Slots[i].Show(null, isFirst: i == 1);
            login.Players[i].Clear();
        }
    }

    private static void Slot(Login login, int i, string name, int level, HeroLook look)
    {
        login.Slots[i].CreateView.SetActive(false);
        login.Slots[i].LabelName.Text = name;
        login.Slots[i].LabelLevel.Text = $"{level}";
        login.Players[i].Show(look);
    }

    /// <summary>Somebody new is being made up.</summary>
    [Sample]
    private static void Fill(LoginDetail detail)
    {
        detail.BackButtonText.Text = L10nManager.Localize("UI_CHARACTER_CREATE");
        detail.SubmitButton.Text = L10nManager.Localize("UI_CREATE_HERO");
        Hide(detail.NamePlate, detail.StatusContainer);
        detail.CostumeView.Show();
        detail.CostumeView.Tabs.Choose(ItemSubType.HairCostume);
    }

    private static void Existing(LoginDetail detail)
    {
        Hide(detail.CostumeView.SceneObject, detail.NickName.SceneObject, detail.NickNameHint.SceneObject);
        detail.NamePlate.SetActive(true);
        detail.StatusContainer.SetActive(true);
        detail.BackButtonText.Text = string.Empty;
        detail.LevelAndNameInfo.Text = "Lv. 42  Wren";
        detail.SubmitButton.Text = L10nManager.Localize("UI_GAME_START");
        detail.Player.Show(new HeroLook(10212000, 3) { Weapon = 10132000 });
        foreach (var (row, value) in detail.StatusRows.Zip(["8,420", "1,206", "584", "23", "310", "146"]))
        {
            row.Value.Text = value;
        }
    }
}
