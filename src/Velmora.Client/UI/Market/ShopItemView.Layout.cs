namespace Velmora.UI;

using Velmora.Engine;

internal static class ShopItemViewLayout
{
    /// <summary>The distance from one thing on the shelf to the next.</summary>
    public const float Width = 98, Height = 116;

    /// <summary>The height of the plank on which things stand.</summary>
    public const float Board = 79;

    private const float Cell = 78;

    public static ShopItemView ShopItemView(this Box shelf)
    {
        var root = shelf.Add("ShopItemView", At.Size(Width, Height));
        var cell = root.Cell(At.Top(0, Cell, Cell));
        Box on = new(cell.SceneObject);
        var price = on.Add("Price", At.Top(Board + 3, Width - 4, 27), new Image { Sprite = Assets.Load<Sprite>("ui/price") });
        price.Image(At.Left(4, 20, 20), "icon/coin");
        return root.With(new ShopItemView
        {
            BaseItemView = cell,
            PriceText = price.Label(At.Fill(25, 0, 7, 1), Look.PaperValue.At(15.5f).To(Align.MiddleCenter)),
            LevelLimitObject = on.Image(At.TopLeft(-5, -6, 30, 30), "ui/lock").SceneObject,
            ExpiredObject = Veiled(on, "icon/clock"),
            LoadingObject = Loading(on),
        });
    }

    public static ShopCartItemView ShopCartItemView(this Box basket, float size)
    {
        var cell = basket.Cell(At.Size(size, size));
        Box on = new(cell.SceneObject);
        return on.With(new ShopCartItemView
        {
            BaseItemView = cell,
            LevelLimitObject = on.Image(At.TopLeft(-4, -5, 26, 26), "ui/lock").SceneObject,
            ExpiredObject = Veiled(on, "icon/clock"),
            Minus = on.Image(At.TopLeft(-6, -6, 25, 25), "icon/cross"),
        });
    }

    private static SceneObject Veiled(Box cell, string icon)
    {
        var veil = cell.Add("Veil", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false });
        veil.Image(At.Center(38, 38), icon);
        return veil.SceneObject;
    }

    private static SceneObject Loading(Box cell)
    {
        var veil = cell.Add("Loading", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false });
        veil.Spinner(At.Center(44, 44));
        return veil.SceneObject;
    }
}
