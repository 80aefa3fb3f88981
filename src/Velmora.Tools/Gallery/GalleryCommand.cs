namespace Velmora.Tools.Gallery;

using System.CommandLine;
using Velmora.Art;
using Velmora.Engine.Synthesis;
using Velmora.L10n;

internal static class GalleryCommand
{
    public static Command Create()
    {
        var save =
            new Option<DirectoryInfo>("--save") { Description = "The folder for pages and sounds.", HelpName = "DIR", Required = true };
        var only = new Option<string[]>("--only")
        {
            Description = "Only pages and sounds whose names begin with one of these.", HelpName = "NAME",
            AllowMultipleArgumentsPerToken = true,
        };
        var language = new Option<LanguageType>("--language") { Description = "The language of the texts." };
        var narrow = new Option<bool>("--narrow") { Description = "Windows as on a screen of 1024 x 768." };
        var command = new Command(
            "gallery", "Save a picture of everything that the game shows, and all sounds; needs no display.")
        {
            save, only, language, narrow,
        };
        command.SetAction(parsed =>
        {
            var folder = parsed.GetRequiredValue(save);
            var names = parsed.GetValue(only) ?? [];
            HashSet<string> unknown = [.. names];
            folder.Create();
            Pages.Language = parsed.GetValue(language);
            Pages.AreNarrow = parsed.GetValue(narrow);
            foreach (var page in Pages.All.Where(page => IsWanted(page.Name)))
            {
                var file = Path.Combine(folder.FullName, page.Name + ".png");
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                page.Save(file);
                Console.WriteLine(page.Name);
            }

            ArtCatalogue.Tell();
            foreach (var name in Sounds.Names.Where(IsWanted))
            {
                Sounds.Find(name)!.Render().Save(Path.Combine(folder.FullName, name + ".wav"));
                Console.WriteLine(name);
            }

            foreach (var name in unknown)
            {
                Console.Error.WriteLine($"No page and no sound begins with {name}.");
            }

            return unknown.Count == 0 ? 0 : 1;

            bool IsWanted(string name) => names.Length == 0 || unknown.RemoveWhere(name.StartsWith) > 0 || names.Any(name.StartsWith);
        });
        return command;
    }
}
