namespace Velmora.LocalNet.Services;

using System.Runtime.InteropServices;
using Libzarn.Crypto;

/// <summary>
/// Who stands where in a season. What a round brings counts for the order at once, but is shown apart until the round is over.
/// </summary>
internal sealed class ArenaTable
{
    private readonly Scores _scores;

    public ArenaTable(ArenaBooks books, ArenaSeason season, ArenaRound round)
    {
        _scores = books.GetScores(season.Id, round.Id);
        Order =
        [
            .. books.Users.OrderByDescending(user => ScoreOf(user.Hero) + ChangeOf(user.Hero))
                .ThenByDescending(user => user.Cp)
                .ThenBy(user => user.Hero),
        ];
    }

    public IReadOnlyList<ArenaBooks.User> Order { get; }

    public int RankOf(Address hero) => Order.ToList().FindIndex(user => user.Hero == hero) + 1;

    /// <summary>Before this round.</summary>
    public int ScoreOf(Address hero) => ArenaBooks.FirstScore + _scores.Before.GetValueOrDefault(hero);

    public int ChangeOf(Address hero) => _scores.InRound.GetValueOrDefault(hero);

    /// <summary>What the decided fights have brought to each hero before a round, and in it.</summary>
    internal sealed class Scores
    {
        public Scores(IEnumerable<ArenaBooks.Fight> fights, int season, int round, int decided)
        {
            (Season, Round, Decided) = (season, round, decided);
            foreach (var fight in fights.Where(fight => fight.Season == season && fight.IsVictory is not null))
            {
                var changes = fight.Round == round ? InRound : Before;
                CollectionsMarshal.GetValueRefOrAddDefault(changes, fight.Hero, out _) += fight.ChangeOf(fight.Hero);
                CollectionsMarshal.GetValueRefOrAddDefault(changes, fight.Offer.Opponent, out _) += fight.ChangeOf(fight.Offer.Opponent);
            }
        }

        public int Season { get; }

        public int Round { get; }

        /// <summary>How many fights had been decided when these were counted.</summary>
        public int Decided { get; }

        public Dictionary<Address, int> Before { get; } = [];

        public Dictionary<Address, int> InRound { get; } = [];
    }
}
