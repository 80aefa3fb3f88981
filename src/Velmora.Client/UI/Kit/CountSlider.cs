namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How much of something is to be spent.</summary>
public sealed class CountSlider : Component
{
    public required Slider Slider { get; init; }

    public required Label Chosen { get; init; }

    /// <summary>The most that can be spent.</summary>
    public required Label Most { get; init; }

    /// <summary>How much the player has, where a window tells it.</summary>
    public required Label Held { get; init; }

    public void Show(long chosen, long most)
    {
        Slider.SetSilently(most > 0 ? chosen / (float)most : 0);
        Chosen.Text = chosen.Parted();
        Most.Text = $"/{most.Parted()}";
    }
}

public static class CountSliders
{
    public static CountSlider CountSlider(this Box box, At at, string icon)
    {
        var root = box.Add("CountSlider", at, null, 48);
        root.Image(At.Left(0, 46, 46), icon);
        return root.With(new CountSlider
        {
            Slider = root.Slider(At.Fill(60, 9, 122, 9)),
            Chosen = root.Label(At.DownRight(54, 56), Look.Value.At(24).To(Align.MiddleRight)),
            Most = root.Label(At.DownRight(0, 48, 4), Look.Quiet.At(15)),
            Held = root.Label(At.Along(-6, 18, 60, 122), Look.Quiet.At(13).To(Align.MiddleCenter)),
        });
    }
}
