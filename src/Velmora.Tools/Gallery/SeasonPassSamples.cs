namespace Velmora.Tools.Gallery;

using Velmora.ApiClient.SeasonPass;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class SeasonPassSamples
{
    private const int Level = 5, Taken = 3;

    private static readonly (string Icon, int Grade, int Count)[] Gifts =
        [
            ("coin", 2, 500), ("food", 2, 3), ("hourglass", 3, 40), ("dust", 3, 20), ("crystal", 4, 300), ("spark", 3, 12), ("amber", 4, 5),
            ("ring", 5, 0), ("scroll", 4, 2), ("aura", 6, 0),
        ];

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<SeasonPass>("magic-season"), Drawn.Of<SeasonPass>("magic-season-over", Over),
        Drawn.Of<SeasonPass>("magic-season-passes", pass => pass.TrackNames.ToList().ForEach(name => name.SetActive(true))),
        Drawn.Of<SeasonPass>("magic-season-narrow", width: 1024, height: 768),
        Drawn.Of<SeasonPass>("magic-season-boss", Boss),
        Drawn.Of<SeasonPassNewPopup>("magic-season-new", behind: "place/lobby"),
        Drawn.Of<SeasonPassNewPopup>(
            "magic-season-lesson", popup => popup.Say("UI_MENU_SEASON_PASS", "UI_SEASONPASS_LESSON"), "place/lobby"),
        Drawn.Of<SeasonPassCouragePopup>("magic-season-courage", behind: "place/ascent/courage"),
    ];

    [Sample]
    private static void Fill(SeasonPass pass)
    {
        HeaderSamples.Over(pass, AssetVisibleState.CurrencyOnly);
        pass.SeasonPassTypeName.Text = L10nManager.Localize("UI_SEASONPASS_COURAGE");
        pass.SeasonPassDescText.Text = L10nManager.Localize("UI_SEASONPASS_COURAGE_DESC");
        pass.LevelText.Text = "5";
        pass.ExpText.Text = "320 / 500";
        pass.RemainingText.Text = L10nManager.Localize("UI_ARENA_ENDS_IN", SampleTexts.Time(12, 4, 0));
        pass.PrevSeasonClaimButtonRemainingText.Text = SampleTexts.Time(2, 0, 0);
        pass.ExpBar.Value = 0.64f;
        pass.LevelNameText.Colour = pass.SeasonPassUiInfoByType[0].LevelTextColor;
        ((SideTab)pass.CategoryToggles[PassType.CouragePass]).Badge!.Show();
        pass.LineImage.Fill = (Level - 1) / 12f;
        for (var level = 1; level <= 13; level++)
        {
            Fill(pass.RewardCell(), level);
        }

        pass.LastRewardCell.Transform.SiblingIndex = int.MaxValue;
        Fill(pass.LastRewardCell, 14);
        Hide([pass.PremiumIcon.SceneObject, .. pass.TrackNames, .. pass.ObjectsToEnableWhenNoSeason]);
    }

    [Sample]
    private static void Fill(SeasonPassCouragePopup popup)
    {
        popup.Advanture.Text = "+10";
        popup.Arena.Text = "+50";
        popup.Worldboss.Text = "+100";
        foreach (var (points, text) in popup.OtherActions.Values.Zip(["+15", "+50", "+50", "+20"]))
        {
            points.Text = text;
        }
    }

    private static void Boss(SeasonPass pass)
    {
        pass.CategoryToggles[PassType.AdventureBossPass].SetSilently(true);
        pass.Dress(pass.SeasonPassUiInfoByType[1]);
        pass.ExpText.Text = L10nManager.Localize("UI_SEASONPASS_ADVENTUREBOSS_EXP", 320, 500);
        Hide(pass.CourageIcon);
    }

    private static void Over(SeasonPass pass)
    {
        Hide([.. pass.ObjectsToDisableWhenNoSeason, .. pass.RemainingTimeObject, pass.PrevSeasonClaimButton.SceneObject]);
        ((SideTab)pass.CategoryToggles[PassType.CouragePass]).Badge!.Count = 0;
        foreach (var part in pass.ObjectsToEnableWhenNoSeason)
        {
            part.SetActive(true);
        }
    }

    private static void Fill(SeasonPassRewardCell cell, int level)
    {
        var isTaken = level <= Taken;
        var waits = level is > Taken and <= Level;
        foreach (var text in cell.Levels)
        {
            text.Text = $"{level}";
        }

        cell.LevelNormal.SetActive(level > Level);
        cell.LevelLast.SetActive(waits);
        cell.LevelReceived.SetActive(isTaken);
        cell.Light.SetActive(waits);
        cell.ReceiveBtn.SceneObject.SetActive(waits);
        Show(cell.Normal, level, isTaken, waits);
        for (var i = 0; i < cell.PremiumCells.Count; i++)
        {
            Show(cell.PremiumCells[i], (level * 3) + i + 2, isTaken, waits);
        }
    }

    private static void Show(SeasonPassRewardCell.RewardCell reward, int gift, bool isTaken, bool waits)
    {
        var (icon, grade, count) = Gifts[gift % Gifts.Length];
        reward.ItemView.Show("icon/" + icon, grade, count, marks: isTaken ? CellMarks.Taken : CellMarks.None);
        reward.Light.SetActive(waits);
    }
}
