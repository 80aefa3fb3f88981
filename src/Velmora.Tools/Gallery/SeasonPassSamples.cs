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
        Views.Of<SeasonPass>("magic-season"), Views.Of<SeasonPass>("magic-season-over", Over),
        Views.Of<SeasonPass>("magic-season-narrow", width: 1024, height: 768),
        Views.Of<SeasonPassNewPopup>("magic-season-new", behind: "place/lobby"),
        Views.Of<SeasonPassCouragePopup>("magic-season-courage", behind: "place/ascent/courage"),
    ];

    [Sample]
    private static void Fill(SeasonPass pass)
    {
        HeaderSamples.Over(pass, AssetVisibleState.CurrencyOnly);
        (pass.seasonPassTypeName.Text, pass.seasonPassDescText.Text) =
            (L10nManager.Localize("UI_SEASONPASS_COURAGE"), L10nManager.Localize("UI_SEASONPASS_COURAGE_DESC"));
        (pass.levelText.Text, pass.expText.Text, pass.remainingText.Text, pass.prevSeasonClaimButtonRemainingText.Text) =
            ("5", "320 / 500", "12d 4h", "2d");
        pass.expBar.Value = 0.64f;
        pass.levelNameText.Colour = pass.seasonPassUiInfoByType[0].LevelTextColor;
        ((SideTab)pass.categoryToggles[PassType.CouragePass]).Badge!.Show();
        pass.lineImage.Fill = (Level - 1) / 12f;
        for (var level = 1; level <= 13; level++)
        {
            Fill(pass.rewardCell(), level);
        }

        pass.lastRewardCell.Transform.SiblingIndex = int.MaxValue;
        Fill(pass.lastRewardCell, 14);
        Hide([pass.premiumIcon.SceneObject, .. pass.objectsToEnableWhenNoSeason]);
    }

    [Sample]
    private static void Fill(SeasonPassCouragePopup popup) =>
        (popup.advanture.Text, popup.arena.Text, popup.worldboss.Text) = ("+10", "+25", "+50");

    private static void Over(SeasonPass pass)
    {
        Hide([.. pass.objectsToDisableWhenNoSeason, .. pass.remainingTimeObject]);
        pass.objectsToEnableWhenNoSeason[0].SetActive(true);
    }

    private static void Fill(SeasonPassRewardCell cell, int level)
    {
        var (isTaken, waits) = (level <= Taken, level is > Taken and <= Level);
        foreach (var text in cell.levels)
        {
            text.Text = $"{level}";
        }

        cell.levelNormal.SetActive(level > Level);
        cell.levelLast.SetActive(waits);
        cell.levelReceived.SetActive(isTaken);
        cell.Light.SetActive(waits);
        cell.ReceiveBtn.SceneObject.SetActive(waits);
        Show(cell.normal, level, isTaken, waits);
        for (var i = 0; i < cell.premiums.Count; i++)
        {
            Show(cell.premiums[i], (level * 3) + i + 2, isTaken, waits);
        }
    }

    private static void Show(SeasonPassRewardCell.RewardCell reward, int gift, bool isTaken, bool waits)
    {
        var (icon, grade, count) = Gifts[gift % Gifts.Length];
        reward.ItemView.Show("icon/" + icon, grade, count, marks: isTaken ? CellMarks.Taken : CellMarks.None);
        reward.Light.SetActive(waits);
    }
}
