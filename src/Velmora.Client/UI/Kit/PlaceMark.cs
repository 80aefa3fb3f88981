namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>Who is first, second and third gets a medal, all others a number, and nobody a dash.</summary>
public sealed class PlaceMark : Component
{
    public required Image Medal { get; init; }

    public required Label Number { get; init; }

    public int? Place
    {
        get;
        set
        {
            field = value;
            Medal.Sprite = value is >= 1 and <= 3 ? Assets.Load<Sprite>($"place/medal/{value}") : null;
            Medal.Enabled = Medal.Sprite is not null;
            Number.Text = Medal.Enabled ? string.Empty : value?.Parted() ?? "-";
        }
    }
}

public static class PlaceMarks
{
    public static PlaceMark PlaceMark(this Box box, At at)
    {
        var root = box.Add("PlaceMark", at, 50, 50);
        return root.With(new PlaceMark
        {
            Medal = root.Image(At.Fill(), null), Number = root.Label(At.Fill(), Look.Value.At(20).To(Align.MiddleCenter)),
        });
    }
}
