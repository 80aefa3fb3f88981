namespace Velmora.UI;

using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>A thing in the basket; a press puts it back.</summary>
public sealed class ShopCartItemView : Component
{
    public required ItemCell BaseItemView { get; init; }

    public required SceneObject LevelLimitObject { get; init; }

    public required SceneObject ExpiredObject { get; init; }

    public required Image Minus { get; init; }

    /// <summary>Shows a thing, or an empty place when there is none.</summary>
    public void Set(ShopItem? model, Action<ShopItem>? onClick)
    {
        Minus.Enabled = model is not null;
        LevelLimitObject.SetActive(model?.LevelLimited is true);
        ExpiredObject.SetActive(model?.Expired.Value is true);
        if (model is null)
        {
            BaseItemView.Clear();
            BaseItemView.SetAction(null);
        }
        else
        {
            BaseItemView.Show(model);
            BaseItemView.SetAction(() => onClick?.Invoke(model));
        }
    }
}
