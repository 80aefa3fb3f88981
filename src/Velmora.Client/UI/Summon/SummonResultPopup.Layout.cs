namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

public sealed partial class SummonResultPopup
{
    private const int Around = 10, Many = 110;

    private const float Cell = 86, Best = 132;

    /// <summary>First the light alone; then the things; the buttons last.</summary>
    private static readonly AnimatorDefinition Reveals = new(
        new("Hide", 0.1f) { Trigger = "Hide", Tracks =
        [
            new("Buttons", TrackProperty.Alpha, new(0, 0), new(0.1f, 0)), new("Banner", TrackProperty.Alpha, new(0, 0), new(0.1f, 0)),
        ] }, new("Show", 0.5f) { Trigger = "Show", Tracks =
        [
            new("Banner", TrackProperty.Alpha, new(0, 0), new(0.2f, 1)),
            new("Banner", TrackProperty.Scale, new(0, 0.6f), new(0.3f, 1.06f, Ease.OutCubic), new(0.5f, 1)),
        ] }, new("ShowButton", 0.3f) { Trigger = "ShowButton", Tracks = [new("Buttons", TrackProperty.Alpha, new(0, 0), new(0.3f, 1))] });

    [Template("UI/Prefabs/UI_SummonResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_SummonResultPopup", null, page =>
    {
        var place = page.SummonPlace();
        page.Add("Burst", At.Fill(-30), new Cover { Sprite = Assets.Load<Sprite>("place/summon/burst") });
        var rays = page.Image(At.Center(1000, 1000, 0, -10), "ui/rays/won");
        rays.Colour = new(1, 0.9f, 0.95f, 0.3f);
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();

        var ten = page.Add("Ten", At.Fill());
        SummonItemView[] ring =
        [
            ten.SummonItem(At.Center(Best, Best, 0, -10), Best),
            .. Enumerable.Range(0, Around).Select(i => ten.SummonItem(OnRing(i, Around), Cell)),
        ];
        var hundred = page.Add("Hundred", At.Center(820, 361, 0, -12));
        var scroll = hundred.Scroll(At.Fill(), out var content, 16);
        scroll.SceneObject.Get<ClipRect>()!.Padding = new(-200, -34, -200, -6); // the rays of the best things are wider than the list
        var first = content.Add("Best", At.Size(820, Best)).SummonItem(At.Center(Best, Best), Best);
        var grid = content.Grid(At.Size(820, Cell), Cell, Cell, 14, Align.TopCenter);
        grid.With(new FitContent { FitsHeight = true });
        var single = page.SummonItem(At.Center(168, 168, 0, 44), 168);

        var word = page.Add("Banner", At.Top(36, 400, 80), new CanvasGroup()).Celebration(At.Fill());
        word.Rays.Enabled = false;
        word.Label.Says("UI_SUMMON_RESULT");
        CanvasGroup way = new();
        var again = At.Left(14); // no price comes to where the summon was pressed, or where the smith was sent away
        var buttons = page.Add("Buttons", At.Along(16, SummonCostButtons.Height), way);
        var close = buttons.TextButton(At.Center(250, 62), "UI_CONTEST_CONTINUE", Dye.Heather);
        var silver = buttons.SummonCostButton(again);
        var golden = buttons.SummonCostButton(again);
        silver.SceneObject.SetActive(false); // only one of them is ever seen
        var film = SummonFilm.Fill(page.Add("Film", At.Fill(), new Image { Colour = 0x0c0719 }));
        film.End();
        var animator = page.With(new Animator { Definition = Reveals });
        return new SummonResultPopup
        {
            Background = place,
            Motion = animator,
            CloseButton = close,
            Buttons = way,
            NormalDrawButton = silver,
            GoldenDrawButton = golden,
            Film = film,
            SingleSummonItemView = single,
            SummonItemViews = ring,
            SummonItemViewParentObject = ten.SceneObject,
            Scroll = scroll,
            ManySummonItemViewParentObject = hundred.SceneObject,
            ManySummonItemViews = [first, .. Enumerable.Range(1, Many - 1).Select(_ => grid.SummonItem(At.Size(Cell, Cell), Cell))],
        };
    });

    /// <summary>The results around the best one, away from the buttons.</summary>
    private static At OnRing(int i, int count)
    {
        var place = Vector2.Transform(new(0, 162), Matrix3x2.CreateRotation(-(i + (count % 2 == 0 ? 0.5f : 0)) * MathF.Tau / count))
            * new Vector2(2.1f, 1);
        return At.Center(Cell, Cell, place.X, place.Y - 10);
    }
}
