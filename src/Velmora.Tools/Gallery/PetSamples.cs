namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class PetSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<PetEnhancementPopup>("magic-pet", behind: "place/den"), Views.Of<PetEnhancementPopup>("magic-pet-summon", Call, "place/den"), Views.Of<PetEnhancementPopup>("magic-pet-grown", Grown, "place/den"),
        Views.Of<PetSummonResultScreen>("magic-pet-result"), Views.Of<PetLevelUpResultScreen>("magic-pet-result-level"),
        new("magic-companions", () => Theatre.Draw(Together)), new("magic-pets", () => Stage.Draw(Views3, ground: "place/den")),
    ];

    private static void Together()
    {
        for (var i = 0; i < 4; i++)
        {
            Puppet pet = new() { Data = Assets.Load<PuppetData>(FigureNames.Pet(1001 + i))! };
            pet.Tracks.Set(0, "Idle", true);
            Theatre.Put(new("Pet", pet), -4.6f + (i * 3.1f), -1.6f, 2.3f);
        }
    }

    [Sample]
    private static void Fill(PetEnhancementPopup popup)
    {
        Name(popup.petInfoView, 1004, "Unique", 0xd9a8ff);
        popup.petSkeletonGraphic.Data = Assets.Load<PuppetData>(FigureNames.Pet(1004))!;
        popup.petSkeletonGraphic.Tracks.Set(0, "Idle", true);
        popup.contentText.Text = "Missing materials cost <#3f7a4a>8%</color> fewer crystals, instead of 5%.";
        (popup.currentLevelText.Text, popup.targetLevelText.Text) = ("Lv. 5", "Lv. 8");
        popup.slider.slider.SetRange(1, 10);
        popup.slider.slider.SetSilently(3);
        popup.soulStoneImage.Sprite = Assets.Load<Sprite>(Goods.Currencies + "Soulstone_1004");
        popup.soulStoneCostText.Text = "30";
        popup.submitButton.Button.Text = "Grow";
        popup.submitButton.Ask(new Cost("icon/coin", 1800));
        Hide(popup.soulStoneNotEnoughObject, popup.maxLevelText.SceneObject);
    }

    private static void Call(PetEnhancementPopup popup)
    {
        Hide([.. popup.levelUpUIList]);
        popup.contentText.Text = "Missing materials cost <#3f7a4a>1%</color> fewer crystals.";
        popup.submitButton.Button.Text = "Call";
        popup.submitButton.Ask(new Cost("icon/coin", 900, IsEnough: false));
        popup.soulStoneNotEnoughObject.SetActive(true);
        (popup.petInfoView.soulStoneText!.Text, popup.petInfoView.soulStoneGaugeSlider!.Value) = ("6 / 10", 0.6f);
    }

    private static void Grown(PetEnhancementPopup popup)
    {
        Hide([.. popup.levelUpUIList, popup.costObject, popup.submitButton.SceneObject]);
        popup.maxLevelText.SceneObject.SetActive(true);
        (popup.petInfoView.soulStoneText!.Text, popup.petInfoView.soulStoneGaugeSlider!.Value) = ("MAX", 1);
    }

    [Sample]
    private static void Fill(PetSummonResultScreen screen)
    {
        Name(screen.petInfoView, 1001, "Normal", 0xe6e0d6);
        screen.contentText.Text = L10nManager.Localize("PET_DESCRIPTION_1001");
        screen.animationSequencer.Play("Arrive");
    }

    [Sample]
    private static void Fill(PetLevelUpResultScreen screen)
    {
        Name(screen.petInfoView, 1002, "Rare", 0x9be08f);
        screen.petSkeletonGraphic.Data = Assets.Load<PuppetData>(FigureNames.Pet(1002))!;
        screen.petSkeletonGraphic.Tracks.Set(0, "Interaction", true);
        (screen.prevLevelText.Text, screen.newLevelText.Text) = ("Lv. 5", "8");
        screen.contentText.Text = "One more option in <#3f7a4a>12%</color> of all crafts, instead of 9%.";
    }

    private static void Name(PetInfoView info, int id, string grade, Colour colour)
    {
        info.petNameText.Text = L10nManager.Localize($"PET_NAME_{id}");
        (info.gradeText.Text, info.gradeText.Colour) = (grade, colour);
        info.soulStoneImage?.Sprite = Assets.Load<Sprite>($"{Goods.Currencies}Soulstone_{id}");
        info.soulStoneText?.Text = "42 / 30";
        info.soulStoneGaugeSlider?.Value = 1;
    }

    /// <summary>The pieces that other screens use: cards, and a list to choose from.</summary>
    private static void Views3(Box page)
    {
        string[] grades = ["Normal", "Rare", "Epic", "Unique"];
        var list = page.PetInventory(At.DownRight(20, 440, 78, 20));
        for (var i = 0; i < 4; i++)
        {
            var slot = page.PetSlot(At.TopLeft(36 + (i % 2 * 192), 84 + (i / 2 * 246)));
            slot.petGraphic.Data = Assets.Load<PuppetData>(FigureNames.Pet(1001 + i))!;
            slot.petGraphic.Tracks.Set(0, "Idle", true);
            Name(slot.infoView, 1001 + i, grades[i], 0xe6d8f8);
            (slot.levelText.Text, slot.hasNotification.Count) = (i < 2 ? $"Lv. {8 - (i * 3)}" : "-", 0);
            Hide(slot.emptyObject, slot.loadingObject);
            slot.selectedObject.SetActive(i == 0);
            slot.dimObject.SetActive(i > 1);
            slot.levelUpNotification.SetActive(i == 1);
            slot.summonableNotification.SetActive(i == 2);

            var line = list.descriptionViewTemplate();
            line.petIconImage.Show($"{Goods.Currencies}Soulstone_{1001 + i}", i + 1);
            (line.titleText.Text, line.descriptionText.Text, line.levelText.Text) = (L10nManager.Localize($"PET_NAME_{1001 + i}"), L10nManager.Localize($"PET_DESCRIPTION_{1001 + i}"), string.Empty);
            line.dimmedImage.Enabled = i > 1;
            Hide(line.emptyObject, i == 1 ? line.selectButtonObject : line.inUseObject);
        }
    }
}
