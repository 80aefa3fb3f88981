namespace Velmora.Dispatch.Summon;

/// <summary>Draws of equipment, runes and costumes.</summary>
public static class SummonSends;
