namespace Velmora.LiveAssets;

using System.Text.Json;
using Velmora.ApiClient;
using Velmora.Engine;

/// <summary>What is published beside the game and changes without a new client.</summary>
public sealed class LiveAssetManager : ComponentSingleton<LiveAssetManager>
{
    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web);

    /// <summary>Nothing as long as no option file could be read.</summary>
    public CommandLineOptions? CommandLineOptions { get; private set; }

    public async Task InitializeApplicationCLO()
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(ServiceRoutes.LiveAssets + "clo.json"));
        if (answer.IsSuccess)
        {
            SetCommandLineOptions(answer.Text);
        }
    }

    public void SetCommandLineOptions(string response) => CommandLineOptions = JsonSerializer.Deserialize<CommandLineOptions>(response, Json);
}
