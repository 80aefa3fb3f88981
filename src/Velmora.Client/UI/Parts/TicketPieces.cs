namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What all ticket counters are made of.</summary>
internal static class TicketPieces
{
    /// <summary>A row in front of turning light, for the ticket and what is given for it.</summary>
    public static Box TicketsInLight(this Box board)
    {
        var light = board.Add("Light", At.Top(-34, 250, 250));
        light.Rays(At.Fill());
        light.Rect.SiblingIndex = 0;
        return board.Row(At.Top(42, 400, 92), 12);
    }

    /// <summary>How many were bought already.</summary>
    public static (Label Text, Label Count) Bought(this Box board, At at)
    {
        var row = board.Row(at, 8);
        return (row.Snug(Look.Body.At(16), 34), row.Snug(Look.Body.At(16), 34));
    }
}
