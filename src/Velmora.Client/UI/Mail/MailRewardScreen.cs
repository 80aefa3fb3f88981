namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>Everything that has just been received, in light; what does not fit on one page follows on the next.</summary>
public partial class MailRewardScreen : ScreenWidget
{
    public const int MaxItemCount = 40;

    private readonly List<MailRewards> _pages = [];

    /// <summary>Makes one more page.</summary>
    public required Func<MailRewards> RewardsObject { get; init; }

    public required RectTransform Content { get; init; }

    public required SceneObject PressToContinue { get; init; }

    public float MoveDelay { get; init; } = 0.6f;

    public float MoveDuration { get; init; } = 0.5f;

    public float FadeDelay { get; init; } = 0.6f;

    public float FadeDuration { get; init; } = 0.4f;

    public required Label TitleTextObj { get; init; }

    public void Show(IReadOnlyList<MailReward> mailRewards, string titleTextKey, bool ignoreShowAnimation = false)
    {
        _pages.ForEach(page => page.SceneObject.Destroy());
        _pages.Clear();
        TitleTextObj.Text = L10nManager.Localize(titleTextKey);
        foreach (var rewards in Order(mailRewards).Chunk(MaxItemCount).DefaultIfEmpty([]))
        {
            _pages.Add(RewardsObject());
            _pages[^1].Set(rewards);
        }

        Show(ignoreShowAnimation);
        PressToContinue.SetActive(false);
        StopRoutines();
        StartRoutine(PlayAnimation());
    }

    /// <summary>
    /// Costumes first, then materials, equipment and food, last the currencies; what was paid for comes after what
    /// was not. Equal things are one.
    /// </summary>
    internal static IEnumerable<MailReward> Order(IEnumerable<MailReward> rewards) => rewards
        .GroupBy(reward => (
            reward.ItemBase?.Id, (reward.ItemBase as INonFungibleItem)?.NonFungibleId, // things that a letter promises have one id all
            reward.ItemBase is null ? reward.FavFungibleAssetValue.Currency : default, reward.IsPurchased))
        .Select(equal => equal.Aggregate((sum, more) => sum with
        {
            Count = sum.Count + more.Count,
            FavFungibleAssetValue = sum.ItemBase is null ? sum.FavFungibleAssetValue + more.FavFungibleAssetValue : default,
        }))
        .OrderBy(reward => reward.ItemBase is null
            ? 4
            : reward.ItemBase.ItemType switch { ItemType.Costume => 0, ItemType.Material => 1, ItemType.Equipment => 2, _ => 3 })
        .ThenBy(reward => reward.IsPurchased);

    /// <summary>The pages pass by; the last one stays until the player goes on.</summary>
    protected virtual Co PlayAnimation()
    {
        AudioController.Instance.PlaySfx(SfxCode.Rewards);
        yield return null;
        var step = Content.Size.X / _pages.Count;
        Content.AnchoredPosition = Content.AnchoredPosition with { X = step * (_pages.Count - 1) / 2 };
        yield return Wait.Seconds(1);
        foreach (var page in _pages)
        {
            page.ShowEffect();
            if (page != _pages[^1])
            {
                page.FadeOut(FadeDuration, FadeDelay);
                yield return Content.MoveAnchoredX(Content.AnchoredPosition.X - step, MoveDuration).Delay(MoveDelay).Ease(Ease.InOutQuad);
            }
        }

        yield return Wait.Run(LetGo());
    }

    protected Co LetGo()
    {
        PressToContinue.SetActive(true);
        yield return Wait.Run(Reveal.Press());
        Close(ignoreCloseAnimation: true);
    }
}
