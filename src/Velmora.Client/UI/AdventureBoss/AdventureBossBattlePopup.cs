namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Mail;

/// <summary>Two ways up: fight for new floors, or run through those that are won.</summary>
public sealed partial class AdventureBossBattlePopup : PopupWidget
{
    public required TowerWay challenge { get; init; }

    public required TowerWay breakThrough { get; init; }

    /// <summary>What a floor gives to whoever wins it for the first time.</summary>
    public required RewardRow firstClearItems { get; init; }

    public required SceneObject challengeLockObj { get; init; }

    public required Label challengeLockText { get; init; }

    public required SceneObject challengeContents { get; init; }

    /// <summary>Leads to the next floors that can be opened.</summary>
    public required PushButton gotoUnlock { get; init; }

    public required SceneObject breakThroughContent { get; init; }

    public required Button closeButton { get; init; }

    private static Explorer Explorer => AdventureBoss.Explorer;

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (Game.instance.AdventureBossData is not { Season.Value: not null, Boss: { } boss })
        {
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("NOTIFICATION_ADVENTURE_BOSS_INVALID"), NotificationCell.NotificationType.Alert);
            return;
        }

        var (won, open) = (Explorer.Floor, Explorer.MaxFloor);
        var (next, again) = (BossRewards.Floors(won + 1, open), BossRewards.Floors(1, won));
        challengeLockObj.SetActive(next.Count == 0);
        challengeContents.SetActive(next.Count > 0);
        var hasMore = Game.instance.AdventureBossData.GetCurrentUnlockFloorCost(open + 1) is not null;
        challengeLockText.Text = L10nManager.Localize(hasMore ? "UI_ADVENTURE_BOSS_ALL_CLEARED" : "UI_ADVENTURE_BOSS_ROOF");
        gotoUnlock.SceneObject.SetActive(hasMore);
        breakThroughContent.SetActive(again.Count > 0);
        challenge.Show(next, boss.ExploreAp);
        breakThrough.Show(again, boss.SweepAp);
        firstClearItems.Show(next.SelectMany(BossRewards.FirstRewards));
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        challenge.Button.SetAction(
            () => Go(challenge, "UI_ADVENTURE_BOSS_CHALLENGE", AdventureBossPreparation.AdventureBossPreparationType.Challenge));
        breakThrough.Button.SetAction(
            () => Go(breakThrough, "UI_ADVENTURE_BOSS_BREAKTHROUGH", AdventureBossPreparation.AdventureBossPreparationType.BreakThrough));
        gotoUnlock.SetAction(() =>
        {
            Close();
            Find<AdventureBoss>().UnlockFloors();
        });
    }

    private void Go(TowerWay way, string name, AdventureBossPreparation.AdventureBossPreparationType type)
    {
        Find<AdventureBossPreparation>().Show(L10nManager.Localize(name), way.Cost, type);
        Close();
    }
}
