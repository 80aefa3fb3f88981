namespace Velmora.Dispatch.Arena;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action.Arena;
using Velmora.Arena;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using static Velmora.Dispatch.ActionHandler;

internal static class ArenaRenders
{
    public static IEnumerable<Render> All => [Render.Own<Battle>(Fight, LeaveStage, only: IsExpectedBattle)];

    private static async Task Fight(ActionEvaluation<Battle> evaluation)
    {
        var fight = await FightAgainAsync(evaluation);
        await RxProps.ArenaInfo.UpdateAsync(evaluation.OutputState);
        await evaluation.ShowAsync(BattleType.Arena, renderer => renderer.PrepareArena(fight));
    }

    /// <summary>Simulates the duel with both heroes' states before the action; only the player's outfit is that after it.</summary>
    private static async Task<ArenaFight> FightAgainAsync(ActionEvaluation<Battle> evaluation)
    {
        var tables = TableSheets.Instance;
        var config = States.Instance.GameConfigState!;
        var me = evaluation.Action.MyAvatarAddress;
        var enemy = evaluation.Action.EnemyAvatarAddress;
        var collected = Task.WhenAll(Collected(me), Collected(enemy));
        var fighters = Task.WhenAll(
            ReadFighterAsync(evaluation, me, evaluation.OutputState), ReadFighterAsync(evaluation, enemy, evaluation.PreviousState));
        await Task.WhenAll(collected, fighters);
        var player = fighters.Result[0];
        var opponent = fighters.Result[1];
        return await evaluation.Read((_, after) => new ArenaFight(
            new ArenaSimulator(new Libzarn.Action.Random(after.RandomSeed), Battle.HpIncreasingModifier, config.ShatterStrikeMaxDamage)
                .Simulate(
                    player,
                    opponent,
                    tables.GetArenaSimulatorSheets(),
                    collected.Result[0],
                    collected.Result[1],
                    tables.BuffLimitSheet,
                    tables.BuffLinkSheet,
                    setExtraValueBuffBeforeGetBuffs: true),
            player,
            opponent,
            me,
            enemy));

        Task<List<StatModifier>> Collected(Address avatar) => evaluation.Read(
            (agent, after) => agent.GetCollectionState(after.PreviousState, avatar).GetModifiers(tables.CollectionSheet));
    }

    private static async Task<ArenaPlayerDigest> ReadFighterAsync(
        ActionEvaluation<Battle> evaluation, Address avatar, HashDigest<SHA256> sets)
    {
        var record = evaluation.Read((agent, after) => agent.GetAvatarState(after.PreviousState, avatar));
        var runes = evaluation.Read((agent, after) => agent.GetAllRuneState(after.PreviousState, avatar));
        var items = SetOf(ItemSlotState.DeriveAddress(avatar, BattleType.Arena));
        var runeSlots = SetOf(RuneSlotState.DeriveAddress(avatar, BattleType.Arena));
        await Task.WhenAll(record, runes, items, runeSlots);
        var worn = items.Result is List outfit ? new ItemSlotState(outfit) : new(BattleType.Arena);
        return new(
            record.Result, worn.Equipments, worn.Costumes, runes.Result,
            runeSlots.Result is List slots ? new RuneSlotState(slots) : new(BattleType.Arena));

        Task<IValue> SetOf(Address address) =>
            evaluation.Read((agent, _) => agent.GetState(sets, (ReservedAddresses.LegacyAccount, address)));
    }
}
