namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossEnterBountyPopup
{
    private const int BossCount = 3;

    [Template("UI/Prefabs/UI_AdventureBossEnterBountyPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossEnterBountyPopup", 780, 486, box =>
    {
        var poster = box.Parchment(At.TopLeft(28, 30, 296, 424));
        poster.Text(At.Across(14, 42, 20, 20), Look.PaperTitle.At(31).To(Align.MiddleCenter), "UI_ADVENTURE_BOSS_WANTED");
        poster.Surface(At.Across(58, 6, 30, 30), "ui/rule");
        var picture = poster.Add("Boss", At.Top(66, 232, 232));
        poster.Surface(At.Along(82, 6, 30, 30), "ui/rule");
        var total = poster.Add("Total", At.Bottom(18, 240, 58));
        var candidates = poster.Column(At.Across(70, 224, 24, 24), 4);
        total.Image(At.Left(6, 52, 52), "icon/coin");

        box.Heading(At.TopRight(30, 34, 396, 26), "UI_ADVENTURE_BOSS_YOUR_OFFER");
        var mine = box.Add("Mine", At.TopRight(30, 68, 396, 46));
        var count = box.Surface(At.TopRight(30, 78, 62, 28), "ui/chip");
        mine.Image(At.Left(4, 42, 42), "icon/coin");
        var warning = box.Add("Warning", At.TopRight(30, 172, 396, 24));
        var expected = box.Heading(At.TopRight(30, 208, 396, 26), "UI_ADVENTURE_BOSS_EXPECTED");
        var staking = box.Label(At.TopRight(30, 118, 396, 52), Look.Body.At(16));
        var savings = box.TextButton(At.BottomRight(30, 30, 230, 62), "UI_MENU_STAKING", Dye.Heather);
        return new AdventureBossEnterBountyPopup
        {
            BossImgRoot = picture.Rect,
            BountyBossCells = [.. Enumerable.Range(0, BossCount).Select(_ => Candidate(candidates.Add("Candidate", At.Size(248, 72))))],
            FirstBountyText = box.Text(
                At.TopRight(30, 244, 396, 84), Look.Body.At(17).To(Align.TopLeft), "UI_ADVENTURE_BOSS_PLACE_BOUNTY_DESC"),
            BossName = box.Banner(width: 250),
            TotalBountyPrice = total.Label(At.Fill(70, 0, 0, 2), Look.PaperValue.At(34)),
            BountyedPrice = mine.Label(At.Fill(58, 0, 180, 2), Look.Title.At(32).To(Align.MiddleLeft)),
            AdditionalBountyPrice = mine.Label(At.Fill(190, 0, 70, 0), Look.Gain.At(21).To(Align.MiddleLeft)),
            BountyCount = count.Label(At.Fill(6, 0, 6, 1), Look.Caption.At(15)),
            BountyInputArea = box.NumberField(At.TopRight(30, 120, 396, 48), isAsked: true),
            InputWarning = warning.SceneObject,
            InputWarningText = warning.Label(At.Fill(6, 0, 0, 0), Look.Caption.At(15).To(Align.MiddleLeft)),
            StakingWarningMassageText = staking,
            StakingWarningButton = savings,
            ExpectedHeading = expected.Whole,
            ExpectedRewardItems = box.Rewards(At.TopRight(30, 246, 396, 76), 72, 12),
            BountyViewAllButton = box.TextButton(At.BottomRight(282, 30, 144, 62), "UI_ADVENTURE_BOSS_VIEW_ALL", Dye.Heather),
            ConfirmButton = box.TextButton(At.BottomRight(30, 30, 240, 62), "UI_ADVENTURE_BOSS_OFFER"),
        };
    });

    private static BountyBossCell Candidate(Box row) => row.With(new BountyBossCell
    {
        BossImageRoot = row.Add("Boss", At.Left(0, 72, 72)).Rect,
        BossName = row.Label(At.Fill(80, 0, 72, 0), Look.Paper.At(16)),
        BaseItemView = row.Cell(At.Right(2, 62, 62)),
    });
}
