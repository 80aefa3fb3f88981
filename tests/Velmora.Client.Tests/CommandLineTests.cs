namespace Velmora.Client.Tests;

using System.Text.Json;
using Velmora.Engine;

public class CommandLineTests
{
    [Fact]
    public void Options_are_read_as_they_are_given_and_the_key_is_told_to_nobody()
    {
        using var host = TestHost.Start();
        var options = CommandLineParser.GetCommandLineOptions<CommandLineOptions>(CommandLineParser.Parse(
            "--private-key", "5ec7e7", "--rpc-server-hosts", "one", "two", "--maintenance", "--port=7", "-V", "1/x",
            "--sentry-sample-rate", "0.5"))!;
        Assert.Equal(
            (false, "5ec7e7", true, 7, "1/x", 0.5),
            (options.Empty, options.PrivateKey, options.Maintenance, options.Port, options.AppProtocolVersion, options.SentrySampleRate));
        Assert.Equal(["one", "two"], options.RpcServerHosts);
        Assert.Contains("[rpc-server-hosts]\n            one\n            two\n", $"{options}", StringComparison.Ordinal);

        Assert.Null(CommandLineParser.GetCommandLineOptions<CommandLineOptions>(
            CommandLineParser.Parse("--rpc-server-port", "--private-key=5ec7e7")));
        Assert.Contains(
            host.Notes, note => note.Contains("cannot be read: --rpc-server-port takes a whole number.", StringComparison.Ordinal));
        Assert.DoesNotContain("5ec7e7", string.Join('\n', [.. host.Notes, $"{options}"]), StringComparison.Ordinal);
        Assert.True(CommandLineParser.GetCommandLineOptions<CommandLineOptions>(CommandLineParser.Parse("--peer"))!.Empty);
    }

    /// <summary>Whoever has mistyped something reads one line that names it.</summary>
    [Theory]
    [InlineData("--port takes a whole number.", "--port", "abc")]
    [InlineData("--sentry-sample-rate takes a number.", "--sentry-sample-rate", "0,5")]
    [InlineData("--language takes one of: en (English), ko (Korean)", "--language", "Klingon")]
    [InlineData(
        "--language takes one of: en (English), ko (Korean), pt-BR (Portuguese), ja (Japanese), zh-Hans (ChineseSimplified), th (Thai), "
            + "es (Spanish), id (Indonesian), zh-Hant (ChineseTraditional), tl (Tagalog), vi (Vietnam)",
        "--language", "Russian")]
    [InlineData("--private-key takes a value.", "--private-key")]
    [InlineData(null, "--language", "")]
    [InlineData(null, "--language", "korean")]
    [InlineData(null, "--language", "pt_BR")]
    public void What_cannot_be_read_is_refused(string? why, params string[] arguments)
    {
        var message = CommandLineParser.Parse(arguments).Errors.SingleOrDefault()?.Message;
        Assert.Equal(why, message?[..Math.Min(message.Length, why?.Length ?? 0)]);
    }

    [Fact]
    public void Keys_lie_in_a_folder()
    {
        var refusal = Assert.Single(CommandLineParser.Parse("--keystore-path", Environment.ProcessPath!).Errors);
        Assert.Equal("--keystore-path takes a folder, not a file.", refusal.Message);
        Assert.Empty(CommandLineParser.Parse("--keystore-path", AppContext.BaseDirectory).Errors);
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
        CommandLineParser.GetCommandLineOptions(CommandLineParser.Parse("--language", "ja"), options);
        Assert.Equal(("ja", "one"), (options.Language, options.RpcServerHosts.Single()));
    }
}
