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
        var shown = Labels.Where(label => label.SceneObject.ActiveInTree).ToArray();
        var texts = string.Join('\n', shown.Select(label => label.Text));
        if (texts == _fitted || shown.Length == 0)
        {
            return;
        }

        _fitted = texts;
        foreach (var label in shown)
        {
            label.Size = Most;
        }

        var least = shown.Min(label => label.Layout.Settings.Size);
        foreach (var label in shown)
        {
            label.Size = least;
        }
    }
}
