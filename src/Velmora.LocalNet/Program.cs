using System.CommandLine.Invocation;
using System.Globalization;
using System.Runtime.InteropServices;
using Libzarn.RocksDBStore;
using Serilog;
using Velmora.Blockchain;
using Velmora.LocalNet;
using Velmora.Rpc;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Log.Logger = new LoggerConfiguration().MinimumLevel.Error().WriteTo.Sink(new ErrorOutput()).CreateLogger();
NativeCrypto.Install();
DirectLine.Install();
var read = LocalNetOptions.Command(async (options, asked) =>
{
    Speaker.IsHeardByGame = options.ParentPipe;
    using var end = CancellationTokenSource.CreateLinkedTokenSource(asked);
    using var closing = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => // whoever closes the terminal means the same as Ctrl+C
    {
        signal.Cancel = true;
        end.Cancel();
        if (OperatingSystem.IsWindows())
        {
            Thread.Sleep(Timeout.Infinite); // the program ends there as soon as this returns
        }
    });
    var cancellation = end.Token;

    // The client that started us keeps our standard input open for as long as it lives.
    var parentGone = options.ParentPipe
        ? Task.Run(() => Console.OpenStandardInput().CopyTo(Stream.Null), cancellation)
        : Task.Delay(Timeout.Infinite, cancellation);
    while (true)
    {
        try
        {
            await using var host = await Task.Run(() => LocalNetHost.StartAsync(options)).WaitAsync(cancellation);
            Speaker.Greet(host.Greeting);
            await host.RunAsync(parentGone, cancellation);
            if (!host.IsInPlace)
            {
                Environment.Exit(0); // a farewell would be written into somebody else's chain
            }

            return 0;
        }
        catch (FolderInUseException e) when (!options.Reset && (e.Greeting is null || options.IsAt(e.Greeting)))
        {
            try
            {
                if (e.Greeting is { } greeting && await Lodgers.TryLodgeAsync(greeting, parentGone, cancellation))
                {
                    return 0;
                }
            }
            catch (TimeoutException silence)
            {
                Speaker.Fail(silence);
                return 1;
            }

            await Task.Delay(TimeSpan.FromSeconds(0.5), cancellation); // it is just starting, or ending
        }
        catch (OperationCanceledException) when (cancellation.IsCancellationRequested)
        {
            return 0; // nobody was promised anything yet, and the next start goes on from here
        }
        catch (Exception e)
        {
            if (e is not (IOException or UnauthorizedAccessException or RocksDbException))
            {
                Log.Error(e, "Nobody has thought of this");
            }

            // Whoever has started the program can do something about it.
            Speaker.Fail(e is FolderInUseException && !options.Reset
                ? new IOException($"{e.Message} It listens at other ports: close the game first, or whatever else has started it.")
                : e);
            return 1;
        }
    }
}).Parse(args);
if (read.Action is ParseErrorAction refusal)
{
    refusal.ShowHelp = false;
    refusal.ShowTypoCorrections = false; // one line says which option it is
}

// The last block takes a while on a slow machine, and after that time the program ends by force.
return await read.InvokeAsync(new() { ProcessTerminationTimeout = TimeSpan.FromMinutes(1) });
