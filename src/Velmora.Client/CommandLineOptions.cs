namespace Velmora;

/// <summary>What the client is started with, or told by its network.</summary>
public sealed record CommandLineOptions
{
    /// <summary>The host that is asked first.</summary>
    public string RpcServerHost { get; set; } = string.Empty;

    public IReadOnlyList<string> RpcServerHosts { get; set; } = [];

    public int RpcServerPort { get; set; }

    public bool RpcKeepaliveDisabled { get; set; }

    /// <summary>0 takes the default.</summary>
    public int RpcKeepaliveTimeMs { get; set; }

    public int RpcKeepaliveTimeoutMs { get; set; }

    /// <summary>A file or a web address; the shipped one when it is empty.</summary>
    public string GenesisBlockPath { get; set; } = string.Empty;

    public string ZarnRegistryUrl { get; set; } = string.Empty;

    public string DefaultZarnId { get; set; } = string.Empty;

    public bool EnableGuestLogin { get; set; }
}
