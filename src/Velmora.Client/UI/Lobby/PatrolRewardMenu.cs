namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>Dark while the hero's scouts are out, bright when they have brought something.</summary>
public sealed class PatrolRewardMenu : MainMenu
{
    /// <summary>Where the reward begins its flight to the bag.</summary>
    public required Image rewardIcon { get; init; }

    public required Image effect03 { get; init; }

    public required IReadOnlyList<SceneObject> dimmedObjects { get; init; }

    public required SceneObject patrollingObject { get; init; }

    public required SceneObject claimingObject { get; init; }

    public required Label dimmedText { get; init; }

    public required Sprite animationSprite { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable()];

    public void ClaimRewardAnimation() => ItemMoveAnimation.Show(
        animationSprite,
        rewardIcon.Transform.Position,
        Widget.Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.AvatarInfo)?.Position ?? default,
        scale: 1.5f,
        endPoint: ItemMoveAnimation.EndPoint.Inventory);

    protected override void ShowState()
    {
        var (isClaiming, isBack) = (PatrolReward.Claiming.Value, PatrolReward.CanClaim);
        foreach (var part in dimmedObjects)
        {
            part.SetActive(!isBack);
        }

        patrollingObject.SetActive(!isBack && !isClaiming);
        claimingObject.SetActive(isClaiming);
        effect03.Enabled = IsUnlocked && isBack;
        notification.Show(IsUnlocked && isBack);
        dimmedText.SceneObject.SetActive(IsUnlocked && !isBack);
        dimmedText.Text = L10nManager.Localize(isClaiming ? "UI_CLAIMING_REWARD" : "UI_PATROLLING");
    }
}
