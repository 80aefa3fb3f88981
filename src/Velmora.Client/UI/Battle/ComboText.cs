namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Counts the hits in a row, over a fight.</summary>
public sealed class ComboText : Component
{
    private int _combo;
    private Sequence? _leap;
    private Routine? _close;

    public required Label Label { get; init; }

    public required Label CountText { get; init; }

    /// <summary>The most that are counted; the count then begins anew.</summary>
    public int ComboMax { get; set; } = 5;

    /// <summary>Another hit, or a miss, after which the count begins anew.</summary>
    public void Show(bool attacked)
    {
        if (!attacked)
        {
            _combo = 0;
            return;
        }

        _combo = _combo < ComboMax ? _combo + 1 : 1;
        Label.Text = L10nManager.Localize("UI_COMBO");
        CountText.Text = _combo.ToString(CultureInfo.InvariantCulture);
        SceneObject.SetActive(true);
        _leap?.Complete();
        Rect.LocalScale = new(1.5f, 1.5f, 1);
        CountText.Colour = Colour.White;
        Label.Colour = Colour.White;
        _leap = new Sequence().Append(Rect.Scale(1, 0.3f).Ease(Ease.OutCubic))
            .Insert(0.3f, CountText.Fade(0, 0.6f).Ease(Ease.InCirc)).Insert(0.3f, Label.Fade(0, 0.6f).Ease(Ease.InCirc));
        _close?.Stop();
        _close = StartRoutine(CoClose());
    }

    public void Close()
    {
        _combo = 0;
        SceneObject.SetActive(false);
    }

    private Co CoClose()
    {
        yield return Wait.Seconds(1.4);
        SceneObject.SetActive(false);
    }
}

internal static class ComboTexts
{
    /// <summary>The number, and right of it the word for hits in a row.</summary>
    public static ComboText Combo(this Box page, At at)
    {
        var root = page.Add("Combo", at);
        var count = root.Label(At.DownLeft(0, 70), Look.FierceHit.At(50).To(Align.MiddleRight));
        return root.With(
            new ComboText { CountText = count, Label = root.Label(At.Fill(76, 12, 0, 0), Look.Title.At(26).To(Align.MiddleLeft)) });
    }
}
