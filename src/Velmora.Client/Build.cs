namespace Velmora;

using System.Reflection;

/// <summary>
/// What was settled when this program was built: <c>dotnet build -p:ClientHost=... -p:TargetNetwork=...</c> names what a release is for.
/// </summary>
internal static class Build
{
    private static readonly Assembly Client = typeof(Build).Assembly;

    /// <summary>The commit that the program was built from; null when it was built without a history.</summary>
    public static string? Commit { get; } =
        Client.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit]
            ? commit
            : null;

    public static string? ClientHost => Find(nameof(ClientHost));

    public static string? TargetNetwork => Find(nameof(TargetNetwork));

    private static string? Find(string name) =>
        Client.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(fact => fact.Key == name)?.Value;
}
