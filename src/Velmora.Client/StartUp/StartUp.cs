namespace Velmora.StartUp;

using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.L10n;

/// <summary>From the first picture to the lobby. Whatever fails on the way is told to the player, who can only leave then.</summary>
internal static class StartUp
{
    public static async Task RunAsync()
    {
        try
        {
            if (await SignIn.RunAsync() is not { } key)
            {
                return; // the player has been told why the game stays closed
            }

            if (!await Game.instance.Agent.JoinAsync(Game.instance.CommandLineOptions, key))
            {
                throw new InvalidOperationException("The node cannot be reached.");
            }

            Game.instance.SetActionManager();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            Game.QuitWithMessage(L10nManager.Localize("ERROR_INITIALIZE_FAILED"), e.Message);
        }
    }

    /// <summary>The answer comes once, as a value.</summary>
    private static Task<bool> JoinAsync(this IAgent agent, CommandLineOptions options, PrivateKey key)
    {
        var joined = new TaskCompletionSource<bool>();
        Game.instance.StartRoutine(agent.Initialize(options, key, joined.SetResult));
        return joined.Task;
    }
}

internal static class SignIn
{
    public static Task<PrivateKey?> RunAsync() => Task.FromResult<PrivateKey?>(new());
}
