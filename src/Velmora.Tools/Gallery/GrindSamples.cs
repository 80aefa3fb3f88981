namespace Velmora.Tools.Gallery;

using Velmora.UI;

internal static class GrindSamples
{
    public static IEnumerable<Page> All => [Views.Of<Grind>("workshop-grind", view =>
    {
        foreach (var (item, _) in view.grindModule.grindInventory.Items.TakeLast(5).ToArray())
        {
            view.grindModule.Click(item);
        }
    })];

    [Sample]
    private static void Fill(Grind view)
    {
        EnhancementSamples.FillBag();
        HeaderSamples.Over(view, AssetVisibleState.Combination);
        view.grindModule.Show();
    }
}
