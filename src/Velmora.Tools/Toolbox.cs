/*
 * Gathers the commands under one root, runs the one that the arguments name and returns its exit
 * code. Commands check their numbers with AtLeast, whose exception Run turns into one line and
 * exit code 1.
 */
namespace Velmora.Tools;

using System.CommandLine;
using Velmora.Tools.Balance;
using Velmora.Tools.Gallery;
using Velmora.Tools.States;
using Velmora.Tools.Tables;
using Velmora.Tools.Timeline;

/// <summary>All commands of the program.</summary>
public static class Toolbox
{
    /// <summary>What cannot be done as it was asked for is told in a line.</summary>
    public static int Run(string[] args, TextWriter errors)
    {
        RootCommand root = new("Tools for those who build Velmora.")
        {
            TablesCommand.Create(),
            BalanceCommand.Create(),
            TimelineCommand.Create(),
            GalleryCommand.Create(),
            FramesCommand.Create(),
            SoundsCommand.Create(),
            StateCommand.Create(),
            BlockCommand.Create(),
        };
        try
        {
            // The library's own handler is switched off, or exceptions from a command would not
            // reach the catch below. Kinds not listed there go on to the caller.
            return root.Parse(args).Invoke(new() { EnableDefaultExceptionHandler = false });
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            errors.WriteLine(e.Message);
            return 1;
        }
    }

    internal static T AtLeast<T>(this ParseResult result, T least, Option<T> option)
        where T : IComparable<T>
    {
        // The bound itself is allowed: --players 1 passes, --players 0 throws.
        var value = result.GetValue(option)!;
        return value.CompareTo(least) >= 0 ? value : throw new FormatException($"{option.Name} must be at least {least}.");
    }
}
