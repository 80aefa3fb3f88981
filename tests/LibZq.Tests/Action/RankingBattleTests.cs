/*
 * Checks the weekly arena fight: what it records for both sides, when it is open, and where the
 * records are kept. The constructor prepares a challenger, an opponent and an empty board before
 * each test. The newer action keeps each record at an address derived from the week and the
 * avatar, while RankingBattle11 keeps them in the map of the board until its switch block and at
 * those addresses from then on.
 */
namespace Velmora.Tests.Action;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class RankingBattleTests
{
    private const int Other = 102;

    private static readonly Address Week = Addresses.WeeklyArena.Derive("weekly_arena_0");

    /// <summary>
    /// The height is the first block at which a fight is accepted, so tests that do not set their
    /// own stay inside the open range.
    /// </summary>
    private readonly Game _game = new Game(clearedStage: 25) { Height = 4374127 }.AtLevel(100);

    /// <summary>
    /// The test framework builds a new instance for each test, so fights in one do not use up the
    /// challenges of another.
    /// </summary>
    public RankingBattleTests() => _game.World = _game.World.WithAvatar(Other)
        .SetLegacyState(Week, Dictionary.Empty.Add("ended", false).Add("map", Dictionary.Empty));

    [Fact]
    public void A_fight_counts_for_both_and_pays_the_challenger()
    {
        var things = _game.Bag.Items.Sum(entry => entry.Count);
        _game.Do(Fight());
        // One of the challenger's 5 daily challenges is spent. The opponent gets a record too but
        // keeps all 5.
        Assert.Equal((4, 5, 1), (
            Info(_game.Avatar).DailyChallengeCount, Info(GameWorld.Avatar(Other)).DailyChallengeCount, Info(_game.Avatar).ArenaRecord.Win));
        Assert.True(Info(_game.Avatar).Score > GameConfig.ArenaScoreDefault);
        Assert.True(_game.Bag.Items.Sum(entry => entry.Count) > things);
        // Four more fights use up the remaining challenges, so the sixth is refused.
        _game.Do(Fight()).Do(Fight()).Do(Fight()).Do(Fight());
        Assert.StartsWith("NotEnoughWeeklyArenaChallengeCountException", _game.RefusalOf(Fight()));
        // Five fights leave two addresses in the list, one for each avatar, not one for each
        // fight.
        Assert.Equal(2, ((List)_game.World.GetLegacyState(Week.Derive("address_list"))!).Count);
    }

    /// <summary>
    /// The range is closed at both ends: 4374127 and 4374161 are accepted, their outer neighbours
    /// refused.
    /// </summary>
    [Fact]
    public void It_ended_when_the_new_arena_began()
    {
        (long Block, bool Accepted)[] cases = [(4374126, false), (4374127, true), (4374161, true), (4374162, false)];
        Assert.All(cases, c =>
        {
            _game.Height = c.Block;
            Assert.Equal(c.Accepted ? "accepted" : "ActionObsoletedException: RankingBattle", _game.RefusalOf(Fight()));
        });
        _game.Height = 4374127;
        // Stage 24 is one short of the 25 cleared by the game of this class. The height goes back
        // into the open range first, or the block would be the reason for the refusal.
        _game.World = _game.World.SetWorldInformation(_game.Avatar, new WorldInformation(0, Game.Tables.Get<WorldSheet>(), 24));
        Assert.StartsWith("NotEnoughClearedStageLevelException", _game.RefusalOf(Fight()));
    }

    /// <summary>At first the board held the records, and only who was on it could be challenged.</summary>
    [Fact]
    public void The_first_boards_hold_the_records()
    {
        _game.World = _game.World.MutateAccount(
            ReservedAddresses.LegacyAccount, account => account.RemoveState(Addresses.GetSheetAddress<ArenaSheet>()));
        var fight = new RankingBattle11 { AvatarAddress = _game.Avatar, EnemyAddress = GameWorld.Avatar(Other), WeeklyArenaAddress = Week };
        // The last block at which the records are still read from the map.
        _game.Height = RankingBattle11.UpdateTargetBlockIndex - 1;
        Assert.StartsWith("WeeklyArenaStateNotContainsAvatarAddressException", _game.RefusalOf(fight));

        // Created inactive, so that the check after the fight can tell that the fight made it
        // active.
        var enemy = new ArenaInfo(
            _game.World.GetAvatarState(GameWorld.Avatar(Other))!, Game.Tables.Get<CharacterSheet>(),
            Game.Tables.Get<CostumeStatSheet>(), active: false);
        _game.World = _game.World.SetLegacyState(Week, Dictionary.Empty
            .Add("ended", false)
            .Add("map", Dictionary.Empty.Add((IKey)GameWorld.Avatar(Other).Serialize(), enemy.Serialize())));
        _game.Do(fight);
        var map = (Dictionary)((Dictionary)_game.World.GetLegacyState(Week)!)["map"];
        // The opponent was on the board already and the challenger was added, which makes 2.
        Assert.Equal((2, 4), (map.Count, new ArenaInfo((Dictionary)map[(IKey)_game.Avatar.Serialize()]).DailyChallengeCount));
        Assert.True(new ArenaInfo((Dictionary)map[(IKey)GameWorld.Avatar(Other).Serialize()]).Active);

        // One step reaches the switch block. The count is 4 and not 3 because the record at the
        // derived address begins anew and does not carry over the fight held in the map.
        _game.Height++;
        _game.Do(fight);
        Assert.Equal((4, 5), (Info(_game.Avatar).DailyChallengeCount, Info(GameWorld.Avatar(Other)).DailyChallengeCount));
    }

    /// <summary>
    /// Reads the record at the derived address and fails when no fight has written one.
    /// </summary>
    private ArenaInfo Info(Address avatar) => new((Dictionary)_game.World.GetLegacyState(Week.Derive(avatar.ToByteArray()))!);

    private RankingBattle Fight() =>
        new() { AvatarAddress = _game.Avatar, EnemyAddress = GameWorld.Avatar(Other), WeeklyArenaAddress = Week };
}
