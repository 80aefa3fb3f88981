using System.CommandLine;
using Velmora;
using Velmora.Engine;

var saveFrame = new Option<string?>("--save-frame") { Description = "Save the first screen as a PNG file and end; needs no display.", HelpName = "FILE" };
var raster = new Option<bool>("--raster") { Description = "Draw without the graphics card." };
var command = new RootCommand("Velmora, a role-playing game that lives on a blockchain.") { saveFrame, raster };
command.SetAction(parsed =>
{
    if (parsed.GetValue(saveFrame) is { } file)
    {
        ClientProgram.SaveFrame(file);
        return 0;
    }

    return ClientProgram.Run(new("Velmora") { Raster = parsed.GetValue(raster) });
});
return command.Parse(args).Invoke();
