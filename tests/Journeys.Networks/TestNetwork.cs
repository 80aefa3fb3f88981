namespace Velmora.Journeys;

using System.Net;
using Velmora.GameData;
using Velmora.LocalNet;

/// <summary>A network that makes blocks only on order.</summary>
internal static class TestNetwork
{
    /// <summary>The time between its blocks.</summary>
    public static readonly TimeSpan OnlyOnOrder = TimeSpan.FromDays(1);

    public static CancellationToken Stop => TestContext.Current.CancellationToken;

    public static Task<LocalNetHost> Start() =>
        LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = OnlyOnOrder, Warmup = 0 });

    public static async Task<HttpStatusCode> PatchSetting(LocalNetHost net, string setting, string by)
    {
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var table = await File.ReadAllTextAsync(GameDataFolder.Find().TableFile("GameConfigSheet"), Stop);
        return (await http.PostAsync(
            "local/patch?table=GameConfigSheet",
            new StringContent(table.Replace(setting, by, StringComparison.Ordinal)),
            Stop)).StatusCode;
    }
}
