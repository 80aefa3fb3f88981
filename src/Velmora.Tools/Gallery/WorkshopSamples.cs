namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class WorkshopSamples
{
    public static IEnumerable<Page> All =>
    [
        .. CraftSamples.All, .. EnhancementSamples.All, .. TheatreSamples.All, .. SynthesisSamples.All, .. GrindSamples.All, .. CustomCraftSamples.All, .. WorkshopPopupSamples.All,
        Views.Of<CombinationMain>("workshop-main"), Views.Of<CombinationMain>("workshop-main-new", Newcomer), Views.Of<CombinationSlotsPopup>("workshop-slots", behind: "place/workshop"), .. Narrow,
    ];

    private static IEnumerable<Page> Narrow =>
    [
        Small<CombinationMain>("main"), Small<CombinationResultScreen>("result"), Small<Synthesis>("synthesis"), Small<Grind>("grind"), Small<CustomCraft>("custom"), Small<SynthesisResultScreen>("merged"),
        Small<CombinationSlotsPopup>("slots"),
    ];

    private static Page Small<T>(string name)
        where T : Component => Views.Of<T>("workshop-n-" + name, width: 1024, height: 768);

    [Sample]
    private static void Fill(CombinationMain hub)
    {
        HeaderSamples.Over(hub, AssetVisibleState.Combination);
        hub.speechBubble.Say("What shall it be?");
        Open(hub, 400);
        hub.craftNotificationImage.Call();
        hub.summonNotificationImage.Call();
        hub.runeNotificationImage.Count = hub.customCraftNotificationImage.Count = 0;
    }

    [Sample]
    private static void Fill(CombinationSlotsPopup popup)
    {
        popup.openCostText.Text = "96";
        foreach (var (i, id, left, time, cost, done) in ((int, int, string, string, int, float)[])[(0, 10141000, "", "2h 14m", 46, 0.7f), (1, 10143000, "", "1h 05m", 28, 0.4f), (2, 250104, "", "2m", 1, 0.1f)])
        {
            var slot = popup.slots[i];
            Be(slot, slot.baseContainer);
            slot.itemView.Put(id);
            (slot.itemNameText.Text, slot.requiredBlockIndexText.Text, slot.requiredTimeText.Text, slot.hourglassCountText.Text, slot.progressBar.Value) = (Goods.Name(id), left, time, $"{cost}", 1 - done);
        }

        var (fresh, sent) = (popup.slots[3], popup.slots[4]);
        Be(fresh, fresh.baseContainer);
        fresh.workingContainer.SetActive(false);
        fresh.preparingContainer.SetActive(true);
        fresh.itemView.SceneObject.SetActive(false);
        fresh.preparingText.Text = "The smith looks at your Tide Ring";
        Be(sent, sent.waitReceiveContainer);
        sent.waitingReceiveItemView.Put(10230000);
        sent.waitingReceiveText.Text = "On its way to you by mail";
        var helper = popup.slots[0].petSelectButton;
        (helper.iconImage.Sprite, helper.iconImage.Enabled) = (Assets.Load<Sprite>("bust/pup"), true);
        helper.emptyObject.SetActive(false);
        foreach (var (slot, price) in popup.slots.Skip(6).Zip([300, 900]))
        {
            Be(slot, slot.lockContainer.SceneObject);
            slot.lockContainer.costText.Text = $"{price}";
        }

        foreach (var slot in popup.slots)
        {
            slot.hasNotificationImage.Count = 0;
            slot.petSelectButton.Button.SceneObject.SetActive(slot.workingContainer.ActiveInTree);
        }

        popup.slots[2].hasNotificationImage.Call();
    }

    private static void Be(CombinationSlot slot, SceneObject container)
    {
        foreach (var part in (SceneObject[])[slot.noneContainer, slot.baseContainer, slot.waitReceiveContainer, slot.lockContainer.SceneObject])
        {
            part.SetActive(part == container);
        }
    }

    private static void Newcomer(CombinationMain hub)
    {
        Open(hub, 25);
        hub.speechBubble.Say("A new face! Come in.");
    }

    private static void Open(CombinationMain hub, int lastStage)
    {
        foreach (var entry in hub.lockObjects)
        {
            var isLocked = lastStage < entry.requiredStageId;
            entry.lockObject.Get<LockCover>()!.Opens = $"Stage {entry.requiredStageId}";
            entry.lockObject.SetActive(isLocked);
            entry.lockedButton.Interactable = !isLocked;
            foreach (var part in entry.unlockObjects)
            {
                part.SetActive(!isLocked);
            }
        }
    }
}
