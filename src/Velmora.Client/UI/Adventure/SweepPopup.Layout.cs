namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SweepPopup
{
    [Template("UI/Prefabs/UI_SweepPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SweepPopup", 560, 492, board =>
    {
        var title = board.Banner("UI_SWEEP", width: 250);
        var ap = board.CountSlider(At.Across(44, 48, 38, 30), "icon/sap");
        var stones = board.CountSlider(At.Across(100, 48, 38, 30), "icon/food");
        var tickets = board.CountSlider(At.Across(44, 48, 38, 30), "icon/pass");
        var paper = board.Parchment(At.Across(166, 92, 30, 30));
        var count = paper.Label(At.TopLeft(70, 2, 80, 62), Look.PaperTitle.At(48).To(Align.MiddleCenter));
        paper.Image(At.TopLeft(16, 10, 50, 50), "icon/battle");
        var exp = Gain(paper, 162, "icon/growth", "UI_EXPERIENCE");
        var stars = Gain(paper, 332, "icon/star", "UI_STARS_GATHERED");
        var courage = Gain(paper, 332, "contest/courage", "UI_COURAGE");
        var enough = Strength(board, "icon/check");
        var weak = Strength(board, "icon/cross");
        weak.Label.Colour = CostButton.Lacking;
        var toggle = board.Toggle(At.TopRight(38, 279, 59, 28));
        var repeat = board.Add("Repeat", At.TopRight(106, 273, 180, 40), new CanvasGroup());
        repeat.Text(At.Fill(), Look.Body.At(15).To(Align.MiddleRight) with { Wraps = false }, "UI_SWEEP_FIGHT");
        var start = board.StartButton(At.Bottom(24, 360, 90), "UI_SWEEP_START");
        return new SweepPopup
        {
            TitleText = title,
            ApSlider = ap,
            ApStoneSlider = stones,
            TicketSlider = tickets,
            StartButton = start,
            CancelButton = board.Close(),
            TotalPlayCountText = count,
            PotionPlayCountText = paper.Label(At.TopLeft(4, 58, 74, 22), Look.PaperQuiet.At(15).To(Align.MiddleCenter)),
            PlayCountUnit = paper.Label(At.TopLeft(66, 58, 88, 22), Look.PaperQuiet.At(15).To(Align.MiddleCenter)),
            ExpText = exp,
            StarText = stars,
            CourageText = courage,
            EnoughCpText = enough,
            InsufficientCpText = weak,
            EnoughCpContainer = enough.Whole,
            InsufficientCpContainer = weak.Whole,
            InformationText = board.Label(At.Along(117, 60, 36, 36), Look.Quiet.To(Align.MiddleCenter) with { Wraps = true }),
            PageToggle = toggle,
            CanvasGroupForRepeat = repeat.SceneObject.Get<CanvasGroup>()!,
        };
    });

    private static LabelledPart Gain(Box paper, float x, string icon, string key)
    {
        var part = paper.Add("Gain", At.TopLeft(x, 20, 162, 46));
        part.Image(At.TopLeft(0, 2, 44, 44), icon);
        part.Text(At.TopLeft(54, 0, 108, 18), Look.PaperQuiet.At(12.5f), key);
        return new(part.SceneObject, part.Label(At.TopLeft(54, 18, 108, 28), Look.PaperValue.At(22)));
    }

    /// <summary>A line that tells whether the hero is strong enough for the sweep.</summary>
    private static LabelledPart Strength(Box board, string sign)
    {
        var line = board.Add("Cp", At.TopLeft(38, 273, 230, 40));
        line.Image(At.Left(0, 30, 30), sign);
        return new(line.SceneObject, line.Label(At.Fill(38, 0, 0, 0), Look.Body.At(16).To(Align.MiddleLeft) with { Wraps = false }));
    }
}
