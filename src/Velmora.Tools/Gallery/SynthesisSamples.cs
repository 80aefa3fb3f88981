namespace Velmora.Tools.Gallery;

using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;

internal static class SynthesisSamples
{
    private static readonly SynthesizeModel Chosen = new(Grade.Epic, ItemSubType.Aura, 8);

    public static IEnumerable<Page> All =>
        [Drawn.Of<Synthesis>(
            "workshop-synthesis",
            view => view.SynthesisModule.UpdateData([.. SynthesisMaterials.Find(ItemSubType.Aura, Grade.Epic).Take(16)], Chosen))];

    /// <summary>More auras than anybody can wear.</summary>
    internal static void FillBag()
    {
        SamplePlayer.Tell(level: 400);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        foreach (var (id, count) in ((int, int)[])[(10620001, 14), (10630001, 12), (10630002, 11), (10640001, 7), (10650001, 1)])
        {
            for (var i = 0; i < count; i++)
            {
                bag.AddItem(WorkshopSamples.Make(id));
            }
        }
    }

    [Sample]
    private static void Fill(Synthesis view)
    {
        FillBag();
        HeaderSamples.Over(view, AssetVisibleState.Synthesis);
        view.ShowKind(ItemSubType.Aura);
    }
}
