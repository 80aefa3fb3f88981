namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.ViewData;

/// <summary>One thing that comes out of the mill. A changed amount is counted up; a new thing hops.</summary>
public sealed class GrindReward : Component
{
    private string? _shown;
    private long _count;
    private Tween? _tween;

    public required Image IconImage { get; init; }

    public required Label RewardTweener { get; init; }

    public required Button MoreInfoButton { get; init; }

    public void ShowWithFavReward(FungibleAssetValue reward) =>
        Show(reward.Currency.Ticker, SpriteHelper.GetFavIcon(reward.Currency.Ticker), (long)reward.MajorUnit);

    public void ShowWithItemReward((ItemBase Item, int Count) reward) =>
        Show($"{reward.Item.Id}", reward.Item.GetIconSprite(), reward.Count);

    /// <summary>Shows a button to the full list instead of a reward.</summary>
    public void ShowWithButton(System.Action onClick)
    {
        Show("more", Assets.Load<Sprite>("icon/help")!, 0);
        _tween!.Kill(); // there is nothing to count
        RewardTweener.Text = "...";
        MoreInfoButton.SetAction(onClick);
    }

    public void HideAndReset()
    {
        _tween?.Kill();
        _shown = null;
        _count = 0;
        SceneObject.SetActive(false);
    }

    private void Show(string what, Sprite icon, long count)
    {
        SceneObject.SetActive(true);
        MoreInfoButton.SetAction(null);
        IconImage.Sprite = icon;
        if (_shown != what)
        {
            _shown = what;
            _count = 0;
            IconImage.Transform.Punch(0.25f, 0.35f, 2);
        }

        _tween?.Kill();
        _tween = Tween.To(() => _count, value => RewardTweener.Text = (_count = value).ToCurrencyNotation(), count, 0.5f)
            .On(this);
    }
}
