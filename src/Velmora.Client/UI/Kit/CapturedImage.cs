namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A still of the fight behind a window, for as long as the window is open.</summary>
public sealed class CapturedImage : Component
{
    public required Image RawImage { get; init; }

    public bool IsShowing => RawImage.Sprite is not null;

    public void Show()
    {
        RawImage.Sprite = Camera2D.Main?.Capture();
        RawImage.Enabled = IsShowing;
    }

    protected override void OnDeactivated()
    {
        RawImage.Sprite = null;
        RawImage.Enabled = false;
    }
}

public static class Stills
{
    /// <summary>A still behind all that is added later, with or without edges. A press on it does nothing by itself.</summary>
    public static CapturedImage Still(this Box window, bool isBlurred = true)
    {
        var picture = window.Add("Still", At.Fill());
        var image = picture.Add(new Image { Enabled = false }, At.Fill(), null, null);
        if (isBlurred)
        {
            picture.With(new Blur { Image = image });
        }

        return picture.With(new CapturedImage { RawImage = image });
    }

    /// <summary>Takes the still behind a window that opens, if it has one.</summary>
    internal static void ShowStill(this Widget window) => window.SceneObject.GetInChildren<CapturedImage>(inactive: true)?.Show();
}
