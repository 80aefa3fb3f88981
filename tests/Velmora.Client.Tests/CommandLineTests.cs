namespace Velmora.Client.Tests;

using System.Text.Json;
using Velmora.Engine;

public class CommandLineTests
{
    [Fact]
    public void Options_are_read_as_they_are_given_and_the_key_is_told_to_nobody()
    {
        using var host = TestHost.Start();
        var options = CommandLineParser.GetCommandLineOptions<CommandLineOptions>(
        [
            "velmora.dll", "--raster", "--private-key", "5ec7e7", "--rpc-server-hosts", "one", "two", "--maintenance", "--port=7", "-V", "1/x",
            "--sentry-sample-rate", "0.5",
        ])!;
        Assert.Equal(
            (false, "5ec7e7", true, 7, "1/x", 0.5),
            (options.Empty, options.PrivateKey, options.Maintenance, options.Port, options.AppProtocolVersion, options.SentrySampleRate));
        Assert.Equal(["one", "two"], options.RpcServerHosts);
        Assert.Contains("[rpc-server-hosts]\n            one\n            two\n", $"{options}", StringComparison.Ordinal);

        Assert.Null(CommandLineParser.GetCommandLineOptions<CommandLineOptions>(["--rpc-server-port", "--private-key=5ec7e7"]));
        Assert.Contains(host.Notes, note => note.Contains("cannot be read: --rpc-server-port\n", StringComparison.Ordinal));
        Assert.DoesNotContain("5ec7e7", string.Join('\n', [.. host.Notes, $"{options}"]), StringComparison.Ordinal);
        Assert.True(CommandLineParser.GetCommandLineOptions<CommandLineOptions>(["velmora.dll", "--peer"])!.Empty);
    }

    /// <summary>The command line changes single ones of them.</summary>
    [Fact]
    public void A_fetched_file_sets_everything_but_keys_and_folders()
    {
        using var host = TestHost.Start();
        var options = JsonSerializer.Deserialize<CommandLineOptions>(
            """
            {
                "RPCSERVERHOSTS": ["one"], "port": 0, // as written by hand
                "language": "ko", "privateKey": "5ec7e7", "keyStorePath": "/", "storagePath": "/",
            }
            """,
            CommandLineOptions.JsonOptions)!;
        Assert.Equal(["one"], options.RpcServerHosts);
        Assert.Equal((false, null, "ko"), (options.Empty, options.Port, options.Language));
        Assert.Equal((null, null, null), (options.PrivateKey, options.KeyStorePath, options.StoragePath));
        CommandLineParser.GetCommandLineOptions(["velmora.dll", "--language", "ja"], options);
        Assert.Equal(("ja", "one"), (options.Language, options.RpcServerHosts.Single()));
    }
}
