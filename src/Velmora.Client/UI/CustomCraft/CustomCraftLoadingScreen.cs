namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.ViewData;

/// <summary>The smith reads the drawing, and with each stroke more of it is true.</summary>
public sealed partial class CustomCraftLoadingScreen : WorkerScreen
{
    private const float Seconds = 5.5f;

    /// <summary>The drawing of the piece.</summary>
    public required Image sketch { get; init; }

    /// <summary>The finished part of the piece, over the drawing.</summary>
    public required Image itemImage { get; init; }

    /// <summary>Shown instead of the drawing when the look is a surprise.</summary>
    public required SceneObject randomIconObject { get; init; }

    public void Take(Equipment made)
    {
        var picture = made.CraftWithRandom ? null : SpriteHelper.GetItemIcon(made.IconId);
        (sketch.Sprite, itemImage.Sprite, itemImage.Fill) = (picture, picture, 0);
        sketch.Enabled = itemImage.Enabled = picture is not null;
        randomIconObject.SetActive(picture is null);
        speechBubble.Hide();
        itemImage.SceneObject.SetActive(true);
        Show();
        Tween.To(() => itemImage.Fill, fill => itemImage.Fill = fill, 1, Seconds).On(this);
        AnimateNPC(string.Empty);
    }

    protected override void HandOver()
    {
        base.HandOver();
        FlyToBench(itemImage, itemImage);
    }
}
