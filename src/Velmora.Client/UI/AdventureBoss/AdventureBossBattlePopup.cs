namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;

/// <summary>Two ways up: fight for new floors, or run through those that are won.</summary>
public sealed partial class AdventureBossBattlePopup : PopupWidget
{
    public required TowerWay Challenge { get; init; }

    public required TowerWay BreakThrough { get; init; }

    /// <summary>What a floor gives to whoever wins it for the first time.</summary>
    public required RewardRow FirstClearItems { get; init; }

    public required SceneObject ChallengeLockObj { get; init; }

    public required Label ChallengeLockText { get; init; }

    public required SceneObject ChallengeContents { get; init; }

    /// <summary>Leads to the next floors that can be opened.</summary>
    public required PushButton GotoUnlock { get; init; }

    public required SceneObject BreakThroughContent { get; init; }

    /// <summary>Stands in its place before a floor is won.</summary>
    public required SceneObject BreakThroughNoContent { get; init; }

    private static Explorer Explorer => AdventureBoss.Explorer;

    public override void Show(bool ignoreShowAnimation = false)
    {
        if (Game.Instance.AdventureBossData is not { Season.Value: not null, Boss: { } boss })
        {
            Refuse("NOTIFICATION_ADVENTURE_BOSS_INVALID");
            return;
        }

        var won = Explorer.Floor;
        var open = Explorer.MaxFloor;
        var next = BossRewards.Floors(won + 1, open);
        var again = BossRewards.Floors(1, won);
        ChallengeLockObj.SetActive(next.Count == 0);
        ChallengeContents.SetActive(next.Count > 0);
        var hasMore = Game.Instance.AdventureBossData.GetCurrentUnlockFloorCost(open + 1) is not null;
        ChallengeLockText.Text = L10nManager.Localize(hasMore ? "UI_ADVENTURE_BOSS_ALL_CLEARED" : "UI_ADVENTURE_BOSS_ROOF");
        GotoUnlock.SceneObject.SetActive(hasMore);
        BreakThroughContent.SetActive(again.Count > 0);
        BreakThroughNoContent.SetActive(again.Count == 0);
        next = [.. next.Take(AdventureBossPreparation.InReach(next.Count, boss.ExploreAp))];
        Challenge.Show(next, boss.ExploreAp);
        BreakThrough.Show(again, boss.SweepAp);
        FirstClearItems.Show(next.SelectMany(BossRewards.FirstRewards));
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Challenge.Button.Button.SetAction(
            () => Go(
                Explorer.MaxFloor - Explorer.Floor, "UI_ADVENTURE_BOSS_CHALLENGE",
                AdventureBossPreparation.AdventureBossPreparationType.Challenge));
        BreakThrough.Button.Button.SetAction(
            () => Go(
                Explorer.Floor, "UI_ADVENTURE_BOSS_BREAKTHROUGH",
                AdventureBossPreparation.AdventureBossPreparationType.BreakThrough));
        GotoUnlock.SetAction(() =>
        {
            Close();
            Find<AdventureBoss>().UnlockFloors();
        });
    }

    private void Go(int floors, string name, AdventureBossPreparation.AdventureBossPreparationType type)
    {
        Find<AdventureBossPreparation>().Show(L10nManager.Localize(name), floors, type);
        Close();
    }
}
