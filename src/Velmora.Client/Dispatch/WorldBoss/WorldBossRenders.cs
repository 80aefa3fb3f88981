namespace Velmora.Dispatch.WorldBoss;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class WorldBossRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<Raid>(Fight, LeaveStage, only: IsExpectedBattle),
        Render.Own<ClaimRaidReward>(Promote, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<ClaimWorldBossReward>(
            Share, Refuse<ClaimWorldBossReward>("NOTIFICATION_WORLDBOSS_REWARD_CLAIMED_FAILED"),
            only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    /// <summary>The currencies of the world boss's rewards.</summary>
    private static Currency[] Money =>
    [
        Currencies.Crystal,
        .. TableSheets.Instance.WorldBossCharacterSheet.Keys.SelectMany(WorldBossFrontHelper.GetRunes)
            .Distinct()
            .Select(Helper.RuneHelper.ToCurrency),
    ];

    private static async Task Fight(ActionEvaluation<Raid> evaluation)
    {
        if (!WorldBossFrontHelper.TryGetCurrentRow(evaluation.BlockIndex, out var season))
        {
            throw new InvalidOperationException($"There is no world boss at block {evaluation.BlockIndex}.");
        }

        var gaining = evaluation.ReadGainsAsync(Money);
        var fighting = evaluation.FightAgain(BattleType.Raid, evaluation.Action.FoodIds, (fights, hero, _) => (
            fights.Raid(hero, season.BossId),
            new ArenaPlayerDigest(hero.Avatar, hero.Runes, hero.RuneSlots)));
        await Task.WhenAll(gaining, fighting);
        var gains = gaining.Result;
        var (fight, player) = fighting.Result;
        List<MailReward> prizes =
        [
            .. fight.AssetReward.Select(amount => new MailReward(amount, amount.MajorUnit)),
            .. fight.Reward.Select(item => new MailReward(item, 1)),
        ];
        var best = WorldBossStates.RaiderState.Value?.HighScore ?? 0;
        await WorldBossStates.SetAsync(evaluation.OutputState, evaluation.BlockIndex);
        RaidFight seen = new(season.BossId, fight.Log, player, fight.DamageDealt)
        {
            IsNewRecord = fight.DamageDealt > best, BattleRewards = prizes, KillRewards = Without(gains, prizes),
        };
        await evaluation.ShowAsync(BattleType.Raid, renderer => renderer.PrepareRaid(seen), now => UpdateBalancesAsync(now, Money));
    }

    /// <summary>The reward for a new rank.</summary>
    private static Task Promote(ActionEvaluation<ClaimRaidReward> evaluation) =>
        ShowGainsAsync(evaluation, Widget.Find<WorldBossRewardScreen>().Show);

    /// <summary>The reward for the hero's part in the last season.</summary>
    private static Task Share(ActionEvaluation<ClaimWorldBossReward> evaluation) => ShowGainsAsync(
        evaluation, gains => Widget.Find<MailRewardScreen>().Show(gains, "UI_IAP_PURCHASE_DELIVERY_COMPLETE_POPUP_TITLE"));

    private static async Task ShowGainsAsync<T>(ActionEvaluation<T> evaluation, Action<IReadOnlyList<MailReward>> show)
        where T : ActionBase
    {
        var gains = await evaluation.ReadGainsAsync(Money);
        await ReloadAsync(evaluation);
        await UpdateBalancesAsync(evaluation, Money);
        await WorldBossStates.SetAsync(evaluation.OutputState, evaluation.BlockIndex);
        Lobby.ShowAtHome(() => show(gains));
    }

    /// <summary>What is left of the gains when the prizes of the fight itself are taken away.</summary>
    private static List<MailReward> Without(List<MailReward> gains, List<MailReward> prizes) =>
    [
        .. gains.Select(gain => gain with
        {
            Count = gain.Count - prizes.Where(prize => prize.ItemBase?.Id == gain.ItemBase?.Id
                && prize.FavFungibleAssetValue.Currency.Equals(gain.FavFungibleAssetValue.Currency))
                .Aggregate(System.Numerics.BigInteger.Zero, (sum, prize) => sum + prize.Count),
        }).Where(gain => gain.Count > 0),
    ];
}
