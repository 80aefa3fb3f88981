namespace Velmora.UI;

using Velmora.Engine;
using Velmora.ViewData;

internal static class GuidedQuestLayout
{
    private const float CellHeight = 40, Gap = 4;

    /// <summary>How much room so many sheets take.</summary>
    public static float HeightOf(int sheets) => sheets * (CellHeight + Gap);

    /// <summary>Sheets below one another; those without a goal leave no gap.</summary>
    public static GuidedQuest GuidedQuest(this Box box, float x, float y, int sheets = 4, float width = 268)
    {
        var column = box.Column(At.TopLeft(x, y, width, HeightOf(sheets)), Gap, Align.TopLeft);
        return column.With(new GuidedQuest
        {
            WorldQuestCell = Cell("icon/battle"),
            CombinationEquipmentQuestCell = Cell("icon/hammer"),
            EventDungeonQuestCell = Cell("icon/pass", season => season.EventDungeonGuidedQuest),
            CraftEventItemQuestCell = Cell("icon/gift", season => season.EventRecipeGuidedQuest),
        });

        GuidedQuestCell Cell(
            string icon, Func<EventDungeonIdBasedEventInfo, EventDungeonIdBasedEventInfo.EventGuidedQuestData>? season = null)
        {
            var cell = column.Add("Cell", At.Size(width, CellHeight));
            var sheet = cell.Add("Sheet", At.Fill());
            var paper = sheet.Add(new Image { Sprite = Assets.Load<Sprite>("ui/parchment") }, At.Fill(), null, null);
            var glow = sheet.Add(
                new Image { Sprite = Assets.Load<Sprite>("ui/strip/chosen"), TakesHits = false, Enabled = false }, At.Fill(), null, null);
            var words = sheet.Label(At.Fill(42, 1, 0, 2), Look.PaperTitle.At(14) with { Wraps = true });
            words.Margins = new(0, 0, 50, 0);
            return cell.With(new GuidedQuestCell
            {
                ContentText = words,
                EffectedBodyImage = glow,
                BodyButton = sheet.With(new Button { Target = paper }),
                IconImage = sheet.Image(At.Left(8, 28, 28), icon),
                GradientImage = paper,
                Look = now => now is EventDungeonIdBasedEventInfo { } info && season is not null ? season(info) : new(icon, Colour.White),
                Rewards = sheet.Rewards(At.Right(10, 64, 30), 30, 4, Align.MiddleRight),
                Body = sheet.Rect,
            });
        }
    }
}
