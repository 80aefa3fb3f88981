namespace Velmora.UI;

using Velmora.Engine;
using Velmora.ViewData;

/// <summary>Shown while a synthesis is on its way: the pictures of its possible results pass by.</summary>
public sealed partial class SynthesizeLoadingScreen : WorkerScreen
{
    public required Image ItemImage { get; init; }

    /// <param name="resultPool">Everything that it may become.</param>
    public void Take(IReadOnlyList<int> resultPool)
    {
        SpeechBubble.Hide();
        ItemImage.SceneObject.SetActive(true);
        Show();
        StartRoutine(Pass(resultPool));
        DrawAhead.RunAsync(Find<SynthesisResultScreen>).Forget("The stage for what comes of it");
        AnimateNPC(string.Empty);
    }

    protected override void HandOver()
    {
        base.HandOver();
        FlyToBench(ItemImage, ItemImage);
    }

    private Co Pass(IReadOnlyList<int> pool)
    {
        ItemImage.Enabled = pool.Count > 0;
        for (var i = 0; pool.Count > 0; i++)
        {
            ItemImage.Sprite = SpriteHelper.GetItemIcon(pool[i % pool.Count]);
            yield return Wait.Seconds(0.1);
        }
    }
}
