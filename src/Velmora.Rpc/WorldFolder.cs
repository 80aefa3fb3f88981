namespace Velmora.Rpc;

/// <summary>Where a network keeps its world, and the heroes in it.</summary>
public static class WorldFolder
{
    /// <summary>The folder of a network that was given none.</summary>
    public static string Standard { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "velmora-localnet");
}
