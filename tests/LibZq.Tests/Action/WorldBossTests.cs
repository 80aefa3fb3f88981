/*
 * Tests fights against the world boss of one season and the rewards that follow from them. The
 * Fight helper moves the height on by 100 blocks and then raids, because a raid too soon after the
 * last one is refused. Raider and Boss decode fresh copies from the world, so a change to such a
 * copy counts only after Write has stored it; SetBoss does both steps. Tests use this to set up a
 * nearly dead boss or a chosen score instead of playing up to it.
 */
namespace Velmora.Tests.Action;

using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

using List = Tagvex.Types.List;

public class WorldBossTests
{
    private static readonly WorldBossListSheet.Row Season = Game.Tables.Get<WorldBossListSheet>()[1];

    /// <summary>
    /// Starts at the first block of the season, with enough gold for the tickets bought below.
    /// </summary>
    private readonly Game _game = new Game(clearedStage: 3) { Height = Season.StartedBlockIndex }.AtLevel(500).Give(GameWorld.Gold * 100);

    /// <summary>Whoever offers to pay still uses the free tickets first.</summary>
    [Fact]
    public void Free_tickets_go_before_bought_ones()
    {
        // Three fights use up the free tickets, leaving 2, 1 and 0, and the number of purchases
        // stays at zero although payment is offered.
        for (var left = 2; left >= 0; left--)
        {
            Fight(pay: true);
            Assert.Equal((left, 0), (Raider().RemainChallengeCount, Raider().PurchaseCount));
        }

        // The height has not moved since the last fight, so the interval is refused before the
        // missing ticket is noticed. Once 100 blocks have passed, the ticket is what stops the
        // raid.
        Assert.StartsWith("RequiredBlockIntervalException", _game.RefusalOf(Raid()));
        _game.Height += 100;
        Assert.StartsWith("ExceedPlayCountException", _game.RefusalOf(Raid()));
        Fight(pay: true);
        Fight(pay: true);
        // The price rises with each purchase: 5 gold for the first ticket and 7 for the second.
        Assert.Equal(
            (0, 2, GameWorld.Gold * (100 - 5 - 7)), (Raider().RemainChallengeCount, Raider().PurchaseCount, _game.Balance(GameWorld.Gold)));
        Assert.Equal(5, Raider().TotalChallengeCount);

        var raider = Raider();
        // Skips ahead to 19 purchases. The next fight makes the twentieth, and one more is
        // refused.
        raider.PurchaseCount = 19;
        Write(Addresses.GetRaiderAddress(_game.Avatar, Season.Id), raider.Serialize());
        Fight(pay: true);
        _game.Height += 100;
        Assert.StartsWith("ExceedTicketPurchaseLimitException", _game.RefusalOf(Raid(pay: true)));
    }

    [Fact]
    public void A_claimed_kill_does_not_keep_the_player_out()
    {
        Fight();
        SetBoss(boss => boss.CurrentHp = 1);
        Fight();
        Assert.Equal(2, Boss().Level);
        // Raises the boss past the level the raider last met, so there is a kill to claim. The
        // claim must leave the raider able to fight on at the new level.
        SetBoss(boss => boss.Level = 3);
        _game.Do(new ClaimWordBossKillReward { AvatarAddress = _game.Avatar });
        Assert.StartsWith("InvalidClaimException", _game.RefusalOf(new ClaimWordBossKillReward { AvatarAddress = _game.Avatar }));
        Fight();
        Assert.Equal((3, 3), (Raider().LatestBossLevel, Raider().TotalChallengeCount));
    }

    /// <summary>The last draw of a number of runes is for the kill; 2 to 4 runes are for those who had no rank before the fight.</summary>
    [Fact]
    public void A_kill_is_paid_by_the_score_before_it()
    {
        Fight();
        SetBoss(boss => boss.CurrentHp = 1);
        var raider = Raider();
        raider.HighScore = 0;
        Write(Addresses.GetRaiderAddress(_game.Avatar, Season.Id), raider.Serialize());

        // Moves the height by hand because the raid goes through DrawsOf, which returns the random
        // draws, and not through the Fight helper.
        _game.Height += 100;
        var draws = _game.DrawsOf(Raid());

        // Draws from 1..100001 pick by weight and are skipped, so the last one left is a number.
        // The upper bound is excluded: 2..5 gives 2, 3 or 4.
        Assert.Equal("2..5", draws.Last(draw => draw != "1..100001"));
    }

    [Fact]
    public void Ranks_and_shares_are_paid_once()
    {
        Fight();
        Assert.NotEqual(0, Runes());
        var row = Game.Tables.Get<WorldBossCharacterSheet>().Values.First(row => row.BossId == Season.BossId);
        var raider = Raider();
        // A score equal to the health of the first two waves is enough for rank 2, so the claim
        // pays ranks 1 and 2 together.
        raider.HighScore = (long)row.WaveStats.Take(2).Sum(wave => wave.HP);
        Write(Addresses.GetRaiderAddress(_game.Avatar, Season.Id), raider.Serialize());
        var crystals = _game.Balance(Currencies.Crystal);
        _game.Do(new ClaimRaidReward { AvatarAddress = _game.Avatar });
        Assert.Equal(
            crystals + (Currencies.Crystal * Game.Tables.Get<WorldBossRankRewardSheet>().Values
                .Where(reward => reward.BossId == Season.BossId && reward.Rank <= 2)
                .Sum(reward => reward.Crystal)),
            _game.Balance(Currencies.Crystal));
        Assert.StartsWith("NotEnoughRankException", _game.RefusalOf(new ClaimRaidReward { AvatarAddress = _game.Avatar }));

        var share = new ClaimWorldBossReward { AvatarAddress = _game.Avatar };
        // While the season still runs there is no finished one to pay for. One block past its end
        // the same action is accepted, once.
        Assert.StartsWith("InvalidOperationException: Sequence contains no matching element", _game.RefusalOf(share));
        _game.Height = Season.EndedBlockIndex + 1;
        // Read again because the rank reward has already changed the balance.
        crystals = _game.Balance(Currencies.Crystal);
        _game.Do(share);
        Assert.Equal(crystals + (Currencies.Crystal * 4000), _game.Balance(Currencies.Crystal));
        Assert.StartsWith("AlreadyClaimedException", _game.RefusalOf(share));
    }

    private long Runes() => Game.Tables.Get<RuneSheet>().Values
        .Sum(rune => (long)_game.Balance(RuneHelper.ToCurrency(rune), _game.Avatar).RawValue);

    private void Fight(bool pay = false)
    {
        _game.Height += 100;
        _game.Do(Raid(pay));
    }

    private Raid Raid(bool pay = false) => new() { AvatarAddress = _game.Avatar, PayQmz = pay };

    private RaiderState Raider() => new((List)_game.World.GetLegacyState(Addresses.GetRaiderAddress(_game.Avatar, Season.Id))!);

    private WorldBossState Boss() => new((List)_game.World.GetLegacyState(Addresses.GetWorldBossAddress(Season.Id))!);

    /// <summary>
    /// System.Action is written out in full because Action alone would mean the namespace here.
    /// </summary>
    private void SetBoss(System.Action<WorldBossState> change)
    {
        var boss = Boss();
        change(boss);
        Write(Addresses.GetWorldBossAddress(Season.Id), boss.Serialize());
    }

    private void Write(Address address, Tagvex.Types.IValue value) => _game.World = _game.World.SetLegacyState(address, value);
}
