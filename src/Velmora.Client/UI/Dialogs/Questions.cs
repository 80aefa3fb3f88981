namespace Velmora.UI;

using Velmora.Dispatch.Tables;

/// <summary>
/// The answers to a question: the way on at the right, the way back at the left. Whoever asks names them. A yes is pressed with the
/// pointer, for it may spend something; only where whoever asks calls it free, Return gives it, too.
/// </summary>
internal static class Questions
{
    public static PushButton Onward(this Box board) => board.Button(At.BottomRight(28, 26, 196, 58)).Weigh();

    /// <summary>Says what a yes takes: by default something.</summary>
    /// <param name="yes">The button that gives it.</param>
    /// <param name="isFinal">Whether nothing brings it back.</param>
    /// <param name="isFree">Whether it takes nothing, or nothing that cannot be had back.</param>
    public static PushButton Weigh(this PushButton yes, bool isFinal = false, bool isFree = false)
    {
        yes.Dye = isFinal ? Dye.Ember : Dye.Amber;
        yes.HearsKeys = isFree;
        return yes;
    }

    public static PushButton Back(this Box board, float width = 196) =>
        board.Button(At.BottomLeft(28, 26, width, 58), Dye.Heather).TurnsBack();

    /// <summary>Sets what a yes does. None is given to a price that has changed since it was told.</summary>
    public static void OnAgreed(this PushButton yes, System.Action agree) => yes.SetAction(() =>
    {
        if (yes.HearsKeys || !OldPrices.Leave())
        {
            agree();
        }
    });

    /// <summary>Closes what is still asked: its season is over.</summary>
    public static void Withdraw()
    {
        foreach (var question in Widget.FindWidgets().Where(window => window.IsQuestion && window.IsActive()))
        {
            question.Close(ignoreCloseAnimation: true);
        }
    }

    /// <summary>Makes both answers; when one is hidden, the other stands in the middle.</summary>
    public static (PushButton Onward, PushButton Back) Answers(this Box board)
    {
        var row = board.Row(At.Bottom(26, 414, 58), 22);
        var back = row.Button(At.Size(196, 58), Dye.Heather).TurnsBack();
        return (row.Button(At.Size(196, 58)).Weigh(), back);
    }
}
