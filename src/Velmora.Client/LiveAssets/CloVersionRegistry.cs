namespace Velmora.LiveAssets;

/// <summary>Tells which version of the client gets which options.</summary>
public sealed record CloVersionRegistry
{
    public const string Internal = "internal";
    public const string Mainnet = "mainnet";

    /// <summary>The options for versions that are not named elsewhere.</summary>
    public string? Default { get; init; }

    public IReadOnlyList<string>? CurrentMainnetVersions { get; init; }

    /// <summary>The version that is tried out with the options of the main network.</summary>
    public string? StagingVersion { get; init; }

    public string? InternalVersion { get; init; }

    public string GetEnvironment(string appVersion)
    {
        return Is(InternalVersion) ? Internal
            : Is(StagingVersion) || CurrentMainnetVersions?.Contains(appVersion) == true ? Mainnet
            : Default ?? Internal;

        bool Is(string? version) => !string.IsNullOrEmpty(version) && version == appVersion;
    }
}
