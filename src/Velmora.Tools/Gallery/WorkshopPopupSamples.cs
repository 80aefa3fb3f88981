namespace Velmora.Tools.Gallery;

using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Tools.Gallery.SampleParts;

internal static class WorkshopPopupSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<SynthesisRegistrationPopup>("workshop-p-register", behind: "place/spring"),
        Drawn.Of<SynthesisResultScreen>("workshop-p-merged", seconds: 7),
        Drawn.Of<SynthesisResultScreen>("workshop-p-merged-five", view => Merged(view, 5), seconds: 7),
        Drawn.Of<ReplaceMaterialPopup>("workshop-p-replace", behind: "place/forge"),
        Drawn.Of<ReplaceMaterialPopup>("workshop-p-replace-newt", Help, behind: "place/forge"),
        Drawn.Of<ReplaceMaterialPopup>("workshop-p-replace-lack", Lack, behind: "place/forge"),
        Drawn.Of<ItemMaterialSelectPopup>("workshop-p-choose", behind: "place/forge"),
        Drawn.Of<SuperCraftPopup>("workshop-p-super", behind: "place/forge"), Drawn.Of<CombinationLoadingScreen>("workshop-p-loading"),
        Drawn.Of<CombinationLoadingScreen>("workshop-p-loading-narrow", width: 1024, height: 768),
        Drawn.Of<CustomCraftLoadingScreen>("workshop-p-loading-design"), Drawn.Of<GrindingLoadingScreen>("workshop-p-loading-mill"),
        Drawn.Of<GrindingLoadingScreen>("workshop-p-loading-mill-wide", width: 1680),
        Drawn.Of<SynthesizeLoadingScreen>("workshop-p-loading-merge"),
        Drawn.Of<CombinationSlotPopup>("workshop-p-slot", behind: "place/workshop"),
        Drawn.Of<CombinationSlotAllPopup>("workshop-p-all", behind: "place/workshop"),
    ];

    [Sample]
    private static void Fill(SynthesisRegistrationPopup popup)
    {
        SynthesisSamples.FillBag();
        popup.Show(new(Grade.Epic, ItemSubType.Aura, 8), (_, _) => { }, ignoreShowAnimation: true);
        popup.AutoSelectAllButton.Press();
    }

    [Sample]
    private static void Fill(SynthesisResultScreen view) => Merged(view, 7);

    private static void Merged(SynthesisResultScreen view, int count) =>
        view.Show([.. new[] { 10640001, 10640002, 10630001, 10630002, 10630001, 10630001, 10630002 }.Take(count)
            .Select((id, i) => new SynthesizeResult(WorkshopSamples.Make(id), i < 2, 0, 0))]);

    [Sample]
    private static void Fill(ReplaceMaterialPopup popup)
    {
        foreach (var (i, id, count, price) in ((int, int, int, int)[])[(0, 306033, 11, 4), (1, 306032, 3, 2)])
        {
            var view = popup.ItemViews[i];
            view.Cell.Put(id, count);
            view.CostText.Text = $"{price}";
        }

        Hide(popup.ItemViews[2], popup.ItemViews[3]);
        popup.CostText.Text = "50";
        popup.ContentText.Text = L10nManager.Localize("UI_CRYSTAL_REPLACE_MATERIAL", 50);
    }

    /// <summary>A companion makes it cheaper.</summary>
    private static void Help(ReplaceMaterialPopup popup)
    {
        Hide(popup.ItemViews[1]);
        popup.ItemViews[0].Cell.Put(306033, 55);
        popup.ItemViews[0].CostText.Text = 1815.Parted();
        popup.CostText.Text = 1707.Parted();
        popup.ContentText.Text = L10nManager.Localize(
            "UI_CRYSTAL_REPLACE_MATERIAL", PetFrontHelper.TellDiscount(Currencies.Crystal * 1815, PetSamples.Raise(PetSamples.Newt, 6)));
    }

    private static void Lack(ReplaceMaterialPopup popup)
    {
        popup.CostText.Colour = CostButton.Lacking;
        popup.ConfirmButton.Dye = Dye.Heather;
    }

    [Sample]
    private static void Fill(ItemMaterialSelectPopup popup)
    {
        popup.ItemView.Put(305001, 1);
        popup.ItemNameText.Text = Goods.Name(305001);
        popup.CountText.Text = "44/60";
        popup.SelectCountBar.Value = 44 / 60f;
        foreach (var (id, has, given) in ((int, int, int)[])
            [(306011, 84, 24), (306012, 61, 20), (306013, 12, 0), (306021, 0, 0), (306022, 40, 0)])
        {
            var line = popup.Scroll.CellTemplate();
            line.ItemView.Put(id, has);
            line.ItemNameText.Text = Goods.Name(id);
            line.CanChoose(has > 0);
            line.CountInputField.Text = $"{given}";
        }
    }

    [Sample]
    private static void Fill(SuperCraftPopup popup)
    {
        popup.SkillName.Text = "Ember Blow";
        popup.SkillPowerText.Text = "Strength: (267.00% ATK)";
        popup.SkillChanceText.Text = "Chance: 8–12%";
        popup.SuperCraftButton.Ask(new Cost("icon/crystal", 800));
    }

    [Sample]
    private static void Fill(CombinationSlotPopup popup)
    {
        SamplePlayer.Tell();
        popup.Show(WorkshopSamples.Work(0, 10141000, 1000, 1400), ignoreShowAnimation: true);
    }

    [Sample]
    private static void Fill(CombinationSlotAllPopup popup)
    {
        SamplePlayer.Tell();
        popup.Show(
            [.. new[] { 10141000, 10143000, 10110000 }.Select((id, i) => WorkshopSamples.Work(i, id, 300, 400))],
            ignoreShowAnimation: true);
    }

    [Sample]
    private static void Fill(CombinationLoadingScreen view)
    {
        view.ItemView.Put(10141000);
        Work(view, L10nManager.Localize("SPEECH_COMBINATION_START_0"));
    }

    [Sample]
    private static void Fill(CustomCraftLoadingScreen view)
    {
        view.Sketch.Sprite = view.ItemImage.Sprite = SpriteHelper.GetItemIcon(13101004);
        view.ItemImage.Fill = 0.6f;
        Work(view, L10nManager.Localize("SPEECH_COMBINATION_START_1"));
    }

    [Sample]
    private static void Fill(GrindingLoadingScreen view)
    {
        view.CrystalText.Text = "1,284";
        Work(view, L10nManager.Localize("UI_GRIND_NPC_QUOTE"));
    }

    [Sample]
    private static void Fill(SynthesizeLoadingScreen view)
    {
        view.ItemImage.Sprite = SpriteHelper.GetItemIcon(10650001);
        Work(view, L10nManager.Localize("SPEECH_SYNTHESIZE_START"));
    }

    /// <summary>In the middle of it.</summary>
    private static void Work(WorkerScreen view, string words)
    {
        view.Npc!.Tracks.Set(0, "Loop", loop: true);
        view.SpeechBubble.Say(words);
        view.ContinueText.Label.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", 3);
    }
}
