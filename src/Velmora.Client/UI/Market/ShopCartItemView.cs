namespace Velmora.UI;

using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>A thing in the basket; a press puts it back.</summary>
public sealed class ShopCartItemView : Component
{
    public required ItemCell baseItemView { get; init; }

    public required SceneObject levelLimitObject { get; init; }

    public required SceneObject expiredObject { get; init; }

    public required Image minus { get; init; }

    /// <summary>Shows a thing, or an empty place when there is none.</summary>
    public void Set(ShopItem? model, Action<ShopItem>? onClick)
    {
        minus.Enabled = model is not null;
        levelLimitObject.SetActive(model?.LevelLimited is true);
        expiredObject.SetActive(model?.Expired.Value is true);
        if (model is null)
        {
            baseItemView.Clear();
            baseItemView.SetAction(null);
        }
        else
        {
            baseItemView.Show(model);
            baseItemView.SetAction(() => onClick?.Invoke(model));
        }
    }
}
