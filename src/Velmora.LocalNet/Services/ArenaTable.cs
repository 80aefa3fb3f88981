namespace Velmora.LocalNet.Services;

using Libzarn.Crypto;

/// <summary>
/// Who stands where in a season. What a round brings counts for the order at once, but is shown apart until the round is over.
/// </summary>
internal sealed class ArenaTable(ArenaBooks books, ArenaSeason season, ArenaRound round)
{
    private readonly List<ArenaBooks.Fight> _fights = books.Fights.FindAll(
        fight => fight.Season == season.Id && fight.IsVictory is not null);

    public IReadOnlyList<ArenaBooks.User> Order =>
        [.. books.Users.OrderByDescending(user => ScoreOf(user.Hero) + ChangeOf(user.Hero))
            .ThenByDescending(user => user.Cp)
            .ThenBy(user => user.Hero)];

    public int RankOf(Address hero) => Order.ToList().FindIndex(user => user.Hero == hero) + 1;

    /// <summary>Before this round.</summary>
    public int ScoreOf(Address hero) =>
        ArenaBooks.FirstScore + _fights.Where(fight => fight.Round != round.Id).Sum(fight => fight.ChangeOf(hero));

    public int ChangeOf(Address hero) => _fights.Where(fight => fight.Round == round.Id).Sum(fight => fight.ChangeOf(hero));

    public (int Won, int Lost) FightsOf(Address hero, bool inRound = false)
    {
        var own = _fights.FindAll(fight => fight.Hero == hero && (!inRound || fight.Round == round.Id));
        return (own.Count(fight => fight.IsVictory == true), own.Count(fight => fight.IsVictory == false));
    }
}
