namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.ViewData;

/// <summary>What is known of the beast and of the hero while a season lasts.</summary>
public sealed class WorldBossSeason : Component
{
    private int _bossId;

    public required Label bossLevelText { get; init; }

    public required Label bossHpText { get; init; }

    public required Label bossHpRatioText { get; init; }

    public required Bar bossHpSlider { get; init; }

    public required Label myBestRecordText { get; init; }

    public required Label myTotalScoreText { get; init; }

    /// <summary>How long ago the last fight was.</summary>
    public required Label lastUpdatedText { get; init; }

    public required Image grade { get; init; }

    public required SceneObject myRankContainer { get; init; }

    public required SceneObject emptyRecordContainer { get; init; }

    /// <summary>What the beast can drop; a press explains it.</summary>
    public required Button runeIcon { get; init; }

    public required Button crystalIcon { get; init; }

    public required Tooltip information { get; init; }

    public required IReadOnlyList<Image> runeIcons { get; init; }

    /// <summary>Shows the life of the boss; on its first level and unhurt before anybody has fought.</summary>
    public void UpdateBossInformation(int bossId, WorldBossState? boss)
    {
        _bossId = bossId;
        var level = boss?.Level ?? 1;
        var full = TableSheets.Instance.WorldBossGlobalHpSheet.TryGetValue(level, out var row) ? row.Hp : boss?.CurrentHp ?? 1;
        UpdateBossInformation(level, boss?.CurrentHp ?? full, full);
        var runes = WorldBossFrontHelper.GetRunes(bossId);
        for (var i = 0; i < runeIcons.Count; i++)
        {
            runeIcons[i].SceneObject.SetActive(i < runes.Count);
            runeIcons[i].Sprite = i < runes.Count ? SpriteHelper.GetFavIcon(runes[i].Ticker) : null;
        }
    }

    public void UpdateBossInformation(int level, BigInteger curHp, BigInteger maxHp)
    {
        (bossLevelText.Text, bossHpText.Text) = ($"{level}", Numbers.Of(curHp, maxHp));
        bossHpRatioText.Text = $"{curHp * 100 / maxHp}%";
        bossHpSlider.Value = (float)((double)curHp / (double)maxHp);
    }

    /// <param name="bossId">The boss for whose waves the grade stands.</param>
    /// <param name="raider">The player's record; null before the first fight.</param>
    /// <param name="now">The present block.</param>
    public void UpdateMyInformation(int bossId, RaiderState? raider, long now)
    {
        emptyRecordContainer.SetActive(raider is null);
        myRankContainer.SetActive(raider is not null);
        if (raider is not null)
        {
            (myTotalScoreText.Text, myBestRecordText.Text) = ($"{raider.TotalScore:N0}", $"{raider.HighScore:N0}");
            lastUpdatedText.Text = L10nManager.Localize(
                "UI_TIME_AGO", Math.Max(0, now - raider.UpdatedBlockIndex).BlockRangeToTimeSpanString());
            grade.ShowGradeOrFace(bossId, raider.HighScore);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        runeIcon.SetAction(() => information.PointAt(
            runeIcon.Rect, L10nManager.Localize("UI_WORLD_BOSS_TAB_RUNE"),
            string.Join(", ", WorldBossFrontHelper.GetRunes(_bossId).Select(rune => L10nManager.LocalizeRuneName(rune.Id)))));
        crystalIcon.SetAction(() => information.PointAt(
            crystalIcon.Rect, L10nManager.LocalizeCurrencyName("CRYSTAL"), L10nManager.Localize("UI_WORLD_BOSS_EACH_FIGHT")));
    }
}
