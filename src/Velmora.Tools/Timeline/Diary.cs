namespace Velmora.Tools.Timeline;

/// <summary>What a player has lived through, with the second in which it was.</summary>
internal sealed class Diary
{
    private readonly HashSet<string> _known = [];

    public List<(double Seconds, string What)> News { get; } = [];

    public List<(double Seconds, int Stage)> Stages { get; } = [];

    /// <summary>Every play of a stage, also those of a sweep.</summary>
    public List<(double Seconds, int Count)> Fights { get; } = [];

    public List<(double Seconds, double Length)> Idle { get; } = [];

    /// <summary>In contests that do not lead up the road.</summary>
    public List<(double Seconds, double Length)> Elsewhere { get; } = [];

    public (double Seconds, int Stage)? FirstLoss { get; set; }

    /// <summary>When that stage was won, and what had come to him since.</summary>
    public (double Seconds, string By)? Cure { get; set; }

    /// <summary>What he has done, and how often.</summary>
    public SortedDictionary<string, int> Moves { get; } = new(StringComparer.Ordinal);

    /// <summary>What has come and gone of everything that can be counted, and the most that came by one move.</summary>
    public Dictionary<string, (long In, long Out, long Most, string By)> Books { get; } = [];

    /// <summary>What the rules did not let him do. A player who keeps to what the windows offer is never refused.</summary>
    public SortedDictionary<string, int> Refusals { get; } = new(StringComparer.Ordinal);

    /// <summary>Duels by how many stages the other one stands above him.</summary>
    public SortedDictionary<int, (int Won, int All)> Duels { get; } = [];

    public bool IsNew(string what) => !_known.Contains(what);

    public void Note(double seconds, string what)
    {
        if (_known.Add(what))
        {
            News.Add((seconds, what));
        }
    }

    public void Book(string thing, long change, string move)
    {
        var (income, spent, most, by) = Books.GetValueOrDefault(thing, (0, 0, 0, ""));
        (most, by) = change > most ? (change, move) : (most, by);
        Books[thing] = (income + Math.Max(0, change), spent + Math.Max(0, -change), most, by);
    }

    public static void Count<T>(IDictionary<T, int> counts, T what, int more = 1) =>
        counts[what] = (counts.TryGetValue(what, out var count) ? count : 0) + more;
}
