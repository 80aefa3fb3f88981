namespace Velmora.Journeys;

using Velmora.Engine;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

public class SavingsTests
{
    /// <summary>What he takes out again is on its way, and the window names the sum.</summary>
    [Fact]
    public Task A_player_lays_money_by_and_adds_to_it() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 1);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        player.Press<StakingPopup>(popup => popup.UnderstoodButton);
        Save(player, savings.StakingStartButton, 60);
        Assert.Equal(States.Instance.StakingLevel, 1 + savings.LevelViews.ToList().FindIndex(level => level.IsOwn));
        Assert.Contains(savings.InterestBenefitsViews, cell => cell.SceneObject.ActiveSelf);
        Assert.False(savings.ArchiveButton.Interactable);

        Save(player, savings.QmzEditButton, 600);
        player.Until(() => !savings.SharePowerText.Text.Contains("0.0000", StringComparison.Ordinal));
        player.Press<StakingPopup>(popup => popup.Cross);

        player.Wait(net.ProduceAsync(40)); // they earn something meanwhile
        player.Until(() => !savings.IsActive());
        savings.Show();
        player.Press<StakingPopup>(popup => popup.QmzArchiveButton);
        player.Until(() => savings.RewardQmzText.Text == "Earned: 0" && !savings.QmzArchiveButton.Interactable);

        Save(player, savings.QmzEditButton, 550, IconAndButtonSystem.SystemType.Error);
        player.Until(() => savings.UnbondBlockText.Text.StartsWith("50 back in ", StringComparison.Ordinal));
    },
    isAtRealPace: true);

    /// <summary>On this network savings ripen as soon as the scouts come home.</summary>
    [Fact]
    public Task What_has_ripened_meanwhile_is_taken() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            ContestTests.BecomeKnown(net, player, clearedStage: 17);
            var hero = States.Instance.CurrentAvatarState!.Address;
            player.Press<LobbyMenu>(lobby => lobby.BtnStaking.Button);
            player.Press<StakingPopup>(savings => savings.UnderstoodButton);
            Save(player, Widget.Find<StakingPopup>().StakingStartButton, 600);
            player.Press<StakingPopup>(savings => savings.Cross);
            player.Wait(net.ProduceAsync(400));

            player.Until(() => PatrolReward.CanClaim);
            player.Press<LobbyMenu>(lobby => lobby.BtnEventReward.Button);
            player.Press<EventRewardPopup>(gifts => gifts.TabToggles[1]);
            player.Press<EventRewardPopup>(gifts => gifts.ReceiveButton);
            player.Until(() => net.Chain.GetNextWorldState()!.TryGetPatrolRewardClaimedBlockIndex(hero, out var block)
                && block > 0
                && !PatrolReward.CanClaim);
            player.Press<EventRewardPopup>(gifts => gifts.Cross);
            player.Until(() => !Widget.Find<EventRewardPopup>().IsActive());

            player.Press<LobbyMenu>(lobby => lobby.BtnStaking.Button);
            player.Press<StakingPopup>(savings => savings.ArchiveButton);
            player.Until<RewardScreen>();
            player.Until(() => States.Instance.StakeStateV2!.Value.ReceivedBlockIndex > 0);
            Assert.False(Widget.Find<StakingPopup>().ArchiveButton.Interactable);
        },
        (net, _) => ContestTests.Change(net, nameof(StakePolicySheet), "RewardInterval,6300", "RewardInterval,400"));

    private static void Save(
        TestPlayer player, Button begin, int amount, IconAndButtonSystem.SystemType question = IconAndButtonSystem.SystemType.Information)
    {
        var savings = Widget.Find<StakingPopup>();
        player.Press<StakingPopup>(_ => begin);
        savings.StakingQmzInputField.Text = string.Empty;
        player.Type<StakingPopup>(popup => popup.StakingQmzInputField, $"{amount}");
        player.Press<StakingPopup>(popup => popup.EditSaveButton);
        player.Press<IconAndButtonSystem>(window => window.UiBySystemType[(int)question].ConfirmButton);
        player.Until(() => savings.StakedQmzValueText.Text == $"{amount}"
            && !savings.SavingMark.ActiveSelf
            && !savings.QmzLoadingIndicator.ActiveSelf);
    }
}
