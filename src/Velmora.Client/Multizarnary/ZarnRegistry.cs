namespace Velmora.Multizarnary;

using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Velmora.Engine;

/// <summary>The networks that can be played on, as the file at an address lists them.</summary>
public sealed class ZarnRegistry(string zarnRegistryUrl)
{
    public IReadOnlyList<ZarnInfo> ZarnInfos { get; private set; } = [];

    public bool IsInitialized => ZarnInfos.Count > 0;

    public async Task<bool> InitializeAsync(TimeSpan timeout)
    {
        if (IsInitialized)
        {
            return true;
        }

        var answer = await EngineHost.Current.Services.Web.Send(new(zarnRegistryUrl) { TimeOut = timeout });
        if (answer.IsSuccess)
        {
            ZarnInfos = JsonSerializer.Deserialize<ZarnInfo[]>(answer.Body) ?? [];
        }
        else
        {
            QmDebug.LogError($"[ZarnRegistry] initialize failed: {answer.Error}");
        }

        return IsInitialized;
    }

    public bool TryGetZarnInfoById(ZarnId id, [NotNullWhen(true)] out ZarnInfo? zarnInfo) =>
        (zarnInfo = ZarnInfos.FirstOrDefault(known => known.ID == id)) is not null;
}
