namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

public sealed class MailRewardItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required SceneObject effect { get; init; }

    public void Set(MailReward reward)
    {
        effect.SetActive(false);
        if (reward.ItemBase is { } item)
        {
            baseItemView.Show(item, reward.Count > 1 ? (long)reward.Count : 0);
        }
        else
        {
            baseItemView.Show(reward.FavFungibleAssetValue);
            baseItemView.Count.Text = reward.Count.ToString("N0", CultureInfo.InvariantCulture);
        }
    }

    public void ShowEffect(float delay)
    {
        effect.SetActive(true);
        effect.Transform.LocalScale = new(0, 0, 1);
        effect.Transform.Scale(1, 0.3f).Delay(delay);
        baseItemView.Transform.Punch(0.2f, 0.4f, 2).Delay(delay).Play();
    }
}
