namespace Velmora.Journeys;

using Velmora.Engine;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

public class SavingsTests
{
    [Fact]
    public Task A_player_lays_money_by_and_adds_to_it() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 1);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        player.Press<StakingPopup>(popup => popup.understoodButton);
        Save(player, savings.stakingStartButton, 60);
        Assert.Equal(States.Instance.StakingLevel, 1 + savings.levels.ToList().FindIndex(level => level.IsOwn));
        Assert.Contains(savings.interestBenefitsViews, cell => cell.SceneObject.ActiveSelf);
        Assert.False(savings.archiveButton.Interactable);

        Save(player, savings.qmzEditButton, 600);
        player.Until(() => !savings.sharePowerText.Text.Contains("0.0000", StringComparison.Ordinal));
        player.Press<StakingPopup>(popup => popup.closeButton);

        player.Wait(net.ProduceAsync(40)); // they earn something meanwhile
        player.Until(() => !savings.IsActive());
        savings.Show();
        player.Press<StakingPopup>(popup => popup.qmzArchiveButton);
        player.Until(() => savings.rewardQmzText.Text == "+0" && !savings.qmzArchiveButton.Interactable);
    },
    isAtRealPace: true);

    /// <summary>On this network savings ripen as soon as the scouts come home.</summary>
    [Fact]
    public Task What_has_ripened_meanwhile_is_taken() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            ContestTests.BecomeKnown(net, player, clearedStage: 17);
            var hero = States.Instance.CurrentAvatarState!.address;
            player.Press<LobbyMenu>(lobby => lobby.btnStaking.button);
            player.Press<StakingPopup>(savings => savings.understoodButton);
            Save(player, Widget.Find<StakingPopup>().stakingStartButton, 600);
            player.Press<StakingPopup>(savings => savings.closeButton);
            player.Wait(net.ProduceAsync(400));

            player.Until(() => PatrolReward.CanClaim);
            player.Press<LobbyMenu>(lobby => lobby.btnEventReward.button);
            player.Press<EventRewardPopup>(gifts => gifts.tabToggles[1]);
            player.Press<EventRewardPopup>(gifts => gifts.receiveButton);
            player.Until(() => net.Chain.GetNextWorldState()!.TryGetPatrolRewardClaimedBlockIndex(hero, out var block)
                && block > 0
                && !PatrolReward.CanClaim);
            player.Press<EventRewardPopup>(gifts => gifts.closeButton);
            player.Until(() => !Widget.Find<EventRewardPopup>().IsActive());

            player.Press<LobbyMenu>(lobby => lobby.btnStaking.button);
            player.Press<StakingPopup>(savings => savings.archiveButton);
            player.Until<RewardScreen>();
            player.Until(() => States.Instance.StakeStateV2!.Value.ReceivedBlockIndex > 0);
            Assert.False(Widget.Find<StakingPopup>().archiveButton.Interactable);
        },
        (net, _) => ContestTests.Change(net, nameof(StakePolicySheet), "RewardInterval,6300", "RewardInterval,400"));

    private static void Save(TestPlayer player, Button begin, int amount)
    {
        var savings = Widget.Find<StakingPopup>();
        player.Press<StakingPopup>(_ => begin);
        savings.stakingQmzInputField.Text = string.Empty;
        player.Type<StakingPopup>(popup => popup.stakingQmzInputField, $"{amount}");
        player.Press<StakingPopup>(popup => popup.editSaveButton);
        player.Press<IconAndButtonSystem>(
            question => question.uiBySystemType[(int)IconAndButtonSystem.SystemType.Information].confirmButton);
        player.Until(() => savings.stakedQmzValueText.Text == $"{amount}" && !savings.qmzLoadingIndicator.ActiveSelf);
    }
}
