namespace Velmora.Tools.Gallery;

using System.CommandLine;

internal static class GalleryCommand
{
    public static Command Create()
    {
        var save = new Option<DirectoryInfo>("--save") { Description = "The folder for the pages.", HelpName = "DIR", Required = true };
        var only = new Option<string[]>("--only") { Description = "Only pages whose names begin with one of these.", HelpName = "NAME", AllowMultipleArgumentsPerToken = true };
        var command = new Command("gallery", "Saves a picture of everything that the game shows; needs no display.") { save, only };
        command.SetAction(parsed =>
        {
            var folder = parsed.GetRequiredValue(save);
            folder.Create();
            foreach (var page in Pages.All.Where(page => parsed.GetValue(only) is not { Length: > 0 } names || names.Any(page.Name.StartsWith)))
            {
                page.Save(Path.Combine(folder.FullName, page.Name + ".png"));
                Console.WriteLine(page.Name);
            }
        });
        return command;
    }
}
