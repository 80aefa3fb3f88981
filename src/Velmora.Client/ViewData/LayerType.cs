namespace Velmora.ViewData;

using Velmora.Engine;

/// <summary>The sorting layers by name, from back to front.</summary>
public enum LayerType
{
    Default = 0,
    InGameBackground = 1,
    InGameVFXBackground = 2,
    Character = 3,
    InGameVFXForeground = 4,
    InGameForeground = 5,
    UI = 6,
    VFX = 7,
}

public static class LayerTypeExtensions
{
    public static string ToLayerName(this LayerType type) => $"{type}";

    /// <summary>−1 for an unknown layer.</summary>
    public static int ToLayerID(this LayerType type) => Layers.Number(type.ToLayerName());
}
