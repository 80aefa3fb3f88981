namespace Velmora.UI;

public sealed partial class SpeechBubble : HudWidget;
