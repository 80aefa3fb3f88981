namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A page of things that were received.</summary>
public sealed class MailRewards : Component
{
    public required CanvasGroup CanvasGroup { get; init; }

    public required IReadOnlyList<MailRewardItemView> Items { get; init; }

    public void Set(IReadOnlyList<MailReward> rewards)
    {
        CanvasGroup.Alpha = 1;
        Items.Show(rewards, (item, reward) => item.Set(reward));
    }

    public void FadeOut(float duration, float delay) => CanvasGroup.Fade(0, duration).Delay(delay);

    /// <summary>The things light up one after another.</summary>
    public void ShowEffect()
    {
        foreach (var (item, i) in Items.Where(item => item.SceneObject.ActiveSelf).Select((item, i) => (item, i)))
        {
            item.ShowEffect(0.03f * i);
        }
    }
}
