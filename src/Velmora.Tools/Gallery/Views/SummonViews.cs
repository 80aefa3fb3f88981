/*
 * Lists gallery views of the summon screen, its results, chances and details. The result views
 * draw their equipment through Draw, which replays a summon from the Auras row with a fixed seed,
 * and hand it to the result popup without running an action on the chain. Present skips the
 * opening animation, while the film view calls the popup itself and keeps it.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.Widget;

internal static class SummonViews
{
    /// <summary>
    /// Ids of the things whose details are shown; SummonDetail is built from the id alone.
    /// </summary>
    private const int Wreath = 412, Book = 432;

    public static IEnumerable<View> All =>
    [
        new("magic-summon", Hero.Played, _ => Find<Summon>().ShowKind(Summon.SummonType.ARUA)),
        new("magic-summon-narrow", Hero.Played, _ => Find<Summon>().ShowKind(Summon.SummonType.ARUA)) { Size = View.Narrow },
        new("magic-summon-grimoire", Hero.Played, _ => Find<Summon>().ShowKind(Summon.SummonType.GRIMORE)),
        new("magic-summon-rune", Hero.Played, _ => Find<Summon>().ShowKind(Summon.SummonType.RUNE)),
        new("magic-summon-costume", Hero.Played, _ => Find<Summon>().ShowKind(Summon.SummonType.COSTUME)),
        new("magic-result-one", Hero.Played, _ => Present(1), Seconds: 14),
        new("magic-result-ten", Hero.Played, _ => Present(10), Seconds: 14),
        new("magic-result-hundred", Hero.Played, _ => Present(100), Seconds: 14),
        new("magic-result-film", Hero.Played, _ => Find<SummonResultPopup>().Show(Auras, 10, Draw(10))),
        new("magic-chances", Hero.Played, _ => Find<SummonProbabilityPopup>().Show(SummonResult.Aura)),
        new("magic-chances-book", Hero.Played, _ => Find<SummonProbabilityPopup>().Show(SummonResult.Grimoire)),
        new("magic-chances-costume", Hero.Played, _ => Find<SummonProbabilityPopup>().Show(SummonResult.FullCostume)),
        new("magic-detail", Hero.Played, _ => Find<SummonDetailPopup>().Show(new SummonDetail(Wreath))),
        new("magic-detail-book", Hero.Played, _ => Find<SummonDetailPopup>().Show(new SummonDetail(Book))),
        new("magic-detail-costume", Hero.Played, _ => Find<SummonDetailPopup>().Show(new SummonDetail(40100010))),
        new("magic-skills", Hero.Played, _ => Find<SummonSkillsPopup>().Show(TableSheets.Instance.EquipmentSummonSheet[10004])),
        new("magic-outfits", Hero.Played, _ => Find<OutfitInfoListPopup>().Show(ItemSubType.Weapon)),
    ];

    /// <summary>
    /// The popup and the replay both use this row, so the items shown belong to the summon that is
    /// named.
    /// </summary>
    private static SummonSheet.Row Auras => TableSheets.Instance.EquipmentSummonSheet[10002];

    /// <summary>
    /// The count goes to the popup and to the draw alike, so the two agree: Present(10) shows a
    /// summon of ten with the items of a draw of ten.
    /// </summary>
    private static void Present(int count) => Find<SummonResultPopup>().Show(Auras, count, Draw(count), ignoreShowAnimation: true);

    /// <summary>
    /// A new random source with seed 13 is made for each call, so the same count gives the same
    /// equipment and the pictures can be compared between runs.
    /// </summary>
    private static IReadOnlyList<Equipment> Draw(int count) =>
        new SummonReplay(count, new Libzarn.Action.Random(13), 1, new()).SimulateEquipment(Auras);
}
