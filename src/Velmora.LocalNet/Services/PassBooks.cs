namespace Velmora.LocalNet.Services;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>What heroes have earned and taken in each season.</summary>
internal sealed class PassBooks
{
    public List<Progress> Heroes { get; init; } = [];

    /// <summary>Seasons that somebody has given other times.</summary>
    public List<Times> Moved { get; init; } = [];

    public (DateTimeOffset Start, DateTimeOffset End) PeriodOf(PassType type, int season) =>
        Moved.Find(moved => moved.Type == type && moved.Season == season) is { } times
            ? (times.Start, times.End)
            : PassCalendar.PeriodOf(season);

    /// <summary>To look at: whoever has done nothing yet is not written down.</summary>
    public Progress Of(Address hero, PassType type, int season) =>
        Heroes.Find(known => known.Hero == hero && known.Type == type && known.Season == season) ?? new(hero, type, season);

    /// <summary>To change.</summary>
    public Progress Note(Address hero, PassType type, int season)
    {
        var progress = Of(hero, type, season);
        if (!Heroes.Contains(progress))
        {
            Heroes.Add(progress);
        }

        return progress;
    }

    internal sealed record Times(PassType Type, int Season, DateTimeOffset Start, DateTimeOffset End);

    internal sealed record Progress(Address Hero, PassType Type, int Season)
    {
        public int Exp { get; set; }

        public int LastNormalClaim { get; set; }

        public int LastPremiumClaim { get; set; }

        /// <summary>Written down, too, and read after the points: whoever had a level keeps it when the table asks more for it.</summary>
        public int Level
        {
            get => PassCalendar.Levels[Type].Count(level => level.Exp <= Exp);
            init => Exp = PassCalendar.Levels[Type].Take(value).Select(level => level.Exp).Append(Exp).Max();
        }

        /// <summary>What has not been taken yet, of both tracks.</summary>
        public IReadOnlyList<FungibleAssetValue> Waiting()
        {
            var levels = PassCalendar.Levels[Type].Where(level => level.Level <= Level).ToList();
            return
            [
                .. levels.Where(level => level.Level > LastNormalClaim).Select(level => Item(level.Item))
                    .Concat(levels.Where(level => level.Level > LastPremiumClaim).SelectMany(level =>
                        level.PremiumMoney is var (ticker, amount)
                            ? [Item(level.PremiumItem), Money(ticker) * amount]
                            : new[] { Item(level.PremiumItem) }))
                    .GroupBy(reward => reward.Currency)
                    .Select(same => same.Aggregate((sum, reward) => sum + reward)),
            ];

            static FungibleAssetValue Item((int Id, int Amount) item) => Currencies.GetItemCurrency(item.Id, tradable: false) * item.Amount;

            static Currency Money(string ticker) => Currencies.GetWrappedCurrency(Currencies.GetMinterlessCurrency(ticker));
        }

        /// <summary>Notes that nothing waits any more.</summary>
        public void Take()
        {
            LastNormalClaim = Math.Max(LastNormalClaim, Level);
            LastPremiumClaim = Math.Max(LastPremiumClaim, Level);
        }
    }
}
