/*
 * Checks that a Journey ends in the same state whatever the process, culture and time zone. The
 * test starts its own program again to run only Play_and_tell, plays a journey here meanwhile, and
 * compares the two hashes. The other process hands its hash back on standard output, marked by
 * Result.
 */
namespace Velmora.Tests.Playthroughs;

using System.Diagnostics;

public class JourneyTests
{
    private const string Result = "The world's hash is ";

    [Fact]
    public async Task A_journey_ends_in_the_same_world_in_every_process()
    {
        // Started first and awaited last, so that both journeys run side by side.
        var elsewhere = PlayElsewhere("ar-SA", "Asia/Riyadh");
        Assert.Equal(new Journey().Play(), await elsewhere);
    }

    /// <summary>Run by the other test, in a process of its own.</summary>
    [Fact(Explicit = true)]
    public void Play_and_tell() => Console.WriteLine(Result + new Journey().Play());

    private static async Task<string> PlayElsewhere(string culture, string timeZone)
    {
        using var process = Process.Start(new ProcessStartInfo(
            Environment.ProcessPath!,
            ["-method", $"{typeof(JourneyTests).FullName}.{nameof(Play_and_tell)}", "-explicit", "only", "-culture", culture])
        {
            Environment = { ["TZ"] = timeZone },
            RedirectStandardOutput = true,
        })!;
        var output = await process.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        // Without a marked line the whole output is returned, so the failed comparison shows what
        // went wrong over there.
        return output.Split('\n').FirstOrDefault(line => line.Contains(Result, StringComparison.Ordinal))?.Split(Result)[1].Trim()
            ?? output;
    }
}
