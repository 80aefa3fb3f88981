namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>Texts that write themselves, letter by letter.</summary>
public static class Typewriter
{
    /// <param name="label">It takes all of its room at once.</param>
    /// <param name="text">What is written.</param>
    /// <param name="interval">Seconds from one letter to the next.</param>
    /// <param name="reached">Hears how many letters are there.</param>
    public static Co Type(this Label label, string text, double interval, Action<int>? reached = null)
    {
        label.Text = text;
        label.VisibleCharacters = 0;
        var plain = label.PlainText;
        while (label.VisibleCharacters < plain.Length)
        {
            if (plain[label.VisibleCharacters++] is not (' ' or '\n'))
            {
                AudioController.Instance.PlaySfx(SfxCode.Typing, 0.1f);
            }

            reached?.Invoke(label.VisibleCharacters);
            yield return Wait.Seconds(interval);
        }

        label.VisibleCharacters = int.MaxValue;
    }
}
