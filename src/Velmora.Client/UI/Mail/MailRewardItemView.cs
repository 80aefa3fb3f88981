namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class MailRewardItemView : Component
{
    public required ItemCell BaseItemView { get; init; }

    public required SceneObject Effect { get; init; }

    public void Set(MailReward reward)
    {
        Effect.SetActive(false);
        if (reward.ItemBase is { } item)
        {
            BaseItemView.Show(item, reward.Count > 1 ? (long)reward.Count : 0);
        }
        else
        {
            BaseItemView.Show(reward.FavFungibleAssetValue);
            BaseItemView.Count.Text = reward.FavFungibleAssetValue.ToAmount();
        }
    }

    public void ShowEffect(float delay)
    {
        Effect.SetActive(true);
        Effect.Transform.LocalScale = new(0, 0, 1);
        Effect.Transform.Scale(1, 0.3f).Delay(delay);
        BaseItemView.Transform.Punch(0.2f, 0.4f, 2).Delay(delay).Play();
    }
}
