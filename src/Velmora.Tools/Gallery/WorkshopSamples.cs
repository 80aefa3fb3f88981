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
        .. WorkshopPopupSamples.All,
        .. Narrow,
    ];

    private static IEnumerable<Page> Narrow =>
    [
        Small<Synthesis>("synthesis"), Small<Grind>("grind"),
        Small<SynthesisResultScreen>("merged"),
    ];

    private static Page Small<T>(string name)
        where T : Component => Drawn.Of<T>("workshop-n-" + name, width: 1024, height: 768);

    internal static ItemUsable Make(int id) => ItemFactory.CreateItemUsable((ItemSheet.Row)SampleTables.All.Items[id], Guid.NewGuid(), 0);
}
