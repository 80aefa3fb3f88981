/*
 * Writes what the diaries of all players hold as text tables, with columns parted by bars.
 * TellOfHours suits one long stretch of play and looks closely at the first hour, while TellOfDays
 * cuts the same clock into days of equal length; TellOfModes and TellOfBelongings fit both. The
 * players must have finished, since the diaries are read anew for each table. At least one player
 * is needed, because some lines tell of the first alone and others take averages.
 */
namespace Velmora.Tools.Timeline;

/// <summary>Tables of what players have lived through.</summary>
internal sealed class TimelineReport(IReadOnlyList<Newcomer> players, TextWriter output)
{
    private IEnumerable<Diary> Diaries => players.Select(player => player.Diary);

    public void TellOfHours()
    {
        output.WriteLine(
            "Player | first loss | won after | what had come to him | stage at 60 | at the end | fights | idle | in the first hour, longest without news or a new stage | longest before one stage, and in contests meanwhile");
        foreach (var (i, diary) in Diaries.Index())
        {
            // Minutes from the first loss to its cure. A cure is taken to imply a loss; without
            // one, reading FirstLoss would throw.
            var cure = diary.Cure is { } found ? $"{(found.Seconds - diary.FirstLoss!.Value.Seconds) / 60:0} min | {found.By}" : "- | -";
            var loss = diary.FirstLoss is { } lost ? $"stage {lost.Stage}, min {lost.Seconds / 60:0}" : "none";
            var stop = LongestStop(diary);
            output.WriteLine(
                $"{i + 1} | {loss} | {cure} | {StageAt(diary, 3600)} | {StageAt(diary, double.MaxValue)} | {diary.Fights.Sum(fight => fight.Count)}"
                + $" | {diary.Idle.Sum(idle => idle.Length) / 60:0} min | {LongestWithoutNews(diary):0} min | {stop.Minutes:0} min, stage {stop.Stage}, {stop.Elsewhere:0} min");
        }

        output.WriteLine(
            $"\nThe first player: {string.Join(", ", players[0].Diary.News.Select(news => $"{news.Seconds / 60:0} {news.What}"))}");
        output.WriteLine("\nMinutes | new to most players");
        // More than half must have had it: 2 of 3 players, but 3 of 4. Spans are five minutes
        // long, so minute 12.4 falls into 10-15, and a span with nothing new gets no row.
        foreach (var span in FirstMinutes()
            .Where(entry => entry.Players * 2 > players.Count)
            .GroupBy(entry => (int)entry.Minute / 5)
            .OrderBy(span => span.Key))
        {
            output.WriteLine(
                $"{5 * span.Key}-{(5 * span.Key) + 5} | {string.Join(", ", span.OrderBy(entry => entry.Minute).Select(entry => entry.What))}");
        }
    }

    public void TellOfDays(int days, double minutes)
    {
        output.WriteLine("Day | stages | fights | idle minutes | new to the first player");
        for (var day = 0; day < days; day++)
        {
            var start = day * minutes * 60;
            var end = (day + 1) * minutes * 60;
            // Where each player stood when the day ended, not how many stages he won on it.
            var stages = Diaries.Select(diary => StageAt(diary, end)).ToList();
            output.WriteLine(
                $"{day + 1} | {stages.Min()}-{stages.Max()} | {Diaries.Average(diary => diary.Fights.Where(fight => IsIn(fight.Seconds)).Sum(fight => fight.Count)):0}"
                + $" | {Diaries.Average(diary => diary.Idle.Where(idle => IsIn(idle.Seconds)).Sum(idle => idle.Length)) / 60:0}"
                + $" | {string.Join(", ", players[0].Diary.News.Where(news => IsIn(news.Seconds)).Select(news => news.What))}");

            // The start belongs to the day and the end to the next, so that nothing is counted on
            // two days.
            bool IsIn(double second) => second >= start && second < end;
        }

        output.WriteLine($"Stage at the end: {string.Join("; ", Diaries.Select(diary => StageAt(diary, double.MaxValue)))}");
        // A player who never lost leaves an empty place between the semicolons.
        output.WriteLine($"First loss at stage: {string.Join("; ", Diaries.Select(diary => diary.FirstLoss?.Stage))}");
        TellOfDaysWithout("a fight", diary => diary.Fights.Select(fight => fight.Seconds));
        TellOfDaysWithout("anything new", diary => diary.News.Select(news => news.Seconds));

        void TellOfDaysWithout(string what, Func<Diary, IEnumerable<double>> moments)
        {
            // Takes the days on which something happened away from 1 to the last. A move that ran
            // over the end falls on a day beyond that range and changes nothing.
            var empty = Diaries.Select(diary => Enumerable.Range(1, days).Except(moments(diary).Select(DayOf)).ToList());
            output.WriteLine(
                $"Days without {what}: {string.Join("; ", empty.Select(missing => missing.Count > 0 ? string.Join(' ', missing) : "none"))}");
        }

        // With 45 minutes a day, second 2699 is on day 1 and second 2700 on day 2.
        int DayOf(double seconds) => 1 + (int)(seconds / 60 / minutes);
    }

