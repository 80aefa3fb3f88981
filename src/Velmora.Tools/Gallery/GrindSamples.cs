namespace Velmora.Tools.Gallery;

using Velmora.UI;

internal static class GrindSamples
{
    public static IEnumerable<Page> All => [Drawn.Of<Grind>("workshop-grind", view =>
    {
        foreach (var (item, _) in view.GrindModule.GrindInventory!.Items.TakeLast(5).ToArray())
        {
            view.GrindModule.Click(item);
        }
    })];

    [Sample]
    private static void Fill(Grind view)
    {
        EnhancementSamples.FillBag();
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        view.GrindModule.Show();
    }
}
