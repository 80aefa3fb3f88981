namespace Velmora.Helper;

/// <summary>Ids of things that are made outside the rules' evaluation: a player's new action, a fighter in a replay.</summary>
public static class NewId
{
    /// <summary>Tests replace it.</summary>
    public static Func<Guid> Source { get; set; } = Guid.NewGuid;

    public static Guid Create() => Source();
}
