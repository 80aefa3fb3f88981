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
        RxProps.LastArenaBattleBlockIndex.Value = evaluation.BlockIndex;
        var config = States.Instance.GameConfigState!;
        var fight = await evaluation.Read((agent, after) => FightAgain(agent, after, config));
        await RxProps.ArenaInfo.UpdateAsync(evaluation.OutputState);
        await evaluation.ShowAsync(BattleType.Arena, renderer => renderer.PrepareArena(fight));
    }

    /// <summary>Simulates the duel with both heroes' states before the action; only the player's outfit is that after it.</summary>
    private static ArenaFight FightAgain(IAgent agent, ActionEvaluation<Battle> after, GameConfigState config)
    {
        var tables = TableSheets.Instance;
        var me = after.Action.MyAvatarAddress;
        var enemy = after.Action.EnemyAvatarAddress;
        var player = Fighter(me, after.OutputState);
        var opponent = Fighter(enemy, after.PreviousState);
        var log = new ArenaSimulator(
            new Libzarn.Action.Random(after.RandomSeed), Battle.HpIncreasingModifier, config.ShatterStrikeMaxDamage)
            .Simulate(
                player,
                opponent,
                tables.GetArenaSimulatorSheets(),
                Collected(me),
                Collected(enemy),
                tables.BuffLimitSheet,
                tables.BuffLinkSheet,
                setExtraValueBuffBeforeGetBuffs: true);
        return new(log, player, opponent, me, enemy);

        ArenaPlayerDigest Fighter(Address avatar, HashDigest<SHA256> sets)
        {
            var worn = SetOf(ItemSlotState.DeriveAddress(avatar, BattleType.Arena)) is { } items
                ? new ItemSlotState(items)
                : new(BattleType.Arena);
            return new(
                agent.GetAvatarState(after.PreviousState, avatar),
                worn.Equipments,
                worn.Costumes,
                agent.GetAllRuneState(after.PreviousState, avatar),
                SetOf(RuneSlotState.DeriveAddress(avatar, BattleType.Arena)) is { } runes
                    ? new RuneSlotState(runes)
                    : new(BattleType.Arena));

            List? SetOf(Address address) => agent.GetState(sets, (ReservedAddresses.LegacyAccount, address)) as List;
        }

        List<StatModifier> Collected(Address avatar) =>
            agent.GetCollectionState(after.PreviousState, avatar).GetModifiers(tables.CollectionSheet);
    }
}
