namespace Velmora.UI;

using Velmora.Engine;

public sealed class MessageCat : Component
{
    public required SpeechBubble bubble { get; init; }
}
