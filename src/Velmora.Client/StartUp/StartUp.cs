namespace Velmora.StartUp;

using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using Velmora.UI;

/// <summary>From the first picture to the lobby. Whatever fails on the way is told to the player, who can only leave then.</summary>
internal static class StartUp
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static async Task RunAsync()
    {
        try
        {
            await LiveAssetManager.instance.InitializeApplicationCLO();
            var options = LiveAssetManager.instance.CommandLineOptions ?? throw new InvalidOperationException("There are no options.");
            Game.instance.CommandLineOptions = options;
            await ChooseNetworkAsync(options);
            if (await SignIn.RunAsync() is not { } key)
            {
                return; // the player has been told why the game stays closed
            }

            if (!await Game.instance.Agent.JoinAsync(options, key))
            {
                throw new InvalidOperationException("The node cannot be reached.");
            }

            Game.instance.SetActionManager();
            ApiClients.Instance.Initialize(options);
            Widget.Find<IntroScreen>().Close();
            Widget.Find<Login>().Show();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            Game.QuitWithMessage(L10nManager.Localize("ERROR_INITIALIZE_FAILED"), e.Message);
        }
    }

    /// <summary>The endpoints of the network that the options name become theirs.</summary>
    private static async Task ChooseNetworkAsync(CommandLineOptions options)
    {
        ZarnRegistry registry = new(options.ZarnRegistryUrl ?? throw new InvalidOperationException(L10nManager.Localize("EDESC_ZARN_REGISTRY_URL_IS_EMPTY")));
        if (!await registry.InitializeAsync(Patience))
        {
            throw new InvalidOperationException(L10nManager.Localize("EDESC_INITIALIZE_ZARN_REGISTRY_FAILED"));
        }

        var id = options.DefaultZarnId ?? throw new InvalidOperationException(L10nManager.Localize("EDESC_ZARN_NOT_SELECTED"));
        if (!registry.TryGetZarnInfoById(new(id), out var network))
        {
            throw new InvalidOperationException(L10nManager.Localize("EDESC_ZARN_NOT_FOUND_IN_ZARN_REGISTRY_FORMAT", id));
        }

        Uri node = new(network.RPCEndpoints.HeadlessGrpc[0]);
        (options.GenesisBlockPath, options.RpcServerHost, options.RpcServerPort) = (network.GenesisUri, node.Host, node.Port);
    }

    /// <summary>The answer comes once, as a value.</summary>
    private static Task<bool> JoinAsync(this IAgent agent, CommandLineOptions options, PrivateKey key)
    {
        var joined = new TaskCompletionSource<bool>();
        Game.instance.StartRoutine(agent.Initialize(options, key, joined.SetResult));
        return joined.Task;
    }
}
