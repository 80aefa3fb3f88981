namespace Velmora.Tools.Gallery;

using Velmora.Action;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class WorkshopSamples
{
    public static IEnumerable<Page> All =>
    [
        .. CraftSamples.All, .. EnhancementSamples.All, .. TheatreSamples.All, .. SynthesisSamples.All, .. GrindSamples.All,
        .. CustomCraftSamples.All, .. WorkshopPopupSamples.All,
        Drawn.Of<CombinationMain>("workshop-main"), Drawn.Of<CombinationMain>("workshop-main-new", Newcomer),
        Drawn.Of<CombinationSlotsPopup>("workshop-slots", behind: "place/workshop"), .. Narrow,
    ];

    private static IEnumerable<Page> Narrow =>
    [
        Small<CombinationMain>("main"), Small<CombinationResultScreen>("result"), Small<Synthesis>("synthesis"), Small<Grind>("grind"),
        Small<CustomCraft>("custom"), Small<SynthesisResultScreen>("merged"),
        Small<CombinationSlotsPopup>("slots"),
    ];

    private static Page Small<T>(string name)
        where T : Component => Drawn.Of<T>("workshop-n-" + name, width: 1024, height: 768);

    [Sample]
    private static void Fill(CombinationMain hub)
    {
        HeaderSamples.Over(hub, AssetVisibleState.Combination);
        hub.SpeechBubble.Say(L10nManager.Localize("SPEECH_COMBINE_EQUIPMENT_2"));
        hub.Works.Text = "In the forge 3/6";
        hub.OpenTo(400);
        hub.CraftNotificationImage.Show();
        hub.SummonNotificationImage.Show();
        hub.RuneNotificationImage.Count = hub.CustomCraftNotificationImage.Count = 0;
    }

    [Sample]
    private static void Fill(CombinationSlotsPopup popup)
    {
        SamplePlayer.Tell();
        States.Instance.PetStates.UpdatePetState(PetSamples.Snail, PetSamples.Raise(PetSamples.Snail, 8));
        States.Instance.PetStates.UpdatePetState(PetSamples.Magpie, PetSamples.Raise(PetSamples.Magpie, 15));
        foreach (var (i, id, left, blocks, pet) in ((int, int, int, int, int?)[])
            [
                (0, 10141000, 1000, 1400, PetSamples.Snail), (1, 10143000, 480, 1200, null), (2, 10110000, 15, 16, null),
                (4, 10230000, 30, 60, PetSamples.Magpie),
            ])
        {
            popup.Slots[i].SetSlot(i, Work(i, id, left, blocks, pet));
        }

        popup.Slots[3].SetSlot(3, new(default, 3));
        popup.Slots[3].OnSendCombinationAction(Make(10151000));
        popup.Slots[4].OnSendRapidCombinationAction();
        popup.Slots[5].SetSlot(5, new(default, 5) { IsUnlocked = true });
        popup.Slots[6].SetSlot(6, null);
        popup.Slots[7].SetSlot(7, null);
        popup.OpenCostText.Text = popup.GetWorkingSlotStateList().Sum(CraftSends.GetOpenCost).Parted();
    }

    /// <summary>Something on the bench that takes so many blocks more.</summary>
    internal static CombinationSlotState Work(int index, int id, int left, int blocks, int? petId = null)
    {
        CombinationSlotState state = new(default, index) { IsUnlocked = true };
        state.Update(new CombinationConsumable5.ResultModel { ItemUsable = Make(id) }, left - blocks, left, petId);
        return state;
    }

    internal static ItemUsable Make(int id) => ItemFactory.CreateItemUsable((ItemSheet.Row)SampleTables.All.Items[id], Guid.NewGuid(), 0);

    private static void Newcomer(CombinationMain hub)
    {
        hub.OpenTo(25);
        hub.SpeechBubble.Say("A new face! Come in.");
    }
}
