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
        Drawn.Of<GrindingLoadingScreen>("workshop-p-loading-mill"),
        Drawn.Of<GrindingLoadingScreen>("workshop-p-loading-mill-wide", width: 1680),
        Drawn.Of<SynthesizeLoadingScreen>("workshop-p-loading-merge"),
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
