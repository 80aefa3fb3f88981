namespace Velmora.Dispatch.Arena;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Renderers;

/// <summary>
/// Fights against other players, and what they cost. The arena's service hears of each transaction before the chain does.
/// </summary>
public static class ArenaSends
{
    private static ArenaServiceManager Service => ApiClients.Instance.Arenaservicemanager;

    public static Observable<ActionEvaluation<Battle>> BattleArena(
        this ActionManager manager,
        Address enemyAvatarAddress,
        List<Guid> costumes,
        List<Guid> equipments,
        List<RuneSlotInfo> runeInfos,
        int championshipId,
        BattleTokenResponse token)
    {
        var hero = ActionManager.Hero;
        return manager.Send(
            new Battle
            {
                MyAvatarAddress = hero, EnemyAvatarAddress = enemyAvatarAddress, Memo = token.Token, Costumes = costumes,
                Equipments = equipments, RuneInfos = runeInfos,
            },
            new()
            {
                Event = ("Vantor/BattleArena", [("championshipId", championshipId), ("enemyAvatarAddress", $"{enemyAvatarAddress}")]),
                IsBattle = true, BeforePut = Announce,
            });

        async Task<Exception?> Announce(TxId txId) =>
            await Service.PostSeasonsBattleRequestAsync(txId.ToString(), token.BattleId, hero.ToHex()) is null
                ? new ArenaServiceException("ERROR_UNKNOWN")
                : null;
    }

    /// <summary>A battle in the older arena, which some networks still have.</summary>
    public static Observable<ActionEvaluation<RankingBattle>> RankingBattle(
        this ActionManager manager, Address enemyAddress, List<Guid> costumeIds, List<Guid> equipmentIds) =>
        ArenaHelperOld.TryGetThisWeekAddress(Game.Instance.Agent.BlockIndex, out var week)
            ? manager.Send(
                new RankingBattle
                {
                    AvatarAddress = ActionManager.Hero, EnemyAddress = enemyAddress, WeeklyArenaAddress = week, CostumeIds = costumeIds,
                    EquipmentIds = equipmentIds,
                },
                new() { Event = ("Vantor/Ranking Battle", []), IsBattle = true })
            : throw new InvalidOperationException("weeklyArenaAddress");

    /// <summary>Pays for other opponents. Returns the number of the purchase, or -1.</summary>
    public static Task<int> TransferAssetsForArenaBoardRefresh(
        this ActionManager manager, Address sender, Address recipient, FungibleAssetValue amount)
    {
        var hero = ActionManager.Hero.ToHex();
        return manager.Pay(new(sender, recipient, amount), txId => Service.PostTicketsRefreshPurchaseAsync(txId, amount, hero));
    }

    /// <inheritdoc cref="TransferAssetsForArenaBoardRefresh"/>
    public static Task<int> TransferAssetsForBattleTicketPurchase(
        this ActionManager manager, Address sender, Address recipient, int ticketCount, FungibleAssetValue amount)
    {
        var hero = ActionManager.Hero.ToHex();
        return manager.Pay(new(sender, recipient, amount), txId => Service.PostTicketsBattlePurchaseAsync(txId, ticketCount, amount, hero));
    }

    /// <summary>Nothing is paid when the service does not take it, or is not even asked because the node is away.</summary>
    private static Task<int> Pay(this ActionManager manager, TransferAsset transfer, Func<string, Task<int>> report)
    {
        TaskCompletionSource<int> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        manager.Send(transfer, new() { IsQuiet = true, BeforePut = Announce })
            .Subscribe(_ => { }, result => _ = result.Exception is { } failure && answer.TrySetException(failure));
        return answer.Task;

        async Task<Exception?> Announce(TxId txId)
        {
            try
            {
                var number = await report(txId.ToString());
                answer.TrySetResult(number);
                return number == -1 ? new ArenaServiceException("ERROR_UNKNOWN") : null;
            }
            catch (Exception e)
            {
                return e;
            }
        }
    }
}
