namespace Velmora.Tools.Gallery;

using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;
using Velmora.UI.Model;

internal static class SummonSamples
{
    private const int Wreath = 412, Book = 432;

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Summon>("magic-summon"), Drawn.Of<Summon>("magic-summon-grimoire", summon => Choose(summon, 0)),
        Drawn.Of<Summon>("magic-summon-rune", summon => Choose(summon, 2)),
        Drawn.Of<Summon>("magic-summon-costume", summon => Choose(summon, 3)),
        Drawn.Of<Summon>("magic-summon-narrow", width: 1024, height: 768),
        Drawn.Of<SummonResultPopup>("magic-result-ten"), Drawn.Of<SummonResultPopup>("magic-result-one", popup => Present(popup, 1)),
        Drawn.Of<SummonResultPopup>("magic-result-hundred", popup => Present(popup, 100)),
        Drawn.Of<SummonResultPopup>("magic-result-film", popup => popup.Show(Auras, 10, Draw(10))),
        Drawn.Of<SummonProbabilityPopup>("magic-chances", behind: "place/summon/aura"),
        Drawn.Of<SummonProbabilityPopup>(
            "magic-chances-book", popup => popup.Show(SummonResult.Grimoire), "place/summon/grimoire"),
        Drawn.Of<SummonProbabilityPopup>(
            "magic-chances-costume", popup => popup.Show(SummonResult.FullCostume), "place/summon/fullcostume"),
        Drawn.Of<SummonDetailPopup>("magic-detail", behind: "place/summon/aura"),
        Drawn.Of<SummonDetailPopup>("magic-detail-book", popup => popup.Show(new SummonDetail(Book)), "place/summon/grimoire"),
        Drawn.Of<SummonDetailPopup>("magic-detail-costume", popup => popup.Show(new SummonDetail(40100010)), "place/summon/fullcostume"),
        Drawn.Of<SummonSkillsPopup>("magic-skills", behind: "place/summon/rune"),
    ];

    private static SummonSheet.Row Auras => SampleTables.All.Get<EquipmentSummonSheet>()[10002];

    [Sample]
    private static void Fill(Summon summon)
    {
        SamplePlayer.Tell();
        HeaderSamples.Over(summon, AssetVisibleState.Summon);
        Choose(summon, 1);
    }

    private static void Choose(Summon summon, int kind) => summon.SummonObjects[kind].TabToggle.IsOn = true;

    [Sample]
    private static void Fill(SummonResultPopup popup)
    {
        SamplePlayer.Tell();
        Present(popup, 10);
    }

    /// <summary>As it is when everything has fallen out.</summary>
    private static void Present(SummonResultPopup popup, int count)
    {
        popup.Show(Auras, count, Draw(count), ignoreShowAnimation: true);
        popup.StopRoutines();
        popup.Film.End();
        popup.Motion.Play("Show", at: 1);
        popup.Motion.Play("ShowButton");
        popup.Buttons.TakesHits = true;
        foreach (var cell in popup.SummonItemViews.Concat(popup.ManySummonItemViews)
            .Append(popup.SingleSummonItemView)
            .Where(cell => cell.SceneObject.ActiveInTree))
        {
            cell.ShowWithAnimation();
        }
    }

    /// <summary>A single one is too good for the hero.</summary>
    private static IReadOnlyList<Equipment> Draw(int count) => count == 1
        ? [Draw(10).MaxBy(piece => piece.Grade)!]
        : new SummonReplay(count, new Libzarn.Action.Random(13), 1, new()).SimulateEquipment(Auras);

    [Sample]
    private static void Fill(SummonProbabilityPopup popup)
    {
        SamplePlayer.Tell();
        popup.Show(SummonResult.Aura);
    }

    [Sample]
    private static void Fill(SummonSkillsPopup popup) =>
        popup.Show(SampleTables.All.Get<EquipmentSummonSheet>()[10004], ignoreShowAnimation: true);

    [Sample]
    private static void Fill(SummonDetailPopup popup)
    {
        SamplePlayer.Tell();
        popup.Show(new SummonDetail(Wreath));
    }
}
