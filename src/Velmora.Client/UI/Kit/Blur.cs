namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lets a picture behind a window lose its edges when the window opens. Of several, only the newest is drawn.</summary>
public sealed class Blur : Component
{
    private static readonly RunLocal<List<Blur>> Shown = new(() => []);

    private Tween? _tween;

    public required Image Image { get; init; }

    public float Size { get; init; } = 6;

    /// <summary>Blurs from nothing on.</summary>
    /// <param name="size">How far each point is smeared in the end.</param>
    /// <param name="time">Seconds until then.</param>
    public void StartBlur(float size, float time)
    {
        _tween?.Kill();
        _tween = Image.Parameter("_Size", 0, size, time);
    }

    protected override void OnActivated()
    {
        Shown.Value.Add(this);
        ShowNewest();
        StartBlur(Size, 0.33f);
    }

    protected override void OnDeactivated()
    {
        _tween?.Kill();
        Shown.Value.Remove(this);
        ShowNewest();
    }

    private static void ShowNewest() => Shown.Value.ForEach(blur => blur.Image.Enabled = blur == Shown.Value[^1]);
}
