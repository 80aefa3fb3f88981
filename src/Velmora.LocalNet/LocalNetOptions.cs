namespace Velmora.LocalNet;

using System.CommandLine;
using System.Globalization;
using System.Net;
using System.Numerics;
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
        var http = Count("--http", "Port of the web services; 0 takes a free one.", defaults.Http, IPEndPoint.MaxPort);
        var grpc = Count("--grpc", "Port of the node; 0 takes a free one.", defaults.Grpc, IPEndPoint.MaxPort);
        var blocks = new Option<string>("--blocks")
        {
            Description = "Seconds between blocks, or \"demand\".",
            DefaultValueFactory = _ => $"{defaults.BlockInterval!.Value.TotalSeconds}",
        };
        blocks.Validators.Add(result =>
        {
            if (!TryReadInterval(result.GetValueOrDefault<string>(), out _))
            {
                result.AddError("--blocks takes a number of seconds, from 0.001 to 86400, or \"demand\".");
            }
        });
        var warmup = Count("--warmup", "Blocks that a chain has at least; missing ones are made, empty.", defaults.Warmup);
        var purse = Count("--purse", "Money for each new account.", defaults.Purse);
        var residents = Count("--residents", "Heroes that the house plays.", 8, Services.Residents.Most);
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

    /// <summary>An option that takes no number below 0, nor one above <paramref name="most"/>.</summary>
    private static Option<T> Count<T>(string name, string description, T standard, T? most = null)
        where T : struct, INumber<T> => new(name)
    {
        Description = description,
        DefaultValueFactory = _ => standard,
        CustomParser = result =>
        {
            if (!T.TryParse(result.Tokens[0].Value, CultureInfo.InvariantCulture, out var number) || number < T.Zero || number > most)
            {
                result.AddError($"{name} takes a number from 0 {(most is null ? "on" : $"to {most}")}.");
            }

            return number;
        },
    };

    private static bool TryReadInterval(string? text, out TimeSpan? interval)
    {
        interval = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)
            && seconds is >= 0.001 and <= 86400
            ? TimeSpan.FromSeconds(seconds)
            : null;
        return interval is not null || text == "demand";
    }
}
