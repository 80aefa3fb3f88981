namespace Velmora.Engine;

/// <summary>The sorting layers, from back to front.</summary>
public static class Layers
{
    public const string Default = "Default";

    private static readonly string[] Names =
    [
        Default, "InGameBackground", "InGameVFXBackground", "Character", "InGameVFXForeground", "InGameForeground", "UI", "VFX",
    ];

    /// <summary>What lies in the world, behind all windows.</summary>
    internal static IReadOnlyCollection<string> OfWorld { get; } = Names[..Array.IndexOf(Names, "UI")];

    /// <summary>−1 for an unknown layer.</summary>
    public static int Number(string name) => Array.IndexOf(Names, name);
}