    public void TellOfModes()
    {
        output.WriteLine("\nMove | players | first minute | times each");
        // News holds things as well as moves; only names that some diary counts as a move are
        // kept. The average below is over all players, with 0 for those who never made it.
        foreach (var entry in FirstMinutes()
            .Where(entry => Diaries.Any(diary => diary.Moves.ContainsKey(entry.What)))
            .OrderBy(entry => entry.Minute))
        {
            output.WriteLine(
                $"{entry.What} | {entry.Players} | {entry.Minute:0} | {Diaries.Average(diary => diary.Moves.GetValueOrDefault(entry.What)):0.#}");
        }

        output.WriteLine("\nDuels, by how many stages the other is ahead: won");
        // Duels of all players are added up by the lead of the other, shown with its sign: +3, 0
        // or -2.
        foreach (var ahead in Diaries.SelectMany(diary => diary.Duels).GroupBy(duel => duel.Key).OrderBy(ahead => ahead.Key))
        {
            output.WriteLine($"{ahead.Key:+0;-0;0}: {ahead.Sum(duel => duel.Value.Won)} of {ahead.Sum(duel => duel.Value.All)}");
        }

        output.WriteLine("\nRefused:");
        foreach (var refusal in Diaries.SelectMany(diary => diary.Refusals).GroupBy(refusal => refusal.Key))
        {
            output.WriteLine($"{refusal.Key} | {refusal.Sum(count => count.Value)}");
        }
    }

    public void TellOfBelongings()
    {
        output.WriteLine("\nThing | came to each | went | difference | the most by one move");
        foreach (var thing in Diaries.SelectMany(diary => diary.Books)
            .GroupBy(entry => entry.Key, entry => entry.Value)
            .OrderByDescending(thing => thing.Sum(book => book.In)))
        {
            // Shared among all players, also those who never had the thing. The most by one move
            // is the record of a single player and no average.
            var came = thing.Sum(book => book.In) / players.Count;
            var went = thing.Sum(book => book.Out) / players.Count;
            var best = thing.MaxBy(book => book.Most);
            output.WriteLine($"{thing.Key} | {came} | {went} | {came - went} | {best.Most}, {best.By}");
        }
    }

    /// <summary>Of the first hour, without the time that he spent elsewhere meanwhile.</summary>
    private static (double Minutes, int Stage, double Elsewhere) LongestStop(Diary diary)
    {
        var longest = (Minutes: 0d, Stage: 0, Elsewhere: 0d);
        var last = 0d;
        // The end of the hour is added as if the next stage were won then, so that a wait still
        // open at minute 60 counts too. A player without any stage gets one wait of the whole
        // hour, before stage 1.
        foreach (var (seconds, stage) in diary.Stages.Where(stage => stage.Seconds < 3600).Append((3600, StageAt(diary, 3600) + 1)))
        {
            // A visit is stamped with its end and belongs to the wait in which it ended. With
            // stages at seconds 600 and 1500 and 300 seconds of contests between, the wait is
            // (1500 - 600 - 300) / 60 = 10 minutes. Of equal waits the first stays.
            var elsewhere = diary.Elsewhere.Where(visit => visit.Seconds > last && visit.Seconds <= seconds).Sum(visit => visit.Length);
            var minutes = (seconds - last - elsewhere) / 60;
            longest = minutes > longest.Minutes ? (minutes, stage, elsewhere / 60) : longest;
            last = seconds;
        }

        return longest;
    }

    /// <summary>Of the first hour, in minutes.</summary>
    private static double LongestWithoutNews(Diary diary)
    {
        var first = diary.News.Select(news => news.Seconds)
            .Concat(diary.Stages.Select(stage => stage.Seconds))
            .Where(second => second < 3600)
            .Append(3600)
            .Order()
            .ToList();
        // Pairs each moment with the one before it, the first with 0. Moments at 120, 900 and 3600
        // give gaps of 120, 780 and 2700 seconds, so 45 minutes.
        return first.Zip(first.Prepend(0), (next, last) => next - last).Max() / 60;
    }

    /// <summary>
    /// Needs Stages in order of time, as it takes the last one that is not later than the given
    /// second. Before the first win it gives 0.
    /// </summary>
    private static int StageAt(Diary diary, double second) => diary.Stages.LastOrDefault(stage => stage.Seconds <= second).Stage;

    /// <summary>The middle one of those who have had it.</summary>
    private IEnumerable<(string What, double Minute, int Players)> FirstMinutes() => Diaries.SelectMany(diary => diary.News)
        .GroupBy(news => news.What)
        .Select(same => (same.Key, same.Select(news => news.Seconds / 60).Order().ElementAt(same.Count() / 2), same.Count()));
}
