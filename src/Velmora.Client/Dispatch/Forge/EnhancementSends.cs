namespace Velmora.Dispatch.Forge;

/// <summary>Equipment that grows.</summary>
public static class EnhancementSends;
