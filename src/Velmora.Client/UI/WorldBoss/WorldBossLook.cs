namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.State;

/// <summary>What belongs to each of the great beasts, and to each grade.</summary>
internal static class WorldBossLook
{
    private const string Grades = "DCBAS";

    public static Sprite? PlaceOf(int bossId) => Assets.Load<Sprite>($"place/boss/{bossId}");

    /// <summary>What the hero stands on where he would stand in the sea.</summary>
    public static Sprite? FootholdOf(int bossId) => bossId == 210002 ? Assets.Load<Sprite>("place/boss/210002/foothold") : null;

    public static Sprite? FigureOf(int bossId) => Assets.Load<Sprite>($"boss/{bossId}");

    public static Sprite? FaceOf(int bossId) => Assets.Load<Sprite>($"boss/{bossId}/face");

    public static string MusicOf(int bossId) => bossId % 2 == 1 ? MusicCode.WorldBossBattle01 : MusicCode.WorldBossBattle02;

    /// <summary>The number of waves that an amount of damage wins.</summary>
    public static int RankOf(int bossId, long score) =>
        TableSheets.Instance.WorldBossCharacterSheet.TryGetValue(bossId, out var boss) ? WorldBossHelper.CalculateRank(boss, score) : 0;

    /// <summary>The picture of a grade; before the first wave is won, that of the boss.</summary>
    public static void ShowGradeOrFace(this Image letter, int bossId, long score)
    {
        letter.ShowGrade(RankOf(bossId, score));
        if (!letter.SceneObject.ActiveSelf)
        {
            letter.SceneObject.SetActive(true);
            letter.Sprite = FaceOf(bossId);
        }
    }

    /// <summary>The letter of a grade; none before the first wave is won.</summary>
    public static void ShowGrade(this Image letter, int rank)
    {
        letter.SceneObject.SetActive(rank > 0);
        letter.Sprite = rank > 0 ? Assets.Load<Sprite>($"grade/{Grades[Math.Min(rank, Grades.Length) - 1]}") : letter.Sprite;
    }

    /// <summary>Shows rewards, with equal ones in one cell; a press explains them.</summary>
    public static void Show(this RewardRow row, IReadOnlyList<MailReward> gains)
    {
        MailReward[] all = [.. MailRewardScreen.Order(gains)];
        var cells = row.Take(all.Length);
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i].ItemBase is { } thing)
            {
                cells[i].Show(thing, (long)all[i].Count);
                cells[i].Explain(() => thing);
            }
            else
            {
                cells[i].ShowCurrency(all[i].FavFungibleAssetValue.Currency * all[i].Count);
            }
        }
    }

    /// <summary>Whether rewards for the player's best fight, or for the last season, wait to be claimed.</summary>
    public static bool HasRewards => WorldBossStates.HasGradeRewards.Value || CanClaimShare(WorldBossStates.RaiderState.Value);

    /// <summary>A share that is too small for any prize cannot be claimed.</summary>
    public static bool CanClaimShare(RaiderState? raider) =>
        !WorldBossStates.IsOnSeason
            && raider is { HasClaimedReward: false }
            && WorldBossStates.WorldBossState.Value is { } boss
            && TableSheets.Instance.WorldBossContributionRewardSheet.TryGetValue(boss.Id, out var prizes)
            && WorldBossHelper.CalculateContributionReward(prizes, ShareOf(boss, raider)) is var (items, assets)
            && items.Count + assets.Count > 0;

    /// <summary>The part of all damage that the chain pays for, in percent.</summary>
    public static decimal ShareOf(WorldBossState? boss, RaiderState? raider) =>
        boss?.TotalDamage > 0 && raider is not null ? WorldBossHelper.CalculateContribution(boss.TotalDamage, raider.TotalScore) : 0;
}
