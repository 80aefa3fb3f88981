namespace Velmora.Tools.Gallery;

using Velmora.L10n;
using Velmora.UI;
using Velmora.ViewData;

internal static class WorkshopPopupSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<CustomCraftLoadingScreen>("workshop-p-loading-design"),
    ];

    [Sample]
    private static void Fill(CustomCraftLoadingScreen view)
    {
        view.Sketch.Sprite = view.ItemImage.Sprite = SpriteHelper.GetItemIcon(13101004);
        view.ItemImage.Fill = 0.6f;
        Work(view, L10nManager.Localize("SPEECH_COMBINATION_START_1"));
    }

    /// <summary>In the middle of it.</summary>
    private static void Work(WorkerScreen view, string words)
    {
        view.Npc!.Tracks.Set(0, "Loop", loop: true);
        view.SpeechBubble.Say(words);
        view.ContinueText.Label.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", 3);
    }
}
