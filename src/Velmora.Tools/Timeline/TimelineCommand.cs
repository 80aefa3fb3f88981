namespace Velmora.Tools.Timeline;

using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;

/// <summary>Plays newcomers by the real rules, each on a network of his own, and tells how the time went.</summary>
internal static class TimelineCommand
{
    private const int PlayersOfSeed = 1000;

    public static Command Create()
    {
        Option<int> players = new("--players") { Description = "Number of newcomers.", DefaultValueFactory = _ => 3 };
        Option<double> hours = new("--hours")
        {
            Description = "Hours that each plays without a pause.", DefaultValueFactory = _ => 3, CustomParser = ReadHours,
        };
        Option<int> days = new("--days") { Description = "Days on which each plays, in place of hours." };
        Option<int> minutes = new("--minutes") { Description = "Minutes of play on each of these days.", DefaultValueFactory = _ => 45 };
        Option<int> seed = new("--seed") { Description = "The same seed gives the same players.", DefaultValueFactory = _ => 1 };
        Command command =
            new("timeline", "Let newcomers play their first hours or days, and tell how it was.") { players, hours, days, minutes, seed };
        command.SetAction(result => Run(
            result.AtLeast(1, players), result.GetValue(seed), result.AtLeast(0, days),
            result.GetValue(days) > 0 ? result.AtLeast(1, minutes) : result.AtLeast(0.1, hours) * 60));
        return command;
    }

    /// <summary>The same on every machine: where numbers have a decimal comma, 0.5 would else be 5.</summary>
    private static double ReadHours(ArgumentResult given)
    {
        if (!double.TryParse(given.Tokens[0].Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var hours))
        {
            given.AddError("--hours takes a number, such as 0.5.");
        }

        return hours;
    }

    /// <param name="players">How many.</param>
    /// <param name="seed">Its players are like those of no other seed.</param>
    /// <param name="days">0 for hours at a stretch.</param>
    /// <param name="minutes">Of each day, or of all.</param>
    private static void Run(int players, int seed, int days, double minutes)
    {
        Newcomer[] all = [.. Enumerable.Range(seed * PlayersOfSeed, players).Select(number => new Newcomer(number))];
        Parallel.ForEach(all, newcomer => newcomer.Play(Math.Max(1, days) * minutes * 60));
        TimelineReport report = new(all, Console.Out);
        if (days == 0)
        {
            report.TellOfHours();
        }
        else
        {
            report.TellOfDays(days, minutes);
        }

        report.TellOfModes();
        report.TellOfBelongings();
    }
}
