namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The smith takes the work and says what he thinks of it.</summary>
public sealed partial class CombinationLoadingScreen : VisitorScreen
{
    public required SpeechBubble speechBubble { get; init; }

    /// <summary>What he will make.</summary>
    public required ItemCell itemView { get; init; }

    public void AnimateNPC(SpeechBubbleItemType itemType, string? quote = null, bool itemMoveAnimation = true) =>
        AnimateNPC(quote ?? string.Empty);

    protected override Visit Visit => new(Come: "Appear_02", Stay: "Loop", Go: "Disappear_02");

    protected override void Say(string quote) => speechBubble.Say(quote);
}
