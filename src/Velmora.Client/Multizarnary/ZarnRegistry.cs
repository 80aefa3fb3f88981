namespace Velmora.Multizarnary;

using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Velmora.Engine;

/// <summary>The networks that can be played on, as the file at an address lists them.</summary>
public sealed class ZarnRegistry(string zarnRegistryUrl)
{
    private readonly string _url = string.IsNullOrEmpty(zarnRegistryUrl)
        ? throw new ArgumentException($"{nameof(zarnRegistryUrl)} must not be null or empty.", nameof(zarnRegistryUrl))
        : zarnRegistryUrl;

    public IReadOnlyList<ZarnInfo> ZarnInfos { get; private set; } = [];

    public bool IsInitialized => ZarnInfos.Count > 0;

    /// <param name="shuffle">New players are led to any network but the first, which is full.</param>
    public async Task<bool> InitializeAsync(TimeSpan timeout, bool shuffle = false)
    {
        if (IsInitialized)
        {
            return true;
        }

        var answer = await EngineHost.Current.Services.Web.Send(new(_url) { TimeOut = timeout });
        if (!answer.IsSuccess)
        {
            QmDebug.LogError($"[ZarnRegistry] initialize failed: {answer.Error}");
            return false;
        }

        IEnumerable<ZarnInfo> infos;
        try
        {
            infos = JsonSerializer.Deserialize<ZarnInfo[]>(answer.Body) ?? [];
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            QmDebug.LogError($"[ZarnRegistry] the list cannot be read: {e.Message}");
            return false;
        }

        SetZarnInfos(shuffle ? infos.OrderBy(info => IsFirst(info.ID) ? int.MaxValue : PresentationRandom.Range(0, int.MaxValue)) : infos);
        QmDebug.Log($"[ZarnRegistry] initialized: [{string.Join(", ", ZarnInfos.Select(info => $"{info.ID}({info.Name})"))}]");
        return IsInitialized;

        static bool IsFirst(ZarnId id) => id == ZarnId.Sarvik || id == ZarnId.SarvikInternal;
    }

    public bool TryGetZarnInfoById(ZarnId id, [NotNullWhen(true)] out ZarnInfo? zarnInfo) => TryGet(info => info.ID == id, out zarnInfo);

    /// <summary>Finds a network by its id, with or without "0x".</summary>
    public bool TryGetZarnInfoByIdString(string? id, [NotNullWhen(true)] out ZarnInfo? zarnInfo) =>
        TryGet(info => $"{info.ID}" == id || info.ID.ToHexString() == id, out zarnInfo);

    /// <summary>Finds a network by its name, in capitals or not.</summary>
    public bool TryGetZarnInfoByName(string name, [NotNullWhen(true)] out ZarnInfo? zarnInfo) =>
        TryGet(info => info.Name.Equals(name, StringComparison.OrdinalIgnoreCase), out zarnInfo);

    /// <summary>Finds a network by a part of its node's address.</summary>
    public bool TryGetZarnInfoByHeadlessGrpc(string endpoint, [NotNullWhen(true)] out ZarnInfo? zarnInfo) => TryGet(
        info => info.RPCEndpoints.HeadlessGrpc.Any(address => address.Contains(endpoint, StringComparison.Ordinal)), out zarnInfo);

    public void SetZarnInfos(IEnumerable<ZarnInfo> zarnInfos) => ZarnInfos = [.. zarnInfos];

    private bool TryGet(Func<ZarnInfo, bool> isIt, [NotNullWhen(true)] out ZarnInfo? zarnInfo) =>
        (zarnInfo = ZarnInfos.FirstOrDefault(isIt)) is not null;
}
