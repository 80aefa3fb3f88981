namespace Velmora.GameData.Generation;

/// <summary>How often a thing is drawn, beside the others of its stage, and how many there are then.</summary>
internal sealed record Drop(int Item, int Ratio, int Min, int Max);
