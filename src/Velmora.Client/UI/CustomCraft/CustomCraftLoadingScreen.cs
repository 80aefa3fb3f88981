namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.ViewData;

/// <summary>
/// Shown while the smith makes a piece of the player's own design: with each stroke of the hammer, more of the drawing gets its colours.
/// </summary>
public sealed partial class CustomCraftLoadingScreen : WorkerScreen
{
    private const float Seconds = 5.5f;

    /// <summary>The drawing of the piece.</summary>
    public required Image Sketch { get; init; }

    /// <summary>The finished part of the piece, over the drawing.</summary>
    public required Image ItemImage { get; init; }

    /// <summary>Shown instead of the drawing when the look is a surprise.</summary>
    public required SceneObject RandomIconObject { get; init; }

    protected override bool LeavesAtOnce => true;

    public void Take(Equipment made)
    {
        var picture = made.CraftWithRandom ? null : SpriteHelper.GetItemIcon(made.IconId);
        Sketch.Sprite = picture;
        ItemImage.Sprite = picture;
        ItemImage.Fill = 0;
        Sketch.Enabled = ItemImage.Enabled = picture is not null;
        RandomIconObject.SetActive(picture is null);
        SpeechBubble.Hide();
        ItemImage.SceneObject.SetActive(true);
        Show();
        Tween.To(() => ItemImage.Fill, fill => ItemImage.Fill = fill, 1, Seconds).On(ItemImage);
        AnimateNPC(string.Empty);
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Tween.KillAll(ItemImage);
    }

    protected override void HandOver()
    {
        base.HandOver();
        FlyToBench(ItemImage, ItemImage);
    }
}
