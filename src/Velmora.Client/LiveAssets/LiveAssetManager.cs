namespace Velmora.LiveAssets;

using System.Text.Json;
using Velmora.ApiClient;
using Velmora.Engine;

/// <summary>What is published beside the game and changes without a new client.</summary>
public sealed class LiveAssetManager : ComponentSingleton<LiveAssetManager>
{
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

    /// <summary>Whoever starts the client with options of his own gets those alone.</summary>
    public void SetCommandLineOptions(string response) => CommandLineOptions =
        CommandLineParser.GetCommandLineOptions<CommandLineOptions>() is { Empty: false } given
            ? given
            : JsonSerializer.Deserialize<CommandLineOptions>(response, CommandLineOptions.JsonOptions);
}
