/*
 * Covers the two towers and the season of the adventure boss, comparing windows, client state and
 * chain after each step. The infinite tower and the boss hunt start from heroes made by
 * ContestTests.BecomeKnown and put on their gear through ContestTests.PutOnAll. The hunt is one
 * long chain of dependent steps: bounty, climb, unlocking, second climb, end of season, payout.
 * The last test uses no hero and just produces blocks until the residents have called the boss.
 */
namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Game;
using Velmora.Module;
using Velmora.Network;
using Velmora.State;
using Velmora.UI;

public class ClimbTests
{
    /// <summary>
    /// Item granted for the hunt, 60 of them, together with the golden dust that opens the locked
    /// floor.
    /// </summary>
    private const int Potion = 500000;

    /// <summary>
    /// Read anew at each use, so it needs a current avatar, which BecomeKnown provides.
    /// </summary>
    private static Address Hero => States.Instance.CurrentAvatarState!.Address;

    /// <summary>A hero wins the first floor of the tower, is paid for it, and stands before the second one.</summary>
    [Fact]
    public Task A_hero_climbs_the_tower() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 50);
        player.Press<LobbyMenu>(lobby => lobby.BtnQuest.Button);
        player.Press<WorldMap>(map => map.WorldMapInfiniteTowerButton.WorldButton.Button);
        var tower = player.Until<InfiniteTower>();
        Assert.Equal("Floor 1", tower.ChallengeInfoTitle.Text);
        // Tickets and crystals are noted before the fight, as the checks at the end measure the
        // cost and the pay against them.
        var tickets = RxProps.InfiniteTowerTicketProgress.Value.CurrentTickets;
        var crystals = States.Instance.CrystalBalance;
        player.Press<InfiniteTower>(floors => floors.EnterButton);
        ContestTests.PutOnAll(player, player.Until<InfiniteTowerPreparation>().Information);
        player.Press<InfiniteTowerPreparation>(hero => hero.StartButton);
        player.Host.Until(() => Widget.Find<InfiniteTowerResultPopup>().IsActive(), limit: 600, realTime: true);
        Assert.True(Widget.Find<InfiniteTowerResultPopup>().VictoryImageContainer.SceneObject.ActiveSelf);
        player.Press<InfiniteTowerResultPopup>(result => result.BackButton);
        player.Until<InfiniteTower>();

        // One snapshot of the world serves the checks that follow, so they all speak of the same
        // state.
        var world = net.Chain.GetNextWorldState()!;
        var info = world.GetInfiniteTowerInfo(Hero, RxProps.InfiniteTowerScheduleRow.Value!.InfiniteTowerId);
        Assert.Equal((true, tickets - 1), (info.IsCleared(1), info.RemainingTickets));
        Assert.Equal(("Floor 2", tickets - 1), (tower.ChallengeInfoTitle.Text, RxProps.InfiniteTowerTicketProgress.Value.CurrentTickets));
        // The client's balance must equal the chain's, and the next check demands that it has
        // grown; the amount itself is left open.
        Assert.Equal(world.GetBalance(player.Game.Agent.Address, crystals.Currency), States.Instance.CrystalBalance);
        Assert.True(States.Instance.CrystalBalance > crystals);
    });

    /// <summary>A whole season of the boss, from the bounty that calls him to the share that is paid out.</summary>
    [Fact]
    public Task A_hero_hunts_the_adventure_boss() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 50, isGrown: true, new Stake(60));
        // Sent by the operator and not by the hero. The blocks produced next bring the grant onto
        // the chain before the hunt begins.
        net.Node.Send(Role.Operator, new GrantItems(
            [(Hero, [Currencies.GetItemCurrency(Potion, false) * 60, Currencies.GetItemCurrency(UnlockFloor.GoldenDustId, false) * 5])]));
        player.Wait(net.ProduceAsync(2));

        player.Press<LobbyMenu>(lobby => lobby.BtnQuest.Button);
        player.Press<WorldMap>(map => map.WorldMapAdventureBossButton.WorldButton.Button);
        player.Type<AdventureBossEnterBountyPopup>(poster => poster.BountyInputArea, "100");
        player.Press<AdventureBossEnterBountyPopup>(poster => poster.ConfirmButton);
        player.Press<PaymentPopup>(question => question.ButtonYes);
        player.Press<AdventureBossOpenInfoPopup>(news => news.GoToAdventureBossButton);
        player.Until<AdventureBossStartNotificationPopup>();
        player.Until(() => !Widget.Find<AdventureBossStartNotificationPopup>().IsActive()); // it goes by itself
        var tower = player.Until<AdventureBoss>();
        Assert.Equal("100", tower.TotalBounty.Text);

        // The first climb wins floors 1 to 5 and stops at the locked floor, so both the chain and
        // the window must say 5.
        Climb(popup => popup.Challenge.Button);
        Assert.Equal(5, Explorer().Floor);
        Assert.Equal("Floor 5", tower.ClearFloor.Text);
        // The index counts from zero, so 5 is the sixth entry, the first one past the cleared
        // floors.
        player.Press<AdventureBoss>(floors => floors.Floors[5].UnlockButton);
        player.Press<AdventureBoss_UnlockLockedFloorPopup>(door => door.GoldenDustUnlockButton);
        player.Until(() => tower.Floors[5].FloorOpen.ActiveSelf);
        // The dust has raised the limit from 5 to 10, while the floor he has reached stays where
        // it was.
        Assert.Equal(10, Explorer().MaxFloor);

        // Breaking through repeats floors he has won: he remains on floor 5, and the potions used
        // over both climbs come to 10.
        Climb(popup => popup.BreakThrough.Button);
        Assert.Equal((5, 10), (Explorer().Floor, Explorer().UsedApPotion));

        // Goes one block past the end of the season. With the tip at 120 and the end at 200, that
        // makes 81 blocks and a tip of 201.
        player.Wait(net.ProduceAsync((int)(Game.Instance.AdventureBossData.SeasonInfo.Value.EndBlockIndex + 1 - net.Chain.Tip.Index)));
        // Noted after the season has ended but before anything is claimed, so that the difference
        // below is the payout alone and the bounty does not disturb it.
        var gold = States.Instance.GoldBalanceState!.Gold;
        player.Press<AdventureBossRewardPopup>(share => share.ReceiveAllButton);
        // The screen appears before it can be dismissed; the key is pressed once it asks to
        // continue.
        player.Until(() => player.Until<MailRewardScreen>().PressToContinue.ActiveSelf);
        player.Host.Key(Engine.Key.Return);
        player.Press<AdventureBossQmzRandomRewardPopup>(raffle => raffle.OKButton);
        Assert.True(Explorer().Claimed);
        // He must gain exactly 35, first in the client's balance and then, by the next check, on
        // the chain as well.
        Assert.Equal(gold + (gold.Currency * 35), States.Instance.GoldBalanceState!.Gold);
        Assert.Equal(
            net.Chain.GetNextWorldState()!.GetBalance(player.Game.Agent.Address, gold.Currency), States.Instance.GoldBalanceState!.Gold);

        // Asks the chain again at each call for his record in season 1, so no stale value is
        // compared.
        Velmora.Model.AdventureBoss.Explorer Explorer() => net.Chain.GetNextWorldState()!.GetExplorer(1, Hero);

        // Runs one climb from the tower and back to it. The caller picks the button, as a
        // challenge and a breakthrough differ in nothing else here.
        void Climb(Func<AdventureBossBattlePopup, Engine.Component> way)
        {
            player.Press<AdventureBoss>(floors => floors.EnterButton);
            player.Press(way);
            ContestTests.PutOnAll(player, player.Until<AdventureBossPreparation>().Information);
            player.Press<AdventureBossPreparation>(hero => hero.StartButton);
            player.Host.Until(() => Widget.Find<AdventureBossResultPopup>().IsActive(), limit: 900, realTime: true);
            // The window shows what this climb has added, with thousands separators. A score of
            // 1200 before and "3,450" shown must make 4650 on the chain.
            Assert.Equal(Explorer().Score, Widget.Find<AdventureBossResultPopup>().Climb!.Before.Score + int.Parse(
                Widget.Find<AdventureBossResultPopup>().ScoreText.Text, System.Globalization.NumberStyles.AllowThousands,
                System.Globalization.CultureInfo.InvariantCulture));
            player.Press<AdventureBossResultPopup>(result => result.TowerButton);
            player.Until<AdventureBoss>();
        }
    });

    /// <summary>Nobody has to wait for ever until a season begins.</summary>
    [Fact]
    public Task Others_call_the_boss_when_no_player_does() => TestPlayer.Play(
        (net, player) =>
        {
            player.Wait(net.ProduceAsync(100));
            // Goes block by block for at most 60 blocks and stops as soon as a season exists;
            // season 0 means that there has been none yet.
            for (var i = 0; i < 60 && Latest().Season == 0; i++)
            {
                player.Wait(net.ProduceAsync(1));
                player.Host.Advance(0.1, real: true); // the house looks around after each block
            }

            // It must be the first season, and it must still be running.
            Assert.Equal((1, true), (Latest().Season, net.Chain.Tip.Index < Latest().EndBlockIndex));

            Velmora.Model.AdventureBoss.SeasonInfo Latest() => net.Chain.GetNextWorldState()!.GetLatestAdventureBossSeason();
        },
        residents: 2);
}
