namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class Summon
{
    private const int CostButtonCount = 3;

    private static readonly (SummonResult Kind, string Icon, string Key, Colour Light)[] Kinds =
    [
        (SummonResult.Grimoire, "icon/grimoire", "UI_GRIMOIRE", 0x2a1658), (SummonResult.Aura, "icon/aura", "UI_AURA", 0x4a1f20),
        (SummonResult.Rune, "icon/rune", "UI_RUNE", 0x10344a),
        (SummonResult.FullCostume, "icon/masks", "UI_COSTUME", 0x4a1638),
    ];

    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.Normal1SummonButton, CostButtons[0].Whole)];

    [Template("UI/Prefabs/UI_Summon")]
    private static SceneObject Create() => Kit.Screen("UI_Summon", null, page =>
    {
        var place = page.SummonPlace();
        page.Fireflies();
        var foot = page.Add(new Image { Sprite = Assets.Load<Sprite>("ui/footlight"), TakesHits = false }, At.Along(0, 150), null, null);
        var words = page.Add("Words", At.TopRight(26, 104, 236, 216));
        var names = Array.ConvertAll(Kinds, kind => words.Text(At.Across(0, 48, 0, 56), Look.Place.At(36).To(Align.MiddleLeft), kind.Key));
        var tabs = page.SideTabs(At.Left(0, 176, 4 * 54, 40), Array.ConvertAll(Kinds, _ => string.Empty));
        var chances = words.RoundButton(At.TopRight(0, 0, 48, 48), "icon/chances");

        var back = page.Header(out var title);
        title.Says("UI_SUMMON_TITLE");
        page.HelpButton(At.TopLeft(21, 72, 42, 42), topic: 5);
        At.Across(13, 46, 78, 674).Place(title.Rect); // four kinds of dust need more room than other counters

        // The prices keep clear of where a summon's result is left, and of the price beside that.
        var pay = page.Column(At.BottomRight(24, 16, SummonCostButtons.Width, 360), SummonCostButtons.Flag + 10, Align.BottomCenter);
        var counts = pay.Choices(At.Size(204, 50), "1", "11", "110");
        return new Summon
        {
            InfoButton = chances,
            BackgroundRect = place,
            BottomImage = foot,
            CloseButton = back,
            CountToggles = counts,
            CostButtons = [.. Enumerable.Range(0, CostButtonCount)
                .Select(_ => pay.SummonCostButton(At.Size(SummonCostButtons.Width, SummonCostButtons.Height)))],
            DescriptionText = words.Label(At.Fill(0, 52, 0, 0), Look.Caption.At(17).To(Align.TopLeft) with { Wraps = true }),
            SummonObjects = [.. Kinds.Select((kind, i) => Tab(tabs[i], kind, names[i]))],
        };
    });

    private static SummonObject Tab(SideTab tab, (SummonResult Kind, string Icon, string Key, Colour Light) kind, Label name)
    {
        tab.Label.Says(kind.Key);
        tab.Label.Margins = new(40, 0, 0, 0);
        new Box(tab.SceneObject).Image(At.Left(12, 36, 36), kind.Icon);
        name.SceneObject.SetActive(false);
        return new(kind.Kind, tab, [name.SceneObject], kind.Light, "UI_SUMMON_DESC_" + kind.Kind.ToString().ToUpperInvariant());
    }
}
