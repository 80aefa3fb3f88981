namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ItemMoveAnimation
{
    public const float Size = 54;

    [Template("UI/Prefabs/UI_ItemMoveAnimation")]
    private static SceneObject Create()
    {
        Box root = new(SceneObject.Ui("UI_ItemMoveAnimation", new CanvasGroup { TakesHits = false }));
        At.Center(0, 0).Place(root.Rect);
        var rays = root.Image(At.Center(90, 90), "ui/rays/won");
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 4 });
        var sparks = root.Burst(At.Center(), "ItemMoveVFX");
        return root.With(new ItemMoveAnimation
        {
            Rays = rays,
            ItemImage = root.Image(At.Center(Size, Size), null),
            Sparks = sparks,
        }).SceneObject;
    }
}
