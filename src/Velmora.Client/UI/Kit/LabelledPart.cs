namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A piece of the kit with one text: all of it, to be shown and hidden, and the label that holds the text.</summary>
public sealed record LabelledPart(SceneObject Whole, Label Label)
{
    /// <summary>A window that never hides the piece keeps only its label.</summary>
    public static implicit operator Label(LabelledPart part) => part.Label;

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    /// <summary>A piece whose text comes from the tables; without a key the window writes it.</summary>
    internal static LabelledPart Of(Box whole, Label label, string key)
    {
        if (key.Length > 0)
        {
            label.Says(key);
        }

        return new(whole.SceneObject, label);
    }
}
