namespace Velmora.UI;

/// <summary>The answers to a question: the way on at the right, the way back at the left. Whoever asks names them.</summary>
internal static class Questions
{
    public static PushButton Onward(this Box board) => board.Button(At.BottomRight(28, 26, 196, 58));

    public static PushButton Back(this Box board, float width = 196) => board.Button(At.BottomLeft(28, 26, width, 58), Dye.Heather);

    /// <summary>Makes both answers; when one is hidden, the other stands in the middle.</summary>
    public static (PushButton Onward, PushButton Back) Answers(this Box board)
    {
        var row = board.Row(At.Bottom(26, 414, 58), 22);
        var back = row.Button(At.Size(196, 58), Dye.Heather);
        return (row.Button(At.Size(196, 58)), back);
    }
}
