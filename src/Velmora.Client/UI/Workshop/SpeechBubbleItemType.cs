namespace Velmora.UI;

/// <summary>What the smith talks about.</summary>
public enum SpeechBubbleItemType
{
    Equipment,
    Consumable,
    Rune,
    Aura,
}
