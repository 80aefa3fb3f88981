namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What all messages are made of.</summary>
internal static class MessagePieces
{
    public const float Width = 470, Height = 268;

    /// <summary>The room that long words find on a screen.</summary>
    private const float Most = 520;

    public static Label Words(this Box box, float top = 42) =>
        box.Parchment(At.Fill(26, top, 26, 100)).Label(At.Fill(20, 8, 20, 10), Look.Paper);

    /// <summary>Long words make the frame higher, not the letters smaller. Steps with a gap between them begin at the left.</summary>
    public static void Say(this Label words, string text)
    {
        words.Text = text.WithLineBreaks();
        words.Alignment = words.Text.Contains("\n\n", StringComparison.Ordinal) ? Align.MiddleLeft : Align.MiddleCenter;
        var frame = (RectTransform)words.Transform.Parent!.Parent!;
        var around = frame.Size.Y - words.Rect.Size.Y;
        frame.Size = frame.Size with { Y = Math.Clamp(words.PreferredSize(words.Rect.Size.X).Y + around, Height - 16, Most) };
    }

    public static PushButton Ok(this Box box) => box.TextButton(At.Bottom(26, 200, 58), "UI_OK");

    public static PushButton Yes(this Box box) => box.TextButton(At.BottomRight(28, 26, 196, 58), "UI_YES").Weigh();

    public static PushButton No(this Box box) => box.TextButton(At.BottomLeft(28, 26, 196, 58), "UI_NOT_NOW", Dye.Heather).TurnsBack();

    /// <summary>Texts of the tables write a line break as a backslash and an n.</summary>
    public static string WithLineBreaks(this string text) => text.Replace("\\n", "\n", StringComparison.Ordinal);
}
