/*
 * Plays arena rounds through their actions: joining, fighting, buying tickets, paying a
 * championship's entry, and a fight arranged by an outside service. Tests share _game and the
 * field _season, from which the action factories and Participant take the round. Both avatars have
 * to join before an arena fight is possible, and the height must lie inside the chosen round. The
 * outside fight needs no joining and is run with a hand-made context instead.
 */
namespace Velmora.Tests.Action;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.Arena;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Module;
using Velmora.TableData;

public class ArenaActionTests
{
    private const int Other = 102;

    private readonly Game _game = new Game(clearedStage: 3).AtLevel(200).Give(GameWorld.Gold * 1000);

    /// <summary>
    /// Not readonly, because some tests switch to another round. They must do so before calling
    /// Join, Fight or Participant, which read it at the time of the call, and must move the height
    /// along with it.
    /// </summary>
    private ArenaSheet.RoundData _season = Game.Tables.Get<ArenaSheet>()[1].Round[1];

    public ArenaActionTests()
    {
        _game.World = _game.World.WithAvatar(Other);
        _game.Height = _season.StartBlockIndex;
    }

    [Fact]
    public void Fights_move_the_scores_of_both()
    {
        // The refusal changes as the round fills up: with nobody joined there is no participant
        // list, and with only the player joined the enemy is missing from it.
        Assert.StartsWith("ArenaParticipantsNotFoundException", _game.RefusalOf(Fight()));
        _game.Do(Join());
        Assert.StartsWith("AlreadyJoinedArenaException", _game.RefusalOf(Join()));
        Assert.StartsWith("AddressNotFoundInArenaParticipantsException", _game.RefusalOf(Fight()));
        _game.World = _game.World.Run(JoinOther(), GameWorld.Player(Other), _game.Height);

        _game.Do(Fight());
        // Both start from the default score, so the expected changes are worked out from two equal
        // scores.
        var (win, _, defeat) = ArenaHelper.GetScores(ArenaScore.ArenaScoreDefault, ArenaScore.ArenaScoreDefault);
        Assert.Equal(ArenaScore.ArenaScoreDefault + win, Participant(_game.Avatar).Score);
        // A loss cannot push a score below the default, so the loser, who starts there, stays
        // there.
        Assert.Equal(
            Math.Max(ArenaScore.ArenaScoreDefault, ArenaScore.ArenaScoreDefault + defeat), Participant(GameWorld.Avatar(Other)).Score);
        Assert.Equal(1, _game.Count(_season.MedalId));
        // The height has not moved since the last fight, so the cooldown still holds.
        Assert.StartsWith("CoolDownBlockException", _game.RefusalOf(Fight()));
    }

    /// <summary>Beyond the free tickets there are eight in each interval, each dearer than the last one.</summary>
    [Fact]
    public void Tickets_are_used_then_bought()
    {
        _season = Game.Tables.Get<ArenaSheet>()[1].Round[0];
        _game.Height = 1;
        _game.Do(Join());
        _game.World = _game.World.Run(JoinOther(), GameWorld.Player(Other), _game.Height);
        // Uses up all free tickets in one action. The gold is still 1000 afterwards, so neither
        // joining this round nor these fights cost any.
        _game.Do(Fight(ArenaInformation.MaxTicketCount));
        Assert.Equal(GameWorld.Gold * 1000, _game.Balance(GameWorld.Gold));
        for (var i = 0; i < _season.MaxPurchaseCountWithInterval; i++)
        {
            var left = _game.Balance(GameWorld.Gold);
            // Ten blocks are enough to pass the cooldown, yet few enough that all purchases fall
            // into the same interval.
            _game.Height += 10;
            _game.Do(Fight());
            // Prices are in hundredths of gold, so the difference is multiplied by 100: 0.05 for
            // the first ticket, 0.07 for the second, up to 0.19 for the eighth.
            Assert.Equal(GameWorld.Gold * (5 + (2 * i)), (left - _game.Balance(GameWorld.Gold)) * 100);
        }

        _game.Height += 10;
        Assert.StartsWith("ExceedTicketPurchaseLimitDuringIntervalException", _game.RefusalOf(Fight()));
    }

    [Theory]
    [InlineData(1000, 1, 1000)]
    [InlineData(1150, 3, 1149)]
    public void A_better_score_brings_more(int score, int rewards, int beaten)
    {
        _game.Do(Join());
        _game.World = _game.World.Run(JoinOther(), GameWorld.Player(Other), _game.Height);
        // Joining sets the default score, so the wanted score is written over it afterwards, for
        // both avatars alike.
        foreach (var avatar in new[] { _game.Avatar, GameWorld.Avatar(Other) })
        {
            var state = new ArenaScore(avatar, 1, _season.Round, score);
            _game.World = _game.World.SetLegacyState(state.Address, state.Serialize());
        }

        // Each reward drawn shows up as one draw over this range. DrawsOf also carries the fight
        // out, since the next line reads the loser's new score.
        Assert.Equal(rewards, _game.DrawsOf(Fight()).Count(draw => draw == "1..100001"));
        // At 1150 the loser drops one point to 1149, while at 1000 the score is already at its
        // floor.
        Assert.Equal(beaten, Participant(GameWorld.Avatar(Other)).Score);
    }

