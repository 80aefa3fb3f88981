namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>Shows received things all at once, without pages.</summary>
public sealed class RewardScreen : MailRewardScreen
{
    protected override Co PlayAnimation()
    {
        AudioController.Instance.PlaySfx(SfxCode.Rewards);
        yield return Wait.Until(() => AnimationState.Value == AnimationStateType.Shown, 2, "the rewards to come");
        yield return Wait.Run(LetGo());
    }
}
