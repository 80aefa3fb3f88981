namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Everything that has just been received, in light.</summary>
public partial class MailRewardScreen : ScreenWidget
{
    public const int MaxItemCount = 40;

    /// <summary>One more page of things.</summary>
    public required Func<MailRewards> rewardsObject { get; init; }

    public required RectTransform content { get; init; }

    public required SceneObject pressToContinue { get; init; }

    public float moveDelay { get; init; } = 0.6f;

    public float moveDuration { get; init; } = 0.5f;

    public float fadeDelay { get; init; } = 0.6f;

    public float fadeDuration { get; init; } = 0.4f;

    public required Label titleTextObj { get; init; }

    public void Show(IReadOnlyList<MailReward> mailRewards, string titleTextKey, bool ignoreShowAnimation = false) =>
        Show(ignoreShowAnimation);
}
