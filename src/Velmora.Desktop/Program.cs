using System.CommandLine;
using Velmora;
using Velmora.Engine;

var saveFrame = new Option<string?>("--save-frame") { Description = "Save the first screen as a PNG file and end; needs no display.", HelpName = "FILE" };
var raster = new Option<bool>("--raster") { Description = "Draw without the graphics card." };
var services = new Option<Uri?>("--live-asset-host")
{
    Description = "Play on the network whose services are there, instead of one of your own.", HelpName = "URL",
    CustomParser = result => Uri.TryCreate(result.Tokens.Single().Value, UriKind.Absolute, out var url) ? url : null,
};
var command = new RootCommand("Velmora, a role-playing game that lives on a blockchain.") { saveFrame, raster, services };
foreach (var (_, option) in CommandLineParser.OptionsOf<CommandLineOptions>())
{
    // The client reads them itself.
    command.Options.Add(new Option<string[]>($"--{option.Name}", option.Short == default ? [] : [$"-{option.Short}"])
    {
        Description = option.Help, Arity = ArgumentArity.ZeroOrMore, AllowMultipleArgumentsPerToken = true,
    });
}

command.SetAction(parsed =>
{
    try
    {
        if (parsed.GetValue(saveFrame) is { } file)
        {
            ClientProgram.SaveFrame(file);
            return 0;
        }

        return ClientProgram.Run(new("Velmora") { Raster = parsed.GetValue(raster) || !WindowHost.HasGraphicsCard }, parsed.GetValue(services));
    }
    catch (Exception e) when (e is NoWindowException or IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(e.Message); // the player can do something about it
        return 1;
    }
});
return command.Parse(args).Invoke();
