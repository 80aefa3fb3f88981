using System.CommandLine;
using System.CommandLine.Invocation;
using Velmora;
using Velmora.Engine;
using Velmora.Rpc;

var saveFrame = new Option<string?>("--save-frame")
{
    Description = "Save the first screen as a PNG file and end; needs no display.", HelpName = "FILE",
};
var raster = new Option<bool>("--raster") { Description = "Draw without the graphics card." };
var services = new Option<Uri?>("--live-asset-host")
{
    Description = "Play on the network whose services are there, instead of one of your own.", HelpName = "URL",
    CustomParser = result =>
    {
        if (WebAddress.TryParse(result.Tokens.Single().Value, out var url))
        {
            return url;
        }

        result.AddError("--live-asset-host takes an address that begins with http:// or https://.");
        return null;
    },
};
var network = OperatingSystem.IsWindows() ? "velmora-localnet" : "./play network";
var command = new RootCommand($"Velmora, a role-playing game that lives on a blockchain. \"{network}\" starts a network alone.")
{
    saveFrame, raster, services,
};
foreach (var option in CommandLineParser.Options)
{
    command.Options.Add(option);
}

command.SetAction(parsed =>
{
    DirectLine.Install();
    try
    {
        if (parsed.GetValue(saveFrame) is { } file)
        {
            ClientProgram.SaveFrame(file, parsed);
            return 0;
        }

        return ClientProgram.Run(
            new("Velmora") { Raster = parsed.GetValue(raster) || !WindowHost.HasGraphicsCard }, parsed, parsed.GetValue(services));
    }
    catch (Exception e) when (e is NoWindowException or IOException or UnauthorizedAccessException)
    {
        ConsoleLog.WriteLine(e.Message); // the player can do something about it
        if (parsed.GetValue(saveFrame) is null)
        {
            WindowHost.Tell("Velmora", e.Message); // started from an icon, the program has no console
        }

        return 1;
    }
});
var read = command.Parse(args);
if (read.Action is ParseErrorAction refusal)
{
    refusal.ShowHelp = false;
    refusal.ShowTypoCorrections = false; // one line says which option it is
}

return read.Invoke();
