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

    public required Label BossLevelText { get; init; }

    public required Label BossHpText { get; init; }

    public required Label BossHpRatioText { get; init; }

    public required Bar BossHpSlider { get; init; }

    public required Label MyBestRecordText { get; init; }

    public required Label MyTotalScoreText { get; init; }

    /// <summary>How long ago the last fight was.</summary>
    public required Label LastUpdatedText { get; init; }

    public required Image Grade { get; init; }

    public required SceneObject MyRankContainer { get; init; }

    public required SceneObject EmptyRecordContainer { get; init; }

    /// <summary>What the beast can drop; a press explains it.</summary>
    public required Button RuneIcon { get; init; }

    public required Button CrystalIcon { get; init; }

    public required Tooltip Information { get; init; }

    public required IReadOnlyList<Image> RuneIcons { get; init; }

    /// <summary>Shows the life of the boss; on its first level and unhurt before anybody has fought.</summary>
    public void UpdateBossInformation(int bossId, WorldBossState? boss)
    {
        _bossId = bossId;
        var level = boss?.Level ?? 1;
        var full = TableSheets.Instance.WorldBossGlobalHpSheet.TryGetValue(level, out var row) ? row.Hp : 1;
        var left = boss?.CurrentHp ?? full;
        UpdateBossInformation(level, left, BigInteger.Max(left, full)); // the table may have changed since he woke
        var runes = WorldBossFrontHelper.GetRunes(bossId);
        RuneIcons.Show(runes, (icon, rune) => icon.Sprite = SpriteHelper.GetFavIcon(rune.Ticker));
    }

    public void UpdateBossInformation(int level, BigInteger curHp, BigInteger maxHp)
    {
        BossLevelText.Text = $"{level}";
        BossHpText.Text = Numbers.Of(curHp, maxHp);
        BossHpRatioText.Text = $"{curHp * 100 / maxHp}%";
        BossHpSlider.Value = (float)((double)curHp / (double)maxHp);
    }

    /// <summary>Forgets the numbers of the hero, which are read anew.</summary>
    public void PrepareRefresh() => MyTotalScoreText.Text = MyBestRecordText.Text = LastUpdatedText.Text = string.Empty;

    /// <param name="bossId">The boss for whose waves the grade stands.</param>
    /// <param name="raider">The player's record; null before the first fight.</param>
    /// <param name="now">The present block.</param>
    public void UpdateMyInformation(int bossId, RaiderState? raider, long now)
    {
        EmptyRecordContainer.SetActive(raider is null);
        MyRankContainer.SetActive(raider is not null);
        if (raider is not null)
        {
            MyTotalScoreText.Text = raider.TotalScore.Parted();
            MyBestRecordText.Text = raider.HighScore.Parted();
            LastUpdatedText.Text = (now - raider.UpdatedBlockIndex).BlockRangeToAge();
            Grade.ShowGradeOrFace(bossId, raider.HighScore);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RuneIcon.SetAction(() => Information.PointAt(
            RuneIcon.Rect, L10nManager.Localize("UI_WORLD_BOSS_TAB_RUNE"),
            string.Join(", ", WorldBossFrontHelper.GetRunes(_bossId).Select(rune => L10nManager.LocalizeRuneName(rune.Id)))));
        CrystalIcon.SetAction(() => Information.PointAt(
            CrystalIcon.Rect, L10nManager.LocalizeCurrencyName("CRYSTAL"), L10nManager.Localize("UI_WORLD_BOSS_EACH_FIGHT")));
    }
}
