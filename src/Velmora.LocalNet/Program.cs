using System.Globalization;
using Velmora.Blockchain;
using Velmora.LocalNet;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
NativeCrypto.Install();
return await LocalNetOptions.Command(async (options, cancellation) =>
{
    await using var host = await LocalNetHost.StartAsync(options);
    Console.WriteLine(host.Greeting);
    await host.RunAsync(cancellation);
}).Parse(args).InvokeAsync();
