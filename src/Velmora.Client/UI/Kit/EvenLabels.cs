namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Labels that stand together: all of them take the size of the one with the least room for its text.</summary>
public sealed class EvenLabels : Component
{
    private string _fitted = string.Empty;

    public required IReadOnlyList<Label> Labels { get; init; }

    /// <summary>The size that a text has where there is room.</summary>
    public required float Most { get; init; }

    protected override void OnLateFrame()
    {
        var texts = string.Join('\n', Labels.Select(label => label.Text));
        if (texts == _fitted)
        {
            return;
        }

        _fitted = texts;
        foreach (var label in Labels)
        {
            label.Size = Most;
        }

        var least = Labels.Min(label => label.Layout.Settings.Size);
        foreach (var label in Labels)
        {
            label.Size = least;
        }
    }
}
