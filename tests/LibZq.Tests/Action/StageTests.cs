/*
 * Tests fighting stages, sweeping them and drawing buffs for them, with a character who has
 * cleared three stages. Do and DrawsOf carry an action out and keep its result in _game.World,
 * while RefusalOf returns the error text or "accepted" and keeps nothing. A test prepares its case
 * by replacing _game.World, often with a small table written as text, then plays and reads the
 * state back. The steps within a test build on one another, so their order matters.
 */
namespace Velmora.Tests.Action;

using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.Quest;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class StageTests
{
    private const int ApStone = 500000;

    /// <summary>Action points of one play; all stages here cost the same.</summary>
    private static readonly int Price = Game.Tables.Get<StageSheet>()[4].CostAP;

    /// <summary>
    /// Must stay below Price: static initializers run in textual order, and a Price that is still
    /// zero would make this division throw. With a full bar of 120 and a price of 5 it is 24.
    /// </summary>
    private static readonly int PlaysOfStone = DailyReward.ActionPointMax / Price;

    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so no test
    /// sees the world another one left.
    /// </summary>
    private readonly Game _game = new(clearedStage: 3);

    [Fact]
    public void Refusals_in_the_order_of_the_checks()
    {
        var tooMany = PlaysOfStone + 1;
        // With a price of 5 this is 858993460 plays, which cost 4294967300 points. Cut to 32 bits
        // that is 4, which the 120 points at hand would cover, so the case fails unless the cost
        // is worked out as a long.
        var beyondInt = (int)((1L << 32) / Price) + 1; // their price as an int would be a few points
        (string Refusal, HackAndSlash Fight)[] cases =
        [
            ("UsageLimitExceedException: Exceeded the amount", Fight(4, stones: 11)),
            ("InvalidItemCountException: ApStone count must not be negative.", Fight(4, stones: -1)),
            ("PlayCountIsZeroException: [us]playCount must not be zero", Fight(4, plays: 0)),
            ("InvalidWorldException", Fight(51, world: 2)),
            ("SheetRowColumnException: [us]1 world is not contains 51 stage: 1-50", Fight(51)),
            (
                "InvalidStageException: [us]Aborted as the stage (1/4) is not cleared; cleared stage is (1/3), so you can play stage (1/4)",
                Fight(5)),
            ("InvalidActionFieldException", Declared(Fight(4))),
            ($"InvalidRepeatPlayException: [us]Invalid TotalPlayCount({PlaysOfStone - 1}) and ApStoneCount(1).", Fight(
                4, plays: PlaysOfStone - 1, stones: 1)),
            ($"NotEnoughActionPointException: [us]Aborted due to insufficient action point: 120 < cost({tooMany * Price}))", Fight(
                4, plays: tooMany)),
            ($"NotEnoughActionPointException: [us]Aborted due to insufficient action point: 120 < cost({(long)beyondInt * Price}))", Fight(
                4, plays: beyondInt)),
            ("NotEnoughMaterialException: [us]Aborted as the player has no enough material (500000)", Fight(
                4, plays: 10 * PlaysOfStone, stones: 10)),
            ("accepted", Fight(1)),
        ];
        // The cases can share one game because RefusalOf keeps no result, not even that of the
        // accepted fight. Several of them break more than one rule, and the expected text shows
        // which check speaks first: eleven stones for a single play are refused for the amount,
        // not for the mismatch between plays and stones.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(c.Fight)));
        Assert.StartsWith("FailedLoadStateException", _game.RefusalOf(Fight(4), GameWorld.Player(7)));

        static HackAndSlash Declared(HackAndSlash fight)
        {
            fight.EntryCostItemId = 1;
            return fight;
        }
    }

    /// <summary>A stone pays for as many plays as a full bar of points; the other plays are paid in points.</summary>
    [Fact]
    public void Stones_pay_first()
    {
        // With a price of 5 this makes 30 plays: the stone covers 24 and the other 6 take 30
        // points, which leaves 90.
        var stones = _game.Count(ApStone);
        _game.Do(Fight(1, plays: PlaysOfStone + 6, stones: 1));
        Assert.Equal((120L - (6 * Price), stones - 1), (_game.World.GetActionPoint(_game.Avatar), _game.Count(ApStone)));
        Assert.True(_game.State.Level > 1);
    }

    /// <summary>Who has staked less than the lowest level asks for pays like everybody else.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(49, 100)]
    [InlineData(500, 80)]
    public void A_stake_makes_plays_cheaper(int staked, int percent)
    {
        // Integer division as in 5 * 80 / 100 = 4.
        var cost = Price * percent / 100;
        // The test brings its own levels, so the expected cost does not hang on the shipped table.
        // A stake of 49 lies just below the lowest level, 50, and 500 meets the second level
        // exactly.
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<StakeActionPointCoefficientSheet>(), (Text)"Level,RequiredGold,Coefficient\n1,50,100\n2,500,80");
        // For 0 nothing is minted, so that row covers a player with no stake at all.
        _game.World = staked == 0 ? _game.World : _game.World.Mint(StakeState.DeriveAddress(_game.Player), Currencies.GuildGold * staked);
        _game.Do(Fight(1));
        Assert.Equal(120 - cost, _game.World.GetActionPoint(_game.Avatar));
        // Offers the price of exactly one play. At 80 percent that is less than the full price, so
        // the sweep would come to zero plays and be refused if it did not apply the discount too.
        _game.Do(new HackAndSlashSweep { AvatarAddress = _game.Avatar, WorldId = 1, StageId = 1, ActionPoint = cost });
        Assert.Equal(120 - (2 * cost), _game.World.GetActionPoint(_game.Avatar));
    }

    /// <summary>Characters that were through the ninth world before the tenth was made get in as well.</summary>
    [Fact]
    public void The_tenth_world_opens_behind_the_ninth()
    {
        var address = _game.Avatar.Derive("world_ids");
        var nine = new WorldSheet();
        // Ten lines are the header and nine worlds, so the world information made from them has no
        // entry for the tenth.
        nine.Set(string.Join('\n', File.ReadLines(GameDataFolder.Find().TableFile(nameof(WorldSheet))).Take(10)));
        _game.World = _game.World
            .SetWorldInformation(_game.Avatar, new WorldInformation(0, nine, 450))
            .SetLegacyState(address, Tree.Of("[\"9\" \"2\"]"));
        // World 11 stays shut: having finished the ninth world opens the one right behind it and
        // no more.
        Assert.StartsWith("InvalidWorldException", _game.RefusalOf(Fight(501, world: 11)));
        _game.Do(Fight(451, world: 10));
        // The list began as 9, 2 and is written back in numerical order with 10 added. Sorting it
        // as text would put "10" first.
        Assert.Equal(Tree.Of("[\"2\" \"9\" \"10\"]"), _game.World.GetLegacyState(address));
    }

    [Fact]
    public void Stars_buy_buffs_for_the_next_play()
    {
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(_game.Avatar);
        // Crystals are handed out beforehand so that the refusals below come from the missing
        // state or stars and not from an empty purse.
        _game.Give(Currencies.Crystal * 10000);
        Assert.StartsWith("FailedLoadStateException: Can't find CrystalRandomSkillState.", _game.RefusalOf(Draw()));

        // Naked and alone, the character loses the fourth stage over and over.
        var maxStar = Game.Tables.Get<CrystalStageBuffGachaSheet>()[4].MaxStar;
        _game.Do(Fight(4));
        // How many waves the character wins depends on chance, so the refusal is checked only if
        // the stars fall short.
        if (State().StarCount < maxStar)
        {
            Assert.Equal(
                $"NotEnoughStarException: Not enough gathered stars. Need : {maxStar}, own : {State().StarCount}", _game.RefusalOf(Draw()));
        }

        // Fills the stars by hand instead of fighting until there are enough. The state must be
        // for the stage already stored, as the next fight is on that stage.
        var full = new CrystalRandomSkillState(address, State().StageId);
        full.Update(maxStar, Game.Tables.Get<CrystalStageBuffGachaSheet>());
        _game.World = _game.World.SetLegacyState(address, full.Serialize());
        var draws = _game.DrawsOf(Draw());
        Assert.Equal(["new source", "1..100001", "1..100001"], draws);
        // The draw leaves the stars in place; they are still at the maximum while the five skills
        // wait for the next play.
        Assert.Equal((5, maxStar), (State().SkillIds.Distinct().Count(), State().StarCount));
        Assert.False(HackAndSlashRandomBuff.IsPitySystemNeeded(State().SkillIds, 5, Game.Tables.Get<CrystalRandomBuffSheet>()));

        _game.Do(Fight(State().StageId));
        Assert.Empty(State().SkillIds);

        // Reads the state anew at each call, so it follows the latest world. It must not be called
        // before the first fight, when nothing is stored at the address.
        CrystalRandomSkillState State() => new(address, (List)_game.World.GetLegacyState(address)!);

        HackAndSlashRandomBuff Draw() => new() { AvatarAddress = _game.Avatar };
    }

    /// <summary>One star for each wave that was won, in all plays together; three are enough for a draw.</summary>
    [Fact]
    public void A_lost_stage_stays_closed_and_gives_stars()
    {
        // One monster kind fills the waves below, so the level and number alone decide. Stage 3
        // and the first two waves of stage 4 are easy; the third wave of stage 4, four monsters of
        // level 9000, cannot be won at level 100.
        var monster = Game.Tables.Get<StageWaveSheet>()[1].TotalMonsterIds[0];
        _game.World = _game.World
            .SetLegacyState(
                Addresses.GetSheetAddress<StageWaveSheet>(),
                (Text)$"stage,wave,id,level,count\n3,1,{monster},1,1,,,,,,,,,,0\n4,1,{monster},1,1,,,,,,,,,,0\n4,2,{monster},1,1,,,,,,,,,,0\n4,3,{monster},9000,4,,,,,,,,,,0")
            .SetLegacyState(
                Addresses.GetSheetAddress<GlobalCounterSheet>(),
                (Text)"id,type,from,to,level\n8,STAGE_FIRST_CLEAR,4,4,0\n9,STAGE_PLAY,3,4,1")
            .SetLegacyState(Addresses.GetSheetAddress<WorldOpenConditionSheet>(), (Text)"open,group,counter,threshold\n1,1,8,10\n1,1,9,10")
            .SetLegacyState(
                Addresses.GetSheetAddress<WorldOpenSheet>(), (Text)"id,world,end,before,min,fallback,delay\n1,11,550,,200,1000,50");
        _game.AtLevel(100).Do(Fight(3, plays: 2)).Do(Fight(4, plays: 2));

        Assert.False(_game.State.WorldInformation.IsStageCleared(4));
        Assert.Equal((0, 2), (_game.World.GetCounter(8), _game.World.GetCounter(9))); // the plays that were won
        Assert.Equal((2, false), (_game.State.StageMap[3], _game.State.StageMap.ContainsKey(4)));
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(_game.Avatar);
        // Two waves won in each of two plays of stage 4 would make four; the count stops at three.
        Assert.Equal(3, new CrystalRandomSkillState(address, (List)_game.World.GetLegacyState(address)!).StarCount);

        // Leaves stage 4 with a single easy wave. Of the three wins that follow, the first one
        // clears the stage, and the counter of first clears must not move for the other two.
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<StageWaveSheet>(), (Text)$"stage,wave,id,level,count\n4,1,{monster},1,1,,,,,,,,,,0");
        _game.Do(Fight(4)).Do(Fight(4)).Do(Fight(4));
        Assert.Equal(1, _game.World.GetCounter(8));
    }

    /// <summary>Moves of old blocks, which lack the mark, must give what they gave.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Quests_count_on_after_a_sweep(bool addsUp)
    {
        // Asks for a strength of 1, so the sweep is not refused for weakness.
        _game.World = _game.World.SetLegacyState(Addresses.GetSheetAddress<SweepRequiredCPSheet>(), (Text)"StageId,RequiredCP\n1,1");
        _game.Do(Fight(1, plays: 4));
        var before = Counts();
        _game.Do(new HackAndSlashSweep
        {
            AvatarAddress = _game.Avatar, WorldId = 1, StageId = 1, ApStoneCount = 2, AddsUp = addsUp,
        });
        var after = Counts();
        // Guards the next check: if no quest had progressed before the sweep, a count that starts
        // over could not be told from one that goes on.
        Assert.Contains(before.Values, count => count > 0);
        Assert.Equal(addsUp, before.All(count => after[count.Key] >= count.Value) && after.Values.Sum() > before.Values.Sum());

        Assert.Equal(!addsUp, _game.State.QuestList.Any(quest => quest is { Complete: true, IsPaidInAction: false }));

        Dictionary<int, float> Counts() => _game.State.QuestList
            .Where(quest => quest is CollectQuest or MonsterQuest or GeneralQuest { Event: QuestEventType.Level })
            .ToDictionary(quest => quest.Id, quest => quest.Progress);
    }

    [Fact]
    public void A_sweep_asks_for_strength_and_takes_all_points_offered()
    {
        // With a price of 5 the sweep offers 14 points, enough for two plays with 4 left over.
        var sweep = new HackAndSlashSweep
        {
            AvatarAddress = _game.Avatar, WorldId = 1, StageId = 3, ApStoneCount = 2, ActionPoint = (3 * Price) - 1,
        };
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<SweepRequiredCPSheet>(), (Text)"StageId,RequiredCP\n3,1000000\n4,1");
        Assert.StartsWith("NotEnoughCombatPointException: [us]Aborted due to lack of player cp", _game.RefusalOf(sweep));
        sweep.StageId = 5;
        Assert.StartsWith("InvalidStageException: [us]Aborted as the stage isn't playable;StageClearedId: 3", _game.RefusalOf(sweep));

        sweep.StageId = 4;
        var stones = _game.Count(ApStone);
        var stage = Game.Tables.Get<StageSheet>()[4];
        var drops = _game.Bag.Items.Sum(entry => entry.Count);
        var draws = _game.DrawsOf(sweep);
        // The whole offer is gone, including the part too small for another play.
        Assert.Equal((120L - sweep.ActionPoint, stones - 2), (_game.World.GetActionPoint(_game.Avatar), _game.Count(ApStone)));
        Assert.Equal($"{stage.DropItemMin}..{stage.DropItemMax + 1}", draws[1]);
        // Two stones and the points make 2 * 24 + 2 = 50 plays at a price of 5, each dropping at
        // least the minimum. The 2 taken off are the stones, which lay in the same bag.
        Assert.True(_game.Bag.Items.Sum(entry => entry.Count) >= drops - 2 + (((2 * PlaysOfStone) + 2) * stage.DropItemMin));
        Assert.False(_game.State.WorldInformation.IsStageCleared(4));
        sweep.ApStoneCount = 101;
        Assert.StartsWith("UsageLimitExceedException", _game.RefusalOf(sweep));
        sweep.ApStoneCount = 0;
        // The same sweep object is changed from case to case. Without stones and one point short
        // of the price, it comes to no play at all.
        sweep.ActionPoint = Price - 1;
        Assert.StartsWith("PlayCountIsZeroException", _game.RefusalOf(sweep));
    }

    /// <summary>
    /// Sets no equipment, so the character fights with nothing on unless a test adds it.
    /// </summary>
    private HackAndSlash Fight(int stageId, int world = 1, int plays = 1, int stones = 0) => new()
    {
        AvatarAddress = _game.Avatar, WorldId = world, StageId = stageId, TotalPlayCount = plays, ApStoneCount = stones,
    };
}
