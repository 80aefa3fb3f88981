namespace Velmora.Dispatch.Forge;

/// <summary>Equipment that is ground to crystal or melted into another.</summary>
public static class MeltingSends;
