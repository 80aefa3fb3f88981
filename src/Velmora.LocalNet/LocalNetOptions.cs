namespace Velmora.LocalNet;

using System.CommandLine;
using Velmora.Rpc;

/// <summary>What a local network is started with.</summary>
public sealed record LocalNetOptions
{
    public const string InMemory = "memory";

    /// <summary>A folder, or <see cref="InMemory"/>.</summary>
    public string Data { get; init; } = WorldFolder.Standard;

    /// <summary>0 takes a free port.</summary>
    public int Http { get; init; }

    public int Grpc { get; init; }

    /// <summary>The time between blocks; without one they are made on demand.</summary>
    public TimeSpan? BlockInterval { get; init; } = TimeSpan.FromSeconds(3);

    /// <summary>Empty blocks that a chain begins with, so that the first rewards are due.</summary>
    public int Warmup { get; init; } = 2600;

    /// <summary>What each new account is given, in whole units of the game's money.</summary>
    public long Purse { get; init; } = 1000;

    /// <summary>Heroes that the house plays; more than a handful would slow down each block.</summary>
    public int Residents { get; init; }

    /// <summary>End when standard input closes and nobody is joined.</summary>
    public bool ParentPipe { get; init; }

    public bool Reset { get; init; }

    /// <summary>Hand out the key that all guests share. On a network of one's own, a guest would only lose his hero.</summary>
    public bool Guests { get; init; }

    /// <summary>A start that finds more than this leaves the states of old blocks behind.</summary>
    public long MostStateBytes { get; init; } = 256L << 20;

    /// <summary>Whether a network that runs already listens where this one should.</summary>
    internal bool IsAt(NetworkGreeting greeting) =>
        (Http == 0 || Http == greeting.Http.Port) && (Grpc == 0 || Grpc == greeting.Grpc.Port);

    internal static RootCommand Command(Func<LocalNetOptions, CancellationToken, Task<int>> run)
    {
        var defaults = new LocalNetOptions();
        var data =
            new Option<string>("--data") { Description = $"Data folder, or \"{InMemory}\".", DefaultValueFactory = _ => defaults.Data };
        var http = new Option<int>("--http") { Description = "Port of the web services; 0 takes a free one." };
        var grpc = new Option<int>("--grpc") { Description = "Port of the node; 0 takes a free one." };
        var blocks = new Option<string>("--blocks")
        {
            Description = "Seconds between blocks, or \"demand\".",
            DefaultValueFactory = _ => $"{defaults.BlockInterval!.Value.TotalSeconds}",
        };
        blocks.Validators.Add(result =>
        {
            if (!TryReadInterval(result.GetValueOrDefault<string>(), out _))
            {
                result.AddError("--blocks takes a number of seconds above 0, or \"demand\".");
            }
        });
        var warmup = new Option<int>("--warmup")
        {
            Description = "Empty blocks that a new chain begins with.", DefaultValueFactory = _ => defaults.Warmup,
        };
        var purse = new Option<long>("--purse") { Description = "Money for each new account.", DefaultValueFactory = _ => defaults.Purse };
        var residents = new Option<int>("--residents") { Description = "Heroes that the house plays.", DefaultValueFactory = _ => 8 };
        var parentPipe = new Option<bool>("--parent-pipe") { Description = "End when standard input closes and nobody is joined." };
        var reset = new Option<bool>("--reset") { Description = "Start a new chain; the old data is moved aside." };
        var guests = new Option<bool>("--guests") { Description = "Let everybody look around with a key that all guests share." };
        var command = new RootCommand("The local network of Velmora: a game node and its services.")
        {
            data, http, grpc, blocks, warmup, purse, residents, parentPipe, reset, guests,
        };
        command.SetAction((result, cancellation) => run(
            new()
            {
                Data = result.GetValue(data)!,
                Http = result.GetValue(http),
                Grpc = result.GetValue(grpc),
                BlockInterval = TryReadInterval(result.GetValue(blocks), out var interval) ? interval : null,
                Warmup = result.GetValue(warmup),
                Purse = result.GetValue(purse),
                Residents = result.GetValue(residents),
                ParentPipe = result.GetValue(parentPipe),
                Reset = result.GetValue(reset),
                Guests = result.GetValue(guests),
            },
            cancellation));
        return command;
    }

    private static bool TryReadInterval(string? text, out TimeSpan? interval)
    {
        interval = double.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var seconds) && seconds > 0
            ? TimeSpan.FromSeconds(seconds)
            : null;
        return interval is not null || text == "demand";
    }
}
