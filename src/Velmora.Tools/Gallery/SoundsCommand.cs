namespace Velmora.Tools.Gallery;

using System.CommandLine;
using Velmora.Art;
using Velmora.Engine.Synthesis;

/// <summary>Measures what the ear would complain about: what is too loud, what clicks.</summary>
internal static class SoundsCommand
{
    public static Command Create()
    {
        var only = new Option<string>("--only")
        {
            Description = "Only sounds whose names begin so.", HelpName = "NAME", DefaultValueFactory = _ => string.Empty,
        };
        var command = new Command("sounds", "Measure every sound and piece of music.") { only };
        command.SetAction(parsed =>
        {
            var wanted = parsed.GetValue(only)!;
            ArtCatalogue.Tell();
            string[] names = [.. Sounds.Names.Where(name => name.StartsWith(wanted, StringComparison.Ordinal))];
            if (names.Length == 0)
            {
                Console.Error.WriteLine($"No sound begins with {wanted}.");
                return 1;
            }

            Console.WriteLine("name                               seconds  loudness  wanted   peak    seam");
            foreach (var name in names)
            {
                var recipe = Sounds.Find(name)!;
                var samples = recipe.Render();
                Console.WriteLine(FormattableString.Invariant(
                    $"{name,-34} {samples.Seconds,7:F2} {samples.Loudness,9:F1} {recipe.Loudness,7:F1} {samples.Peak,6:F2} {Seam(samples),7:F4}"));
            }

            return 0;
        });
        return command;
    }

    /// <summary>
    /// The jump from the last value to the first, where the ear would hear a click, or what is left at the end of a
    /// sound that does not loop.
    /// </summary>
    private static float Seam(Samples samples)
    {
        var frames = samples.Frames;
        return Math.Abs(frames[^2] - (samples.Loops ? frames[0] : 0)) / (float)short.MaxValue;
    }
}
