/*
 * Tests the early game by real moves: where a newcomer gets stuck, how much crafting helps, and
 * whether fights and duels replayed from their seeds end as the chain recorded them. Wins measures
 * chances without adding a block, by running one fight on the chain's current world with seeds 1
 * to Luck and counting the wins. Climber makes the real moves and collects its battles in Fights,
 * which the replay test goes through at the end.
 */
namespace Velmora.Tests.Playthroughs;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.Arena;
using Velmora.Model;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Chains;

/// <summary>How the first stages go, by real moves on a chain.</summary>
public class ProgressTests
{
    /// <summary>The seeds with which a fight is tried.</summary>
    private const int Luck = 20;

    /// <summary>
    /// Three different players, so that the place of the wall does not hang on a single character.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void The_first_wall_stands_where_it_should_and_falls_to_who_crafts(int number)
    {
        var player = new ChainPlayer(new(), number).Join();
        var climber = new Climber(player);
        // Goes on while at least 10 of the 20 seeds win the next stage. The real fight may still
        // be lost; then the same stage is measured and tried again.
        while (Wins(player, climber.Stage + 1) >= Luck / 2)
        {
            climber.Advance();
        }

        // The first stage that is won with fewer than half of the seeds.
        var wall = climber.Stage + 1;
        Assert.InRange(wall, 10, 15);

        // The first sword is made of what every newcomer carries.
        var bare = Wins(player, wall);
        // Compared after the sword is finished: an unchanged count shows that no fight was needed
        // to gather its materials.
        var fights = climber.Fights.Count;
        climber.Craft(1);
        climber.Finish(0);
        Assert.Equal(fights, climber.Fights.Count);
        // If 4 of 20 fights are won with nothing on, the sword must bring at least 8.
        Assert.True(Wins(player, wall, [.. player.BestEquipment()]) >= 2 * bare);

        climber.Craft(2);
        climber.Finish(0);
        // With sword and mail, 15 to 20 of the 20 fights have to be won.
        Assert.InRange(Wins(player, wall, [.. player.BestEquipment()]), Luck * 3 / 4, Luck);
    }

    /// <summary>What a client shows from the seed is what the chain wrote.</summary>
    [Fact]
    public void Every_fight_shown_again_ends_as_it_did()
    {
        var player = new ChainPlayer(new(), 6).Join();
        var climber = new Climber(player);
        while (climber.Stage < 5)
        {
            climber.Advance();
        }

        // Crafting halfway gives fights both before and after there is a sword. The loop below
        // stops at a failed Advance, so the replay does not see victories only.
        climber.Craft(1);
        climber.Finish(0);
        while (climber.Advance())
        {
        }

        // One move that plays a stage already won three times over, to cover several fights from
        // one seed.
        climber.Fights.Add(
            player.Do(new HackAndSlash { AvatarAddress = player.Avatar, WorldId = 1, StageId = climber.Stage, TotalPlayCount = 3 }));
        Assert.All(climber.Fights, fight =>
        {
            var replay = new Replay(fight);
            var after = fight.After.GetAvatarState(player.Avatar)!;
            Assert.Equal((after.Level, after.Exp), (replay.Avatar.Level, replay.Avatar.Exp));
            Assert.Equal(after.Inventory.Serialize(), replay.Avatar.Inventory.Serialize());
            Assert.Equal(after.WorldInformation.Serialize(), replay.Avatar.WorldInformation.Serialize());
            // The chain keeps only balances, so the reward is the difference between the worlds
            // before and after the fight.
            Assert.Equal(Crystals(fight.After) - Crystals(fight.Before), replay.Crystals);
        });

        // Counts whole units only and reads the agent's address, not the avatar's.
        int Crystals(IWorld world) => (int)world.GetBalance(player.Address, Currencies.Crystal).MajorUnit;
    }

    [Fact]
    public void A_duel_shown_again_ends_as_it_did()
    {
        var chain = new GameChain();
        ChainPlayer[] players = [new ChainPlayer(chain, 6).Join(), new ChainPlayer(chain, 7).Join()];
        var me = players[0];
        var enemy = players[1];
        List<bool> results = [];
        // Every duel has a seed of its own; sixteen give both outcomes room to occur, which the
        // last assertion demands.
        for (var i = 0; i < 16; i++)
        {
            var duel = me.Do(new Battle { MyAvatarAddress = me.Avatar, EnemyAvatarAddress = enemy.Avatar, Memo = "token" });
            var world = duel.Before;
            // The replay has to start from the world before the duel, with the same seed,
            // modifiers and sheets; any difference could change the course of the fight.
            var replay = new ArenaSimulator(new Libzarn.Action.Random(duel.Seed), hpModifier: 5).Simulate(
                Digest(me),
                Digest(enemy),
                world.GetSheets(SheetSets.ArenaSimulator, typeof(RuneListSheet), typeof(RuneLevelBonusSheet))
                    .GetArenaSimulatorSheets(),
                [],
                [],
                world.GetSheet<BuffLimitSheet>(),
                world.GetSheet<BuffLinkSheet>(),
                setExtraValueBuffBeforeGetBuffs: true);
            // The result lies at an address derived from the avatar and the transaction's id. That
            // transaction is the only one in the newest block, so this must be read before another
            // block is made.
            var written = new ArenaResult((List)duel.After.GetAccountState(Addresses.Battle.Derive(nameof(ArenaProvider.ORRIVANE)))
                .GetState(ArenaResult.DeriveAddress(me.Avatar, chain.Chain.Tip.Transactions.Single().Id))!);
            results.Add(written.IsVictory);
            Assert.Equal(written.IsVictory, replay.Result is ArenaLog.ArenaResult.Win);

            // Uses the world captured above, so both duellists are as they were before the fight.
            ArenaPlayerDigest Digest(ChainPlayer player) => new(
                world.GetAvatarState(player.Avatar)!, new List<Guid>(), [], new AllRuneState(), new RuneSlotState(BattleType.Arena));
        }

        // If one side won every time, a replay that ignored the seed could agree as well.
        Assert.Equal(2, results.Distinct().Count());
    }

    /// <summary>How often the next fight could be won by somebody who is not tired.</summary>
    private static int Wins(ChainPlayer player, int stageId, params Equipment[] worn) =>
        Enumerable.Range(1, Luck).Count(seed => player.Chain.World
            .SetActionPoint(player.Avatar, DailyReward.ActionPointMax)
            .Run(
                new HackAndSlash
                {
                    AvatarAddress = player.Avatar, WorldId = 1, StageId = stageId, Equipments = [.. worn.Select(item => item.ItemId)],
                },
                player.Address,
                player.Chain.Height,
                seed)
            .GetAvatarState(player.Avatar)!.WorldInformation.IsStageCleared(stageId));
}
