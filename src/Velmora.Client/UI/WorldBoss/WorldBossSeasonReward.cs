namespace Velmora.UI;

using System.Numerics;
using Velmora.Dispatch;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;

/// <summary>When the season is over, everybody takes his share of one great prize.</summary>
public sealed class WorldBossSeasonReward : Component
{
    public required Label WorldBossTotalDamageText { get; init; }

    public required RewardRow RewardItem { get; init; }

    public required Label UserTotalDamageText { get; init; }

    public required RewardRow RewardItems { get; init; }

    public required PushButton ClaimButton { get; init; }

    public required Spinner LoadingIndicator { get; init; }

    public void Set(WorldBossState? boss, RaiderState? raider, int bossId)
    {
        if (!TableSheets.Instance.WorldBossContributionRewardSheet.TryGetValue(bossId, out var row))
        {
            QmDebug.LogError($"Not found WorldBoss Data: {bossId}");
            return;
        }

        var mine = raider?.TotalScore ?? 0;
        var all = boss?.TotalDamage ?? 0;
        var share = WorldBossLook.ShareOf(boss, raider);
        WorldBossTotalDamageText.Text = all.Parted();
        UserTotalDamageText.Text = string.Create(Numbers.Culture, $"{mine:N0} ({share:0.####}%)");
        Show(RewardItem, 100);
        Show(RewardItems, share);
        var isClaiming = LoadingHelper.ClaimWorldBossReward.Value;
        LoadingIndicator.SceneObject.SetActive(isClaiming);
        ClaimButton.Dye = !isClaiming && WorldBossLook.CanClaimShare(raider) ? Dye.Amber : Dye.Asleep;

        void Show(RewardRow cells, decimal percent)
        {
            var won = row.Rewards.ConvertAll(prize => (
                    prize.Ticker, prize.ItemId, Amount: (BigInteger)((decimal)prize.Count * percent * 0.01m)))
                .FindAll(prize => prize.Amount > 0);
            foreach (var (cell, prize) in cells.Take(won.Count).Zip(won))
            {
                if (string.IsNullOrEmpty(prize.Ticker))
                {
                    cell.ShowItem(prize.ItemId, (long)prize.Amount);
                }
                else if (TableSheets.Instance.RuneSheet.Values.FirstOrDefault(rune => rune.Ticker == prize.Ticker) is { } rune)
                {
                    cell.ShowStones(rune, prize.Amount);
                }
                else
                {
                    cell.ShowCurrency(prize.Ticker, (decimal)prize.Amount);
                }
            }
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ClaimButton.SetAction(Claim);
    }

    private void Claim()
    {
        if (LoadingHelper.ClaimWorldBossReward.Value)
        {
            return;
        }

        if (!WorldBossLook.CanClaimShare(WorldBossStates.RaiderState.Value))
        {
            OneLineSystem.Tell("UI_BOSS_SEASON_REWARD_CANNOT_CLAIM_INFO");
            return;
        }

        ActionManager.Instance.ClaimWorldBossReward();
    }
}
