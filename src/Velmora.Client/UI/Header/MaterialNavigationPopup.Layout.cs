namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MaterialNavigationPopup
{
    private const float Height = 408;

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
        [new(TutorialTargetType.ActionPointChargeButton, ConditionalButtonYellow)];

    [Template("UI/Prefabs/UI_MaterialNavigationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_MaterialNavigationPopup", 500, Height, board =>
    {
        board.Rays(At.Top(-34, 250, 250));
        var name = board.Banner(width: 270);
        var amounts = board.Row(At.Top(42, 440, 92), 12);
        var image = amounts.Image(At.Size(88, 88), null);
        var count = amounts.Snug(Look.Hit.At(40), 92);
        var sub = amounts.Add(
            "SubItem", At.Size(0, 92), new HorizontalGroup { Spacing = 4, Alignment = Align.MiddleCenter },
            new FitContent { FitsWidth = true });
        var bottle = sub.Image(At.Size(46, 46), "icon/food");
        var potions = sub.Label(At.Size(120, 60), Look.Amount.At(18).To(Align.MiddleLeft) with { Wraps = true });
        var paper = board.Parchment(At.Across(144, 162, 26, 26));
        paper.With(new VerticalGroup
        {
            Padding = new(20, 10, 20, 12), Spacing = 10, Alignment = Align.MiddleCenter, ControlsWidth = true, ExpandsWidth = true,
        });
        var words = paper.Words(Look.Paper.At(16.5f));
        var info = paper.Words(Look.PaperQuiet.At(15).To(Align.MiddleCenter));
        var gauge = Gauge(paper);
        var buttons = board.Row(At.Bottom(28, 440, 58), 16);
        var action = buttons.Button(At.Size(280, 58));
        board.With(new BoardFit { Content = buttons.Rect, Around = Height - 58, Least = Height - 76 });
        return new MaterialNavigationPopup
        {
            ItemNameText = name,
            ItemImage = image,
            ItemCountText = count,
            SubItem = new(sub.SceneObject, bottle, potions),
            ContentText = words,
            InfoTexts = new(info.SceneObject, info),
            BlockBar = gauge,
            ConditionalButtonBrown = buttons.TextButton(At.Size(212, 58), "UI_CHARGE_AP", Dye.Heather),
            ConditionalButtonYellow = buttons.TextButton(At.Size(212, 58), "UI_DAILY_REFILL"),
            Buttons = buttons.SceneObject,
            ActionButton = action,
            ActionLock = action.Lock(),
            ConfirmButton = board.Close(),
        };
    });

    private static BlockGauge Gauge(Box paper)
    {
        var root = paper.Add("BlockGauge", At.Size(null, 74));
        var bar = root.ProgressBar(At.Across(28, 20, 8, 78));
        var left = root.Figures(At.Across(29, 18, 8, 78));
        var bonus = root.Cell(At.BottomRight(0, 0, 58, 58));
        root.Text(At.TopRight(-8, -2, 74, 17), Look.PaperQuiet.To(Align.MiddleCenter), "UI_ADVENTURE_BOSS_BONUS");
        return new(
            root.SceneObject, bar, root.Label(At.BottomLeft(4, 2, 80, 20), Look.PaperQuiet),
            root.Label(At.BottomRight(74, 2, 100, 20), Look.PaperQuiet.To(Align.MiddleRight)), left,
            new(bonus.SceneObject, bonus));
    }
}
