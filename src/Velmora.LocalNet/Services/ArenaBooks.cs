namespace Velmora.LocalNet.Services;

using Libzarn.Crypto;
using Libzarn.Types.Tx;

public enum BattleStatus
{
    TOKEN_ISSUED,
    TRACKING,
    NOT_FOUND_BATTLE_ACTION,
    INVALID_BATTLE,
    DUPLICATE_TRANSACTION,
    TX_FAILED,
    SUCCESS,
    NO_REMAINING_TICKET,
    EXPIRED,
}

public enum PurchaseStatus
{
    PENDING,
    TRACKING,
    NOT_FOUND_TRANSFER_ASSETS_ACTION,
    INSUFFICIENT_PAYMENT,
    INVALID_RECIPIENT,
    DUPLICATE_TRANSACTION,
    TX_FAILED,
    SUCCESS,
    NO_REMAINING_PURCHASE_COUNT,
}

/// <summary>
/// What the arena writes down. Scores, ranks and tickets all follow from it. An entry never changes: a new one takes its place.
/// </summary>
internal sealed class ArenaBooks
{
    public const int FirstScore = 1000;

    private ArenaTable.Scores? _scores;

    public List<User> Users { get; init; } = [];

    public List<Draw> Draws { get; init; } = [];

    public List<Fight> Fights { get; init; } = [];

    public List<Purchase> Purchases { get; init; } = [];

    /// <summary>The newest number of a fight or a purchase.</summary>
    public int LastId { get; set; }

    public User? Find(Address hero) => Users.Find(user => user.Hero == hero);

    /// <summary>A hero who comes to the arena, as he says he is.</summary>
    public User Register(User user)
    {
        var place = Users.FindIndex(known => known.Hero == user.Hero);
        if (place < 0)
        {
            Users.Add(user);
        }
        else
        {
            Users[place] = user;
        }

        return user;
    }

    public int NextId() => ++LastId;

    /// <summary>Counts only when another fight has been decided, as many look at the table between two fights.</summary>
    public ArenaTable.Scores GetScores(int season, int round)
    {
        var decided = Fights.Count(fight => fight.IsVictory is not null);
        return _scores is { } known && (known.Season, known.Round, known.Decided) == (season, round, decided)
            ? known
            : _scores = new(Fights, season, round, decided);
    }

    /// <summary>Leaves out what nobody asks for any more. Purchases stay, as each payment counts once.</summary>
    public void Forget(int beforeSeason)
    {
        Draws.RemoveAll(draw => draw.Season < beforeSeason);
        Fights.RemoveAll(fight => fight.Season < beforeSeason);
        _scores = null; // as many may have been decided since as are left out
    }

    internal sealed record User(Address Hero, string NameWithHash, int PortraitId, long Cp, int Level);

    /// <summary>Opponents that were found for a hero.</summary>
    internal sealed record Draw(Address Hero, int Season, int Round, IReadOnlyList<Offer> Offers)
    {
        public bool Shows(Address opponent) => Offers.Any(offer => offer.Opponent == opponent);
    }

    internal sealed record Offer(Address Opponent, int GainOnWin, int LossOnLose);

    internal sealed record Fight(int Id, Address Hero, int Season, int Round, int Draw, Offer Offer, string Token, long Block)
    {
        public TxId? TxId { get; init; }

        public BattleStatus Status { get; init; }

        public bool? IsVictory { get; init; }

        public bool IsOpen => Status is BattleStatus.TOKEN_ISSUED or BattleStatus.TRACKING;

        /// <summary>Whoever wins takes half of it from the other.</summary>
        public int ChangeOf(Address hero) =>
            IsVictory is not { } isVictory ? 0
            : hero == Hero ? (isVictory ? Offer.GainOnWin : Offer.LossOnLose)
            : hero == Offer.Opponent ? -(isVictory ? Offer.GainOnWin : Offer.LossOnLose) / 2
            : 0;
    }

    internal sealed record Purchase(
        int Id, Address Hero, string Kind, int Season, int Round, int Count, decimal Price, TxId TxId, long Block)
    {
        public PurchaseStatus Status { get; init; }

        public decimal? AmountPaid { get; init; }

        public bool IsOpen => Status is PurchaseStatus.PENDING or PurchaseStatus.TRACKING;
    }
}
