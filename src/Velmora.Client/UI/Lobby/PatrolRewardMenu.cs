namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The sign that leads to the patrol: dark while it is out, bright when it has brought a reward.</summary>
public sealed class PatrolRewardMenu : MainMenu
{
    /// <summary>Where the reward begins its flight to the bag.</summary>
    public required Image RewardIcon { get; init; }

    public required Image Effect03 { get; init; }

    public required IReadOnlyList<SceneObject> DimmedObjects { get; init; }

    public required SceneObject PatrollingObject { get; init; }

    public required SceneObject ClaimingObject { get; init; }

    public required Label DimmedText { get; init; }

    public required Sprite AnimationSprite { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable()];

    public void ClaimRewardAnimation() => ItemMoveAnimation.Show(
        AnimationSprite,
        RewardIcon.Transform.Position,
        Widget.Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.AvatarInfo)?.Position ?? default,
        scale: 1.5f,
        endPoint: ItemMoveAnimation.EndPoint.Inventory);

    protected override void ShowState()
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            QmDebug.LogWarning("[PatrolRewardMenu] AvatarState is null.");
            return;
        }

        var isClaiming = PatrolReward.Claiming.Value;
        var isBack = PatrolReward.CanClaim;
        foreach (var part in DimmedObjects)
        {
            part.SetActive(IsUnlocked && !isBack);
        }

        PatrollingObject.SetActive(IsUnlocked && !isBack && !isClaiming);
        ClaimingObject.SetActive(isClaiming);
        Effect03.Enabled = IsUnlocked && isBack;
        Notification.Show(IsUnlocked && isBack);
        DimmedText.SceneObject.SetActive(IsUnlocked && !isBack);
        DimmedText.Text = L10nManager.Localize(isClaiming ? "UI_CLAIMING_REWARD" : "UI_PATROLLING");
    }
}
