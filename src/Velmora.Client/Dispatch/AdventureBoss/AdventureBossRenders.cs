namespace Velmora.Dispatch.AdventureBoss;

using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Battle.AdventureBoss;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.AdventureBoss;
using Velmora.Model.EnumType;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;
using PassedFloor = Velmora.Battle.Fights.PassedFloor;

internal static class AdventureBossRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<Wanted>(Open, Refuse),
        Render.Any<Wanted>(IsOthers, HearOfBounty),
        Render.Own<ExploreAdventureBoss>(Shown<ExploreAdventureBoss>(Explore), LeaveStage, only: IsExpectedBattle),
        Render.Own<SweepAdventureBoss>(Shown<SweepAdventureBoss>(Sweep), LeaveStage, only: IsExpectedBattle),
        Render.Own<UnlockFloor>(Unlock, Refuse, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<ClaimAdventureBossReward>(Claim, Refuse, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Any<ClaimAdventureBossReward>(IsOthers, HearOfRaffle),
        Render.Any<ExploreAdventureBoss>(IsWatched, Refresh),
        Render.Any<SweepAdventureBoss>(IsWatched, Refresh),
    ];

    private static AdventureBossData Data => Game.Instance.AdventureBossData;

    private static bool IsFirstBounty => Data.Season.Value?.Bounties.Investors is [{ Count: 1 }];

    /// <summary>Whether another player's action has succeeded while a hero is chosen, in a game that has the boss.</summary>
    private static bool IsOthers<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => evaluation.Exception is null
            && !LiveAssets.GameConfig.IsKoreanBuild
            && evaluation.Signer != States.Instance.AgentState?.Address
            && States.Instance.CurrentAvatarState is not null;

    /// <summary>The climb of another player makes the hero's share smaller. Whoever does not look at it reads it when he comes.</summary>
    private static bool IsWatched<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => IsOthers(evaluation) && Widget.TryFind<UI.AdventureBoss>(out var tower) && tower.IsActive();

    /// <summary>Names a climb in the log that cannot be shown. The player reads the usual words.</summary>
    private static Func<ActionEvaluation<T>, Task> Shown<T>(Func<ActionEvaluation<T>, Task> show)
        where T : ActionBase => async evaluation =>
    {
        try
        {
            await show(evaluation);
        }
        catch (Exception e) when (e is not NodeUnreachableException)
        {
            throw new InvalidOperationException(L10nManager.Localize("ADVENTURE_BOSS_BATTLE_EXCEPTION"), e);
        }
    };

    private static Task Refresh<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase => Data.RefreshAllByCurrentState(evaluation.OutputState);

    /// <summary>The news of the season does not wait for the hero.</summary>
    private static Task Open(ActionEvaluation<Wanted> evaluation)
    {
        return Task.WhenAll(ReloadAsync(evaluation), TellAsync());

        async Task TellAsync()
        {
            await Data.RefreshAllByCurrentState(evaluation.OutputState);
            if (IsFirstBounty)
            {
                TellOfSeason();
            }
        }
    }

    /// <summary>Tells of a new season. A window opens only as the player comes home: else it would open under his hand.</summary>
    private static async Task HearOfBounty(ActionEvaluation<Wanted> evaluation)
    {
        await Data.RefreshAllByCurrentState(evaluation.OutputState);
        if (!IsFirstBounty)
        {
            return;
        }

        if (!Lobby.IsAway)
        {
            NotificationSystem.Announce("UI_ADVENTURE_BOSS_OPEN_CONTENT");
        }

        Lobby.ShowNews(ShowSeason);
    }

    private static void TellOfSeason() => Lobby.ShowAtHome(ShowSeason);

    /// <summary>Until the player is home, the boss may have left.</summary>
    private static void ShowSeason()
    {
        if (Game.Instance.Agent.BlockIndex < Data.SeasonInfo.Value.EndBlockIndex)
        {
            Widget.Find<AdventureBossOpenInfoPopup>().Show();
        }
    }

    private static async Task Refuse<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        await ReloadAsync(evaluation);
        var reason = SeasonOverException.ReasonOf(evaluation);
        if (evaluation.Action is UnlockFloor && reason is InvalidOperationException and not NotEnoughMaterialException)
        {
            reason = new ActionOvertakenException(); // another program with the same key has opened these floors
        }

        OneLineSystem.Warn(
            reason is PreviousBountyException
                ? L10nManager.Localize("NOTIFICATION_ADVENTURE_BOSS_PREVIUS_BOUNTY_EXCEPTION")
                : (await ErrorCode.GetErrorCodeAsync(reason)).Message);
    }

    private static async Task Explore(ActionEvaluation<ExploreAdventureBoss> evaluation)
    {
        var action = evaluation.Action;
        var (boss, before) = await Standing(evaluation, action.Season);
        var (potions, floors) = await evaluation.FightAgain(BattleType.Adventure, action.Foods, (fights, hero, _) => (
            hero.Avatar.Inventory.GetUsableItemCount(CostType.ApPotion, evaluation.BlockIndex), // before the fights take some
            fights.Explore(hero, boss, before.Floor + 1, before.MaxFloor).ToArray()));
        if (floors is not [.., { Fight: { } fight }])
        {
            throw new InvalidOperationException("The hero had no potion for the first floor.");
        }

        var inReach = AdventureBossPreparation.InReach(
            before.MaxFloor - before.Floor, TableSheets.Instance.AdventureBossSheet.GetBoss(boss).ExploreAp, potions);
        await ShowAsync(evaluation, fight, floors[..^1], new(floors, before, inReach));
    }

    private static async Task Sweep(ActionEvaluation<SweepAdventureBoss> evaluation)
    {
        var (boss, before) = await Standing(evaluation, evaluation.Action.Season);
        var (floors, walk) = await evaluation.FightAgain(BattleType.Adventure, [], (fights, hero, _) =>
        {
            var floors = fights.Sweep(boss, before.Floor).ToArray();
            return (floors, new AdventureBossSimulator(
                boss, floors[^1].Row.Id, new Libzarn.Action.Random(evaluation.RandomSeed), hero, TableSheets.Instance));
        });
        await ShowAsync(evaluation, walk, floors, new(floors, before, floors.Length));
    }

    private static async Task Unlock(ActionEvaluation<UnlockFloor> evaluation)
    {
        await Task.WhenAll(ReloadAsync(evaluation), Data.RefreshAllByCurrentState(evaluation.OutputState));
    }

    /// <summary>Another player's claim may be the one that draws the raffle; its winner is told as the player comes home.</summary>
    private static async Task HearOfRaffle(ActionEvaluation<ClaimAdventureBossReward> evaluation)
    {
        if (await RefreshAndFindDrawnAsync(evaluation) is { } drawn)
        {
            Lobby.ShowNews(() => Widget.Find<AdventureBossQmzRandomRewardPopup>().Show(drawn));
        }
    }

    /// <summary>The first claim of a season draws its raffle. Null when it was not this one.</summary>
    private static async Task<ExploreBoard?> RefreshAndFindDrawnAsync(ActionEvaluation<ClaimAdventureBossReward> evaluation)
    {
        var known = Data.EndedSeasons;
        await Data.RefreshAllByCurrentState(evaluation.OutputState);
        return known is [{ Explorations.RaffleWinner: null }, ..]
            && Data.EndedSeasons is [{ Explorations: { RaffleWinnerName.Length: > 0 } board }, ..]
            ? board
            : null;
    }

    private static async Task Claim(ActionEvaluation<ClaimAdventureBossReward> evaluation)
    {
        var runes = RunesOf(Data.EndedSeasons.SelectMany(season =>
            (int?[])[season.Bounties.FixedRewardFavId, season.Bounties.RandomRewardFavId, season.Explorations.FixedRewardFavId])
            .OfType<int>());
        var gains = await evaluation.ReadGainsAsync([ActionRenderHandler.Instance.GoldCurrency, .. runes]);
        await ReloadAsync(evaluation);
        await UpdateBalancesAsync(evaluation, runes);
        var drawn = await RefreshAndFindDrawnAsync(evaluation);
        Lobby.ShowAtHome(() =>
        {
            var share = Widget.Find<MailRewardScreen>();
            share.Show(gains, "NOTIFICATION_CLAIM_ADVENTURE_BOSS_REWARD_COMPLETE");
            if (drawn is not null)
            {
                share.OnDeactivatedObservable.Take(1).Subscribe(_ => Widget.Find<AdventureBossQmzRandomRewardPopup>().Show(drawn));
            }
        });
    }

    /// <summary>The boss, and the hero's progress before the action.</summary>
    private static Task<(int Boss, Explorer Explorer)> Standing<T>(ActionEvaluation<T> evaluation, long season)
        where T : ActionBase
    {
        var hero = ActionManager.Hero;
        return evaluation.Read((agent, after) =>
            AdventureBossSeason.ReadAsync(agent, after.PreviousState, season, 1, hero).GetAwaiter().GetResult() is [var found]
                ? (found.Info.BossId, found.Explorer ?? new(hero, string.Empty))
                : throw new InvalidOperationException($"There is no season {season}."));
    }

    private static Task ShowAsync<T>(
        ActionEvaluation<T> evaluation, AdventureBossSimulator fight, PassedFloor[] passed, UI.AdventureBossClimb climb)
        where T : ActionBase
    {
        var floors = climb.Floors;
        fight.AddBreakthrough([.. passed.Select(floor => floor.Row.Id)], TableSheets.Instance.AdventureBossFloorWaveSheet);
        fight.Log.Score = floors.Sum(floor => floor.Points);
        return evaluation.ShowAsync(
            BattleType.Adventure,
            renderer => renderer.PrepareStage(new(fight.Log, StageType.AdventureBoss) { Climb = climb }),
            async now =>
            {
                await UpdateBalancesAsync(
                    now, [Currencies.Crystal, .. RunesOf(floors.SelectMany(floor => floor.FirstRewards.Concat(floor.Rewards))
                        .Where(reward => reward.ItemType == "Rune").Select(reward => reward.ItemId))]);
                await Data.RefreshAllByCurrentState(now.OutputState);
            });
    }

    private static Currency[] RunesOf(IEnumerable<int> ids) =>
        [.. ids.Distinct().Select(id => RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[id]))];
}
