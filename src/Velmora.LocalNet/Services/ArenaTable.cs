namespace Velmora.LocalNet.Services;

using System.Runtime.InteropServices;
using Libzarn.Crypto;

/// <summary>
/// Who stands where in a season. What a round brings counts for the order at once, but is shown apart until the round is over.
/// </summary>
internal sealed class ArenaTable
{
    private readonly Dictionary<Address, int> _before = [], _inRound = [];

    public ArenaTable(ArenaBooks books, ArenaSeason season, ArenaRound round)
    {
        foreach (var fight in books.Fights.Where(fight => fight.Season == season.Id && fight.IsVictory is not null))
        {
            var changes = fight.Round == round.Id ? _inRound : _before;
            CollectionsMarshal.GetValueRefOrAddDefault(changes, fight.Hero, out _) += fight.ChangeOf(fight.Hero);
            CollectionsMarshal.GetValueRefOrAddDefault(changes, fight.Offer.Opponent, out _) += fight.ChangeOf(fight.Offer.Opponent);
        }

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
    public int ScoreOf(Address hero) => ArenaBooks.FirstScore + _before.GetValueOrDefault(hero);

    public int ChangeOf(Address hero) => _inRound.GetValueOrDefault(hero);
}