    [Fact]
    public void A_championship_asks_for_medals_and_a_fee()
    {
        _season = Game.Tables.Get<ArenaSheet>()[1].Round.Single(round => round.ArenaType is ArenaType.Championship);
        // The replacement table makes the terms exact: 40 medals and a fee of 2. It also lists an
        // earlier season round that awards the medal handed out below.
        _game.World = _game.World.SetLegacyState(Addresses.GetSheetAddress<ArenaSheet>(), (Tagvex.Types.Text)(
            "ChampionshipId,Round,ArenaType,StartBlockIndex,EndBlockIndex,RequiredMedalCount,EntranceFee,TicketPrice,"
            + "AdditionalTicketPrice,MaxPurchaseCount,MaxPurchaseCountWithInterval,MedalId\n"
            + $"1,{_season.Round},Championship,{_season.StartBlockIndex},{_season.EndBlockIndex},40,2,10,4,80,16,0\n"
            + $"1,1,Season,1,2,0,0,10,4,80,16,{_season.MedalId}"));
        _game.Height = _season.StartBlockIndex;
        _game.Give(Currencies.Crystal * 100000).Give(_season.MedalId, 39);
        var crystals = _game.Balance(Currencies.Crystal);

        Assert.StartsWith("NotEnoughMedalException", _game.RefusalOf(Join()));
        _game.Give(_season.MedalId, 1).Do(Join());
        // The fee is multiplied by the square of the avatar's level: 2 * 200 * 200 = 80000, which
        // the 100000 crystals cover.
        Assert.Equal(Currencies.Crystal * (2 * 200 * 200), crystals - _game.Balance(Currencies.Crystal));
    }

    /// <summary>The service that paired the two looks the result up by the transaction.</summary>
    [Fact]
    public void A_fight_arranged_outside_is_found_by_its_transaction()
    {
        var fight = new Battle { MyAvatarAddress = _game.Avatar, EnemyAvatarAddress = GameWorld.Avatar(Other), Memo = "token" };
        var txId = new TxId(SHA256.HashData([1]));
        var points = _game.World.GetActionPoint(_game.Avatar);
        // Executed directly, because the test has to choose the transaction id in order to find
        // the result again. The outcome stays in the local world; _game.World is not advanced, so
        // the refusals below start from the state before the fight.
        var world = fight.Execute(new ActionContext(
            _game.Player, txId, default, _game.Height, BlockMetadata.CurrentProtocolVersion, null, _game.World, 1, false));
        Assert.Equal(points - Battle.CostAp, world.GetActionPoint(_game.Avatar));
        // Results are kept in an account of their own for each arena provider, under an address
        // made from the avatar and the transaction id.
        var result = new ArenaResult((Tagvex.Types.List)world
            .GetAccountState(Addresses.Battle.Derive(fight.ArenaProvider.ToString()))
            .GetState(ArenaResult.DeriveAddress(_game.Avatar, txId))!);
        Assert.Equal((true, 200), (result.IsVictory, result.Level));

        fight.EnemyAvatarAddress = _game.Avatar;
        Assert.Equal("InvalidAddressException: Battle initiated with identical addresses.", _game.RefusalOf(fight));
        fight.EnemyAvatarAddress = GameWorld.Avatar(7);
        Assert.StartsWith("FailedLoadStateException", _game.RefusalOf(fight));
    }

    /// <summary>
    /// Reads the current round's entry and works only for an avatar that has joined.
    /// </summary>
    private ArenaParticipant Participant(Libzarn.Crypto.Address avatar) =>
        new((Tagvex.Types.List)_game.World.GetArenaParticipantState(1, _season.Round, avatar)!);

    private JoinArena Join() => new() { AvatarAddress = _game.Avatar, ChampionshipId = 1, Round = _season.Round };

    private JoinArena JoinOther() => new() { AvatarAddress = GameWorld.Avatar(Other), ChampionshipId = 1, Round = _season.Round };

    private BattleArena Fight(int tickets = 1) => new()
    {
        MyAvatarAddress = _game.Avatar,
        EnemyAvatarAddress = GameWorld.Avatar(Other),
        ChampionshipId = 1,
        Round = _season.Round,
        Ticket = tickets,
    };
}
