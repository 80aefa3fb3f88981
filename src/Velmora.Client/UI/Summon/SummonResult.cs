namespace Velmora.UI;

/// <summary>What a summon can give.</summary>
public enum SummonResult
{
    Aura,
    Grimoire,
    Rune,
    FullCostume,
    Title,
}
