namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.UI;

internal static class TooltipSamples
{
    public static IEnumerable<Page> All =>
        [new("town-skills", () => Stage.Draw(_ => SampleTables.FillIn(TableSheets.Instance), Explain))];

    /// <summary>Skills that raise, lower and both, and one that puts the hero into another state.</summary>
    private static void Explain(TestHost host)
    {
        Box page = new(host.Find("Page/Frame"));
        foreach (var (i, (skill, power)) in (((int, long)[])[(210002, 12), (220002, 0), (230003, 0), (100001, 2460)]).Index())
        {
            var sign = page.Image(Px.At(180 + (i % 2 * 560), 260 + (i / 2 * 260), 52, 52), "icon/spark");
            page.Tooltip().PointAt(sign.Rect, SampleTables.All.Get<SkillSheet>()[skill], (20, 25), (power, power), (0, 0), StatType.ATK);
        }
    }
}
