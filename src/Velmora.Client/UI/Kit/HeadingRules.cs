namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Two lines that take the room beside a text, whatever it says.</summary>
internal sealed class HeadingRules : Component
{
    private const float Gap = 12;

    private (string? Text, float Width) _known;

    public required Label Label { get; init; }

    public required RectTransform Left { get; init; }

    public required RectTransform Right { get; init; }

    protected override void OnLateFrame()
    {
        if (_known == (Label.Text, Rect.Size.X))
        {
            return;
        }

        _known = (Label.Text, Rect.Size.X);
        var words = Math.Min(Rect.Size.X, Label.PreferredSize().X) / 2;
        var length = Math.Max(0, (Rect.Size.X / 2) - words - Gap);
        Left.SizeDelta = Right.SizeDelta = new(length, 6);
        Left.AnchoredPosition = new(-words - Gap, 0);
        Right.AnchoredPosition = new(words + Gap, 0);
    }
}
