namespace Velmora.UI;

using Velmora.Engine;

/// <summary>While the stone drinks, somebody keeps the player company. It goes by itself after a few seconds.</summary>
public sealed partial class RuneCombineResultScreen : VisitorScreen
{
    public required CanvasGroup closeButtonGroup { get; init; }

    public required CanvasGroup backgroundGroup { get; init; }

    /// <summary>Holds the rune beside the words.</summary>
    public required Speech speechBubble { get; init; }

    public required Image speechItem { get; init; }

    protected override Visit Visit => new(Come: "Appear_02", Stay: "Loop_Rune", Go: "Disappear_02");

    protected override void Say(string quote) => speechBubble.Words.Text = quote;
}
